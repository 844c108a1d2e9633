import {
  director,
  Label,
  Layout,
  LayoutType,
  type Node,
  Overflow,
  Rect,
  RichText,
  Sprite,
  SpriteType,
} from '#engine';
import { breakIntoLines, getTextHeight, getTextWidth } from '#engine/text/breakIntoLines';
import { getDefaultLineHeight } from '#engine/text/fonts';

/** Texts may shrink to this fraction of their designed size. */
export const MIN_TEXT_SCALE = 2 / 3;
/**
 * Distance in pixels that a text should keep from the edge of the picture behind it, and from the edge of the screen.
 */
const MIN_TEXT_MARGIN = 6;
/** Two texts may overlap by this many pixels, because only their outlines touch then. */
const MAX_TEXT_OVERLAP = 4;

type Text = Label | RichText;
const getTextComponent = (node: Node): Text | null => node.getComponent(Label) ?? node.getComponent(RichText);

export interface TextProblem {
  /** Path of the text's node within the view. */
  path: string;
  text: string;
  description: string;
  /** Whether the text overlaps another text. An overlap is fine if the two texts are never shown together. */
  isOverlap?: boolean;
}

interface ViewText {
  path: string;
  text: Text;
  /** The area that the letters cover, without the space between lines. */
  box: Rect;
  /** Whether the text is hidden when the view opens. The game may show it later. */
  isHidden: boolean;
}

function getVisibleTextBounds(text: Text): Rect {
  const { node } = text;
  const { x, y, width, height } = node.getWorldBounds();
  const scale = node.height > 0 ? height / node.height : 1;
  const fontSize = text instanceof Label ? text.displayedFontSize : text.fontSize;
  const lineHeight = text.lineHeight * (fontSize / text.fontSize) || getDefaultLineHeight(fontSize);
  /** Height of the empty space above the letters. The space below them has the same height. */
  const emptyHeight = ((lineHeight - fontSize) / 2) * scale;
  if (text instanceof RichText || text.overflow === Overflow.NONE) {
    return new Rect(x, y + emptyHeight, width, height - 2 * emptyHeight);
  }
  const style = { fontSize, lineHeight, bold: text.bold, fontFamily: '' };
  const lines = breakIntoLines([{ text: text.string, style }], node.width);
  const ownWidth = getTextWidth(lines) * scale;
  const ownHeight = getTextHeight(lines) * scale;
  return new Rect(
    x + (width - ownWidth) * (text.horizontalAlign / 2),
    y + (height - ownHeight) * (1 - text.verticalAlign / 2) + emptyHeight,
    ownWidth,
    ownHeight - 2 * emptyHeight,
  );
}

const isTextBackground = (node: Node): boolean => node.getComponent(Sprite)?.type === SpriteType.SLICED;

/** Finds the texts of a view that don't fit. Hidden texts are checked, too, because code may show them later. */
export class ViewTextChecker {
  private readonly hiddenNodes = new Set<Node>();

  constructor(readonly view: Node) {
    this.show(view);
  }

  /** Returns the first text whose path ends with `end`. */
  find(end: string): Text | undefined {
    return this.findTexts().find(({ path }) => path.endsWith(end))?.text;
  }

  /** Returns the problems of all texts in the view, or only those of `onlyText`. */
  findProblems(onlyText?: Text): TextProblem[] {
    const readableTexts = this.findTexts().filter(({ text }) => /\p{L}/u.test(text.string));
    return readableTexts.flatMap((viewText, i) => {
      const { path, text, box } = viewText;
      if (onlyText && text !== onlyText) return [];
      const sizeProblem = describeSizeProblem(viewText) || this.describeScreenOverflow(viewText);
      const others = readableTexts.filter((other, k) =>
        onlyText ? other !== viewText : k < i && !viewText.isHidden,
      );
      const overlappingTexts = others.filter((other) => !other.isHidden && overlapsTooMuch(box, other.box));
      return [
        ...(sizeProblem ? [{ path, text: text.string, description: sizeProblem }] : []),
        ...overlappingTexts.map((other) => ({
          path,
          text: text.string,
          description: `overlaps ${other.path}`,
          isOverlap: true,
        })),
      ];
    });
  }

  private describeScreenOverflow({ box }: ViewText): string {
    const wide = Math.round(box.width - director.windowSize.width + 2 * MIN_TEXT_MARGIN);
    return wide > 0 ? `is ${wide} px too wide for the screen` : '';
  }

  private show(node: Node): void {
    if (!node.active || node.scale === 0) this.hiddenNodes.add(node);
    node.active = true;
    if (node.scale === 0) node.scale = 1;
    for (const child of node.children) this.show(child);
  }

  private findTexts(node = this.view, path = '', isBelowHidden = false): ViewText[] {
    const isHidden = isBelowHidden || this.hiddenNodes.has(node);
    const text = getTextComponent(node);
    const below = node.children.flatMap((child) => this.findTexts(child, `${path}/${child.name}`, isHidden));
    return text ? [{ path, text, box: getVisibleTextBounds(text), isHidden }, ...below] : below;
  }
}

/**
 * Returns the width of a text. If the text is in a row, for example beside a currency icon, this is the width of the
 * row.
 */
function getOccupiedWidth({ text, box }: ViewText): number {
  const row = text.node.parent!;
  const isRow = row.getComponent(Layout)?.type === LayoutType.HORIZONTAL && !isTextBackground(row);
  return isRow ? row.getWorldBounds().width : box.width;
}

function describeSizeProblem(viewText: ViewText): string {
  const { text, box } = viewText;
  if (text instanceof Label && text.overflow === Overflow.SHRINK) {
    const shrinkFactor = text.displayedFontSize / text.fontSize;
    if (shrinkFactor < MIN_TEXT_SCALE) return `shrinks to ${Math.round(100 * shrinkFactor)} %`;
  }
  let background = text.node.parent;
  while (background && !(isTextBackground(background) && background.getWorldBounds().contains(box.center)))
    background = background.parent;
  if (!background) return '';
  const { width, height } = background.getWorldBounds();
  const wide = Math.round(getOccupiedWidth(viewText) - width + 2 * MIN_TEXT_MARGIN);
  if (wide > 0) return `is ${wide} px too wide for ${Math.round(width)}`;
  const high = Math.round(box.height - height + 2 * MIN_TEXT_MARGIN);
  return high > 0 ? `is ${high} px too high for ${Math.round(height)}` : '';
}

function overlapsTooMuch(a: Rect, b: Rect): boolean {
  const wide = Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x);
  const high = Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y);
  return wide > MAX_TEXT_OVERLAP && high > MAX_TEXT_OVERLAP;
}
