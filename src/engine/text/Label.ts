import type { Matrix } from '../core/matrix';
import type { Painter } from '../core/painter';
import type { TextStyle } from '../core/platform';
import { component, field } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { screenChangeCounter } from '../core/screenChangeCounter';
import { fieldWithRefresh } from '../ui/fieldWithRefresh';
import { layoutManager } from '../ui/layoutManager';
import { breakIntoLines, getTextHeight, getTextWidth, type TextLine } from './breakIntoLines';
import { DigitRenderer } from './DigitRenderer';
import { getCssFontFamily, getDefaultLineHeight } from './fonts';
import { Overflow } from './Overflow';
import { Align, TextTexture } from './TextTexture';

export enum VerticalAlign {
  TOP,
  CENTER,
  BOTTOM,
}

const MIN_SHRUNK_FONT_SIZE = 10;

/** Displays a text in a single style. */
@component('Label')
export class Label extends RenderComponent {
  /** Called for every text before it is displayed. Returns the text to display instead. */
  static transformText: (label: Label, text: string) => string = (_label, text) => text;
  static onLabelLoad: ((label: Label) => void) | null = null;

  /** Declared first, because the initial values of the fields below already call `refresh`. */
  private needsMeasuring = false;
  @fieldWithRefresh(Number) fontSize = 40;
  /** Height of a line in design pixels, or 0 to derive it from the font size. */
  @fieldWithRefresh(Number) lineHeight = 0;
  @fieldWithRefresh(String) fontFamily = '';
  @fieldWithRefresh(Boolean) bold = false;
  @fieldWithRefresh(Align) horizontalAlign = Align.CENTER;
  @fieldWithRefresh(VerticalAlign) verticalAlign = VerticalAlign.CENTER;
  @fieldWithRefresh(Overflow) overflow = Overflow.NONE;
  /**
   * Whether to draw the text with digit images. This is faster for numbers that change often, because no texture has to
   * be created for each new text.
   */
  @fieldWithRefresh(Boolean) useDigitImages = false;
  /** Name of the digit image set, which is the prefix of its images' names. If empty, the digits are plain white. */
  @fieldWithRefresh(String) digitImageSet = '';
  /**
   * Whether `onLabelLoad` has been called. Copies of the label also copy this value, because their text has already
   * been processed.
   */
  @field(Boolean) hasCalledOnLabelLoad = false;

  /** The font size at which the text is displayed. With `Overflow.SHRINK`, it may be smaller than `fontSize`. */
  displayedFontSize = 0;
  private text = '';
  private outlineStyle: TextStyle['outline'];
  private readonly textTexture = new TextTexture();
  private readonly digitRenderer = new DigitRenderer(this);
  private showsDigitImages = false;
  private textHeight = 0;
  /** Width of the node when its text was last laid out. */
  private lastLayoutWidth = 0;
  private lastLayoutHeight = 0;

  @field(String)
  get string(): string {
    return this.text;
  }

  set string(value: string | number) {
    const text = Label.transformText(this, String(value ?? ''));
    if (text === this.text) return;
    this.text = text;
    this.refresh();
  }

  get outline(): TextStyle['outline'] {
    return this.outlineStyle;
  }

  set outline(outline: TextStyle['outline']) {
    this.outlineStyle = outline;
    this.refresh();
  }

  override onLoad(): void {
    super.onLoad();
    if (this.hasCalledOnLabelLoad || !Label.onLabelLoad) return;
    this.hasCalledOnLabelLoad = true;
    Label.onLabelLoad(this);
  }

  override onEnable(): void {
    super.onEnable();
    this.onBoundsChanged();
  }

  override onDisable(): void {
    super.onDisable();
    this.textTexture.free();
  }

  refresh(): void {
    screenChangeCounter.count++;
    if (this.needsMeasuring) return;
    this.needsMeasuring = true;
    layoutManager.measureTextLater(this);
  }

  /**
   * Lays out the text again if necessary. Line breaks depend on the node's width, and a reduced font size also depends
   * on its height.
   */
  override onBoundsChanged(): void {
    const { node, overflow } = this;
    if (overflow === Overflow.NONE) return;
    const needsOtherSize = overflow === Overflow.SHRINK && node.height !== this.lastLayoutHeight;
    if (needsOtherSize || node.width !== this.lastLayoutWidth) this.refresh();
  }

  measureText(): void {
    this.needsMeasuring = false;
    if (!this.node.isValid) return;
    this.lastLayoutWidth = this.node.width;
    this.lastLayoutHeight = this.node.height;
    // Use the getter, because game code may override `string` for a single label.
    const text = this.string;
    this.showsDigitImages = this.useDigitImages && this.digitRenderer.prepareGlyphs(text);
    if (this.showsDigitImages) {
      this.textTexture.free();
      this.digitRenderer.updateSize();
    } else {
      this.layOutText(text);
    }
  }

  override draw(painter: Painter, matrix: Matrix, alpha: number): void {
    const { node } = this;
    if (this.showsDigitImages) {
      this.digitRenderer.draw(painter, matrix, node.getTintWithAlpha(alpha));
      return;
    }
    const { width, height } = node;
    const left = -node.anchorX * width;
    const top = (1 - node.anchorY) * height - (height - this.textHeight) * (this.verticalAlign / 2);
    const tint = this.outlineStyle
      ? this.textTexture.updateColorAndGetTint(node, alpha)
      : node.getTintWithAlpha(alpha);
    this.textTexture.draw(painter, matrix, left, top, tint, this.packedColorEffects);
  }

  private layOutText(text: string): void {
    const { node, overflow } = this;
    let size = this.fontSize;
    let lines = this.createLines(size, text);
    if (overflow === Overflow.SHRINK) {
      while (size > MIN_SHRUNK_FONT_SIZE && !this.doLinesFit(lines)) lines = this.createLines(--size, text);
    }
    this.displayedFontSize = size;
    this.textHeight = getTextHeight(lines);
    if (overflow === Overflow.NONE) node.setContentSize(getTextWidth(lines), this.textHeight);
    else if (overflow === Overflow.RESIZE_HEIGHT) node.height = this.textHeight;
    this.textTexture.set(lines, node.width, this.horizontalAlign);
  }

  private createLines(fontSize: number, text: string): TextLine[] {
    const lineHeight = this.lineHeight * (fontSize / this.fontSize) || getDefaultLineHeight(fontSize);
    const style: TextStyle = {
      fontSize,
      lineHeight,
      fontFamily: getCssFontFamily(this.fontFamily),
      bold: this.bold,
    };
    if (this.outlineStyle) {
      style.outline = this.outlineStyle;
      // Draw the letters in their final colour, because tinting the finished texture would also colour the outline.
      style.color = this.textTexture.textColor;
    }
    return breakIntoLines([{ text, style }], this.overflow === Overflow.NONE ? 0 : this.lastLayoutWidth);
  }

  private doLinesFit(lines: readonly TextLine[]): boolean {
    const { width, height } = this.node;
    return (
      getTextWidth(lines) <= width &&
      getTextHeight(lines) <= height &&
      !lines.some((line) => line.endsMidWord)
    );
  }
}
