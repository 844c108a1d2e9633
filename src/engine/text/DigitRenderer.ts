import { assets, SpriteFrame } from '../assets';
import type { Matrix } from '../core/matrix';
import type { Painter } from '../core/painter';
import { setTempQuad } from '../core/quad';
import { getDefaultLineHeight } from './fonts';
import type { Label } from './Label';
import { Overflow } from './Overflow';

const DIGIT_IMAGE_FOLDER = 'img/digits';
/** Height of the digit images in pixels. */
const DIGIT_IMAGE_HEIGHT = 36;
/** How far neighbouring digit images overlap, in pixels, so that their outlines don't widen the gaps. */
const DIGIT_IMAGE_OVERLAP = 4;
/** Names of the digit images that aren't named after their character. */
const IMAGE_NAME_BY_SYMBOL: Record<string, string> = {
  '+': 'plus',
  '-': 'minus',
  '%': 'percent',
  '.': 'dot',
  ',': 'comma',
  '/': 'slash',
  '×': 'x',
  K: 'k',
  M: 'm',
  B: 'b',
  /** A "p" in the text displays the symbol of a critical hit. */
  p: 'crit',
};
const SUPPORTED_CHARACTERS = `0123456789xkmb${Object.keys(IMAGE_NAME_BY_SYMBOL).join('')}`;

type Glyphs = (SpriteFrame | undefined)[];

const digitImagesByName = new Map<string, SpriteFrame>();
/** The images of each set (see `Label.digitImageSet`). Each list is indexed by character code. */
const glyphsByImageSet = new Map<string, Glyphs>();
const labelsAwaitingDigitImages = new Set<Label>();
let digitImagesState: 'none' | 'loading' | 'ready' = 'none';

/** Loads the digit images, unless they are already loading, and updates the label afterwards. */
function loadDigitImages(label: Label): void {
  if (
    digitImagesState === 'none' &&
    assets.resources.getAssetPaths(DIGIT_IMAGE_FOLDER, SpriteFrame).length === 0
  )
    return;
  labelsAwaitingDigitImages.add(label);
  if (digitImagesState === 'loading') return;
  digitImagesState = 'loading';
  assets.resources.loadDir(DIGIT_IMAGE_FOLDER, SpriteFrame, null, (error, list) => {
    digitImagesState = error ? 'none' : 'ready';
    if (error) return;
    glyphsByImageSet.clear();
    for (const frame of list) digitImagesByName.set(frame.addRef().name, frame);
    for (const waitingLabel of labelsAwaitingDigitImages) waitingLabel.refresh();
    labelsAwaitingDigitImages.clear();
  });
}

function getGlyphs(set: string): Glyphs {
  let glyphs = glyphsByImageSet.get(set);
  if (!glyphs) {
    glyphs = [];
    for (const character of SUPPORTED_CHARACTERS) {
      glyphs[character.charCodeAt(0)] = digitImagesByName.get(
        set + (IMAGE_NAME_BY_SYMBOL[character] ?? character),
      );
    }
    glyphsByImageSet.set(set, glyphs);
  }
  return glyphs;
}

/** Draws a label's text with digit images instead of a font. */
export class DigitRenderer {
  private readonly glyphs: SpriteFrame[] = [];
  private count = 0;
  private scale = 1;
  private width = 0;

  constructor(private readonly label: Label) {}

  /** Finds the image for each character. Returns false if an image is missing or hasn't loaded yet. */
  prepareGlyphs(text: string): boolean {
    if (digitImagesState !== 'ready') {
      loadDigitImages(this.label);
      return false;
    }
    const frames = getGlyphs(this.label.digitImageSet);
    for (let i = 0; i < text.length; i++) {
      const frame = frames[text.charCodeAt(i)];
      if (!frame) return false;
      this.glyphs[i] = frame;
    }
    this.count = text.length;
    return text.length > 0;
  }

  updateSize(): void {
    const { label, glyphs, count } = this;
    const { node, fontSize, overflow } = label;
    let width = DIGIT_IMAGE_OVERLAP;
    for (let i = 0; i < count; i++) width += glyphs[i].contentArea.width - DIGIT_IMAGE_OVERLAP;
    let scale = fontSize / DIGIT_IMAGE_HEIGHT;
    if (overflow === Overflow.SHRINK)
      scale = Math.min(scale, node.width / width, node.height / DIGIT_IMAGE_HEIGHT);
    this.scale = scale;
    this.width = width * scale;
    const height = label.lineHeight || getDefaultLineHeight(fontSize);
    if (overflow === Overflow.NONE) node.setContentSize(this.width, height);
  }

  draw(painter: Painter, matrix: Matrix, tint: number): void {
    const { label, glyphs, count, scale } = this;
    const { node, packedColorEffects } = label;
    let x = (node.width - this.width) * (label.horizontalAlign / 2) - node.anchorX * node.width;
    const middle = (0.5 - node.anchorY) * node.height;
    for (let i = 0; i < count; i++) {
      const { texture, u0, v0, u1, v1, contentArea, size } = glyphs[i];
      const right = x + contentArea.width * scale;
      const bottom = middle + (contentArea.y - size.height / 2) * scale;
      const top = bottom + contentArea.height * scale;
      painter.drawQuad(
        texture,
        matrix,
        setTempQuad(x, bottom, right, top, u0, v0, u1, v1),
        tint,
        packedColorEffects,
      );
      x = right - DIGIT_IMAGE_OVERLAP * scale;
    }
  }
}
