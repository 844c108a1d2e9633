/*
 * Shows a label's text as a row of digit pictures instead of drawn letters. The first `spell`
 * starts one load shared by all labels and returns false; when the pictures arrive, each waiting
 * label gets `changed()` and can spell again. `measure` and `draw` rely on the glyphs and count of
 * a `spell` that returned true, and `draw` also needs the scale and width from `measure`.
 */
import { assets, SpriteFrame } from '../assets';
import type { Affine } from '../core/affine';
import type { Painter } from '../core/painter';
import { quad } from '../core/quad';
import { naturalLineHeight } from './fonts';
import { type Label, Overflow } from './Label';

const FOLDER = 'img/digits';
/** Size of the pictures, and by how much neighbours overlap with their outlines. */
const HEIGHT = 36;
const OUTLINE = 4;
/** Characters with a picture of another name. */
const NAMES: Record<string, string> = {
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
  /** A critical hit's mark. */
  p: 'crit',
};
const CHARACTERS = `0123456789xkmb${Object.keys(NAMES).join('')}`;

type Glyphs = (SpriteFrame | undefined)[];

/** By name, when they have come. */
const pictures = new Map<string, SpriteFrame>();
/** The pictures of each set by character code. */
const sets = new Map<string, Glyphs>();
const waiting = new Set<Label>();
let state: 'none' | 'loading' | 'ready' = 'none';

/** Fetches the pictures at first need; the label is told when they are there. */
function load(label: Label): void {
  // With no pictures listed in the folder, the label isn't queued and the state stays 'none', so a
  // later call checks again.
  if (state === 'none' && assets.resources.paths(FOLDER, SpriteFrame).length === 0) return;
  waiting.add(label);
  if (state === 'loading') return;
  state = 'loading';
  assets.resources.loadDir(FOLDER, SpriteFrame, null, (error, list) => {
    // After an error the labels stay in `waiting`, and the next `load` tries again.
    state = error ? 'none' : 'ready';
    if (error) return;
    sets.clear();
    for (const frame of list) pictures.set(frame.addRef().name, frame);
    for (const waiter of waiting) waiter.changed();
    waiting.clear();
  });
}

function glyphsOf(set: string): Glyphs {
  let glyphs = sets.get(set);
  if (!glyphs) {
    glyphs = [];
    for (const character of CHARACTERS) {
      // A character without a picture leaves undefined here, which makes `spell` refuse the whole
      // text.
      glyphs[character.charCodeAt(0)] = pictures.get(set + (NAMES[character] ?? character));
    }
    sets.set(set, glyphs);
  }
  return glyphs;
}

/** A label's text put together from ready pictures. */
export class DigitRow {
  private readonly glyphs: SpriteFrame[] = [];
  private count = 0;
  private scale = 1;
  private width = 0;

  constructor(private readonly label: Label) {}

  /** False when a picture is missing or still to come. */
  spell(text: string): boolean {
    if (state !== 'ready') {
      load(this.label);
      return false;
    }
    const frames = glyphsOf(this.label.digitSet);
    for (let i = 0; i < text.length; i++) {
      const frame = frames[text.charCodeAt(i)];
      if (!frame) return false;
      this.glyphs[i] = frame;
    }
    this.count = text.length;
    return text.length > 0;
  }

  measure(): void {
    const { label, glyphs, count } = this;
    const { node, fontSize, overflow } = label;
    // Neighbours share an outline, so three pictures 24 wide take 4 + 3 * 20 = 64, not 72.
    let width = OUTLINE;
    for (let i = 0; i < count; i++) width += glyphs[i].trim.width - OUTLINE;
    let scale = fontSize / HEIGHT;
    if (overflow === Overflow.SHRINK) scale = Math.min(scale, node.width / width, node.height / HEIGHT);
    this.scale = scale;
    this.width = width * scale;
    const height = label.lineHeight || naturalLineHeight(fontSize);
    if (overflow === Overflow.NONE) node.setContentSize(this.width, height);
  }

  draw(painter: Painter, matrix: Affine, tint: number): void {
    const { label, glyphs, count, scale } = this;
    const { node, effects } = label;
    // The alignment values 0, 1 and 2 put none, half or all of the spare width on the left. A
    // centred row of 40 in a node of 100 with anchor 0.5 starts at 60 * 0.5 - 50 = -10 - 10 = -20.
    let x = (node.width - this.width) * (label.horizontalAlign / 2) - node.anchorX * node.width;
    const middle = (0.5 - node.anchorY) * node.height;
    for (let i = 0; i < count; i++) {
      const { texture, u0, v0, u1, v1, trim, size } = glyphs[i];
      const right = x + trim.width * scale;
      // Measured from the middle of the untrimmed picture, so low characters such as a dot keep
      // their height in the row.
      const bottom = middle + (trim.y - size.height / 2) * scale;
      const top = bottom + trim.height * scale;
      painter.rect(texture, matrix, quad(x, bottom, right, top, u0, v0, u1, v1), tint, effects);
      x = right - OUTLINE * scale;
    }
  }
}
