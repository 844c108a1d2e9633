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
import { naturalLineHeight } from '#engine/text/fonts';
import { breakLines, heightOf, widthOf } from '#engine/text/lines';

/** Letters may shrink to two thirds. */
export const SMALLEST = 2 / 3;
/** Plates have an edge, on which nothing is written. */
const EDGE = 6;
/** Letters may come so near to others: their outlines do. */
const NEAR = 4;

type Text = Label | RichText;
const textOf = (node: Node): Text | null => node.getComponent(Label) ?? node.getComponent(RichText);

export interface Misfit {
  /** From the view down to the text. */
  way: string;
  text: string;
  what: string;
  /** Whether another text stands there; as variants do, which take turns. */
  isMeeting?: boolean;
}

interface Shown {
  way: string;
  text: Text;
  /** Where its letters stand. */
  box: Rect;
  /** Code shows it later. */
  isHidden: boolean;
}

function lettersOf(text: Text): Rect {
  const { node } = text;
  const { x, y, width, height } = node.worldBox();
  const scale = node.height > 0 ? height / node.height : 1;
  const fontSize = text instanceof Label ? text.shownFontSize : text.fontSize;
  const lineHeight = text.lineHeight * (fontSize / text.fontSize) || naturalLineHeight(fontSize);
  /** Above and below the letters. */
  const spare = ((lineHeight - fontSize) / 2) * scale;
  if (text instanceof RichText || text.overflow === Overflow.NONE) {
    return new Rect(x, y + spare, width, height - 2 * spare);
  }
  const style = { fontSize, lineHeight, bold: text.bold, fontFamily: '' };
  const lines = breakLines([{ text: text.string, style }], node.width);
  const ownWidth = widthOf(lines) * scale;
  const ownHeight = heightOf(lines) * scale;
  return new Rect(
    x + (width - ownWidth) * (text.horizontalAlign / 2),
    y + (height - ownHeight) * (1 - text.verticalAlign / 2) + spare,
    ownWidth,
    ownHeight - 2 * spare,
  );
}

const isPlate = (node: Node): boolean => node.getComponent(Sprite)?.type === SpriteType.SLICED;

/** The texts of a view that is laid out, with all that is hidden: that has to fit, too. */
export class ViewTexts {
  private readonly hidden = new Set<Node>();

  constructor(readonly view: Node) {
    this.show(view);
  }

  /** The first text whose way ends so. */
  find(end: string): Text | undefined {
    return this.texts().find(({ way }) => way.endsWith(end))?.text;
  }

  /** All texts that don't fit, or what is wrong with one of them alone. */
  misfits(only?: Text): Misfit[] {
    const read = this.texts().filter(({ text }) => /\p{L}/u.test(text.string));
    return read.flatMap((shown, i) => {
      const { way, text, box } = shown;
      if (only && text !== only) return [];
      const size = misfitOf(shown) || this.misfitOnScreen(shown);
      const others = read.filter((other, k) => (only ? other !== shown : k < i && !shown.isHidden));
      const met = others.filter((other) => !other.isHidden && meets(box, other.box));
      return [
        ...(size ? [{ way, text: text.string, what: size }] : []),
        ...met.map((other) => ({ way, text: text.string, what: `meets ${other.way}`, isMeeting: true })),
      ];
    });
  }

  private misfitOnScreen({ box }: Shown): string {
    const wide = Math.round(box.width - director.windowSize.width + 2 * EDGE);
    return wide > 0 ? `is ${wide} px too wide for the screen` : '';
  }

  private show(node: Node): void {
    if (!node.active || node.scale === 0) this.hidden.add(node);
    node.active = true;
    if (node.scale === 0) node.scale = 1;
    for (const child of node.children) this.show(child);
  }

  private texts(node = this.view, way = '', isBelowHidden = false): Shown[] {
    const isHidden = isBelowHidden || this.hidden.has(node);
    const text = textOf(node);
    const below = node.children.flatMap((child) => this.texts(child, `${way}/${child.name}`, isHidden));
    return text ? [{ way, text, box: lettersOf(text), isHidden }, ...below] : below;
  }
}

/** What stands in a row with the text, as the sign of a currency, needs its room, too. */
function widthOfRow({ text, box }: Shown): number {
  const row = text.node.parent!;
  const isRow = row.getComponent(Layout)?.type === LayoutType.HORIZONTAL && !isPlate(row);
  return isRow ? row.worldBox().width : box.width;
}

function misfitOf(shown: Shown): string {
  const { text, box } = shown;
  if (text instanceof Label && text.overflow === Overflow.SHRINK) {
    const share = text.shownFontSize / text.fontSize;
    if (share < SMALLEST) return `shrinks to ${Math.round(100 * share)} %`;
  }
  let plate = text.node.parent;
  while (plate && !(isPlate(plate) && plate.worldBox().contains(box.center))) plate = plate.parent;
  if (!plate) return '';
  const { width, height } = plate.worldBox();
  const wide = Math.round(widthOfRow(shown) - width + 2 * EDGE);
  if (wide > 0) return `is ${wide} px too wide for ${Math.round(width)}`;
  const high = Math.round(box.height - height + 2 * EDGE);
  return high > 0 ? `is ${high} px too high for ${Math.round(height)}` : '';
}

function meets(a: Rect, b: Rect): boolean {
  const wide = Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x);
  const high = Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y);
  return wide > NEAR && high > NEAR;
}
