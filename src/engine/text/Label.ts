import type { Affine } from '../core/affine';
import type { TextStyle } from '../core/host';
import type { Painter } from '../core/painter';
import { picture } from '../core/picture';
import { component, field } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { arranging } from '../ui/arranging';
import { shownField } from '../ui/shownField';
import { DigitRow } from './digits';
import { fontList, naturalLineHeight } from './fonts';
import { breakLines, heightOf, type Line, widthOf } from './lines';
import { Align, TextPicture } from './TextPicture';

export enum VerticalAlign {
  TOP,
  CENTER,
  BOTTOM,
}

export enum Overflow {
  /** The node takes the text's size. */
  NONE,
  /** The text wraps at the node's width, which its height follows. */
  RESIZE_HEIGHT,
  /** The letters shrink until the text fits into the node. */
  SHRINK,
}

const SMALLEST_FONT = 10;

/** One text in one style. */
@component('Label')
export class Label extends RenderComponent {
  /** Every text passes through here on its way to the screen. */
  static onSetText: (label: Label, text: string) => string = (_label, text) => text;
  static onLabelLoad: ((label: Label) => void) | null = null;

  @shownField(Number) fontSize = 40;
  /** 0 = what suits the font size. */
  @shownField(Number) lineHeight = 0;
  @shownField(String) fontFamily = '';
  @shownField(Boolean) bold = false;
  @shownField(Align) horizontalAlign = Align.CENTER;
  @shownField(VerticalAlign) verticalAlign = VerticalAlign.CENTER;
  @shownField(Overflow) overflow = Overflow.NONE;
  /** For numbers that change often: drawn from ready pictures, no texture is made. */
  @shownField(Boolean) digits = false;
  /** What the names of those pictures begin with; '' = plain white ones. */
  @shownField(String) digitSet = '';
  /** Set when `onLabelLoad` has run; copies of a live label keep its result. */
  @field(Boolean) isAdapted = false;

  /** What the letters have shrunk to. */
  shownFontSize = 0;
  private text = '';
  private outlineStyle: TextStyle['outline'];
  private isWaiting = false;
  private readonly picture = new TextPicture();
  private readonly digitRow = new DigitRow(this);
  private isSpelled = false;
  private textHeight = 0;
  /** Size of the node that the text was laid out for. */
  private roomWidth = 0;
  private roomHeight = 0;

  @field(String)
  get string(): string {
    return this.text;
  }

  set string(value: string | number) {
    const text = Label.onSetText(this, String(value ?? ''));
    if (text === this.text) return;
    this.text = text;
    this.changed();
  }

  get outline(): TextStyle['outline'] {
    return this.outlineStyle;
  }

  set outline(outline: TextStyle['outline']) {
    this.outlineStyle = outline;
    this.changed();
  }

  override onLoad(): void {
    super.onLoad();
    if (this.isAdapted || !Label.onLabelLoad) return;
    this.isAdapted = true;
    Label.onLabelLoad(this);
  }

  override onEnable(): void {
    super.onEnable();
    this.reshaped();
  }

  override onDisable(): void {
    super.onDisable();
    this.picture.free();
  }

  changed(): void {
    picture.version++;
    if (this.isWaiting) return;
    this.isWaiting = true;
    arranging.measureSoon(this);
  }

  /** Lines are broken for one width, letters shrink for one height, too. */
  override reshaped(): void {
    const { node, overflow } = this;
    if (overflow === Overflow.NONE) return;
    const needsOtherSize = overflow === Overflow.SHRINK && node.height !== this.roomHeight;
    if (needsOtherSize || node.width !== this.roomWidth) this.changed();
  }

  measure(): void {
    this.isWaiting = false;
    if (!this.node.isValid) return;
    this.roomWidth = this.node.width;
    this.roomHeight = this.node.height;
    // One instance may have its own `string`, which then says what is shown.
    const text = this.string;
    this.isSpelled = this.digits && this.digitRow.spell(text);
    if (this.isSpelled) {
      this.picture.free();
      this.digitRow.measure();
    } else {
      this.layOut(text);
    }
  }

  override draw(painter: Painter, matrix: Affine, alpha: number): void {
    const { node } = this;
    if (this.isSpelled) {
      this.digitRow.draw(painter, matrix, node.tint(alpha));
      return;
    }
    const { width, height } = node;
    const left = -node.anchorX * width;
    const top = (1 - node.anchorY) * height - (height - this.textHeight) * (this.verticalAlign / 2);
    const tint = this.outlineStyle ? this.picture.letterTint(node, alpha) : node.tint(alpha);
    this.picture.draw(painter, matrix, left, top, tint, this.effects);
  }

  private layOut(text: string): void {
    const { node, overflow } = this;
    let size = this.fontSize;
    let lines = this.linesAt(size, text);
    if (overflow === Overflow.SHRINK) {
      while (size > SMALLEST_FONT && !this.fits(lines)) lines = this.linesAt(--size, text);
    }
    this.shownFontSize = size;
    this.textHeight = heightOf(lines);
    if (overflow === Overflow.NONE) node.setContentSize(widthOf(lines), this.textHeight);
    else if (overflow === Overflow.RESIZE_HEIGHT) node.height = this.textHeight;
    this.picture.set(lines, node.width, this.horizontalAlign);
  }

  private linesAt(fontSize: number, text: string): Line[] {
    const lineHeight = this.lineHeight * (fontSize / this.fontSize) || naturalLineHeight(fontSize);
    const style: TextStyle = {
      fontSize,
      lineHeight,
      fontFamily: fontList(this.fontFamily),
      bold: this.bold,
    };
    if (this.outlineStyle) {
      style.outline = this.outlineStyle;
      // Tinting would colour the outline too.
      style.color = this.picture.letterColor;
    }
    return breakLines([{ text, style }], this.overflow === Overflow.NONE ? 0 : this.roomWidth);
  }

  private fits(lines: readonly Line[]): boolean {
    const { width, height } = this.node;
    return widthOf(lines) <= width && heightOf(lines) <= height && !lines.some((line) => line.cutsWord);
  }
}
