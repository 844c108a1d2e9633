import type { SpriteFrame } from '../assets';
import type { Matrix } from '../core/matrix';
import type { Painter } from '../core/painter';
import { setTempQuad } from '../core/quad';
import { component, field } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { screenChangeCounter } from '../core/screenChangeCounter';
import { fieldWithRefresh } from '../ui/fieldWithRefresh';
import { layoutManager } from '../ui/layoutManager';
import { breakIntoLines, getTextHeight, getTextWidth, type TextLine, type TextRun } from './breakIntoLines';
import { getCssFontFamily, getDefaultLineHeight } from './fonts';
import { parseMarkup } from './markup';
import { Align, TextTexture } from './TextTexture';

/** Displays a text whose parts can differ in colour, weight, size and outline. */
@component('RichText')
export class RichText extends RenderComponent {
  /** Called for every text that is assigned to `text`. Returns the text to display instead. */
  static transformText: (richText: RichText, text: string) => string = (_richText, text) => text;
  static onRichTextLoad: ((richText: RichText) => void) | null = null;

  /** Provides the images for the `<img>` tags in the text. */
  imageAtlas: { getSpriteFrame(name: string): SpriteFrame | null } | null = null;

  @fieldWithRefresh(Number) fontSize = 40;
  /** Height of a line in design pixels, or 0 to derive it from the font size. */
  @fieldWithRefresh(Number) lineHeight = 0;
  @fieldWithRefresh(String) fontFamily = '';
  @fieldWithRefresh(Align) horizontalAlign = Align.LEFT;

  private markup = '';
  private _maxWidth = 0;
  private lines: readonly TextLine[] = [];
  private placedImages: { run: TextRun; left: number; middle: number }[] = [];
  private needsMeasuring = false;
  private readonly textTexture = new TextTexture();

  @field(String)
  get string(): string {
    return this.markup;
  }

  set string(markup: string) {
    const text = String(markup ?? '');
    if (text === this.markup) return;
    this.markup = text;
    this.updateLayout();
  }

  /** Translates the text and displays it in bold. The layout is updated immediately. */
  set text(markup: string) {
    this.string = `<b>${RichText.transformText(this, String(markup ?? ''))}`;
    if (this.needsMeasuring) this.measureText();
  }

  /** Width at which lines wrap in design pixels, or 0 if they don't wrap. */
  @field(Number)
  get maxWidth(): number {
    return this._maxWidth;
  }

  set maxWidth(width: number) {
    if (width === this._maxWidth) return;
    this._maxWidth = width;
    this.updateLayout();
  }

  override onLoad(): void {
    super.onLoad();
    if (this.markup) RichText.onRichTextLoad?.(this);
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

  measureText(): void {
    if (!this.needsMeasuring) return;
    this.needsMeasuring = false;
    if (!this.node.isValid) return;
    const { fontSize, maxWidth } = this;
    const style = {
      fontSize,
      lineHeight: this.lineHeight || getDefaultLineHeight(fontSize),
      fontFamily: getCssFontFamily(this.fontFamily),
      bold: false,
      color: this.textTexture.textColor,
    };
    const spans = parseMarkup(this.markup, style, (name) => this.imageAtlas?.getSpriteFrame(name) ?? null);
    this.lines = breakIntoLines(spans, maxWidth);
    const textWidth = getTextWidth(this.lines);
    const width = maxWidth > 0 ? Math.min(textWidth, maxWidth) : textWidth;
    this.node.setContentSize(width, getTextHeight(this.lines));
    this.textTexture.set(this.lines, width, this.horizontalAlign);
    this.placeImages();
  }

  override draw(painter: Painter, matrix: Matrix, alpha: number): void {
    const { node, packedColorEffects } = this;
    const tint = this.textTexture.updateColorAndGetTint(node, alpha);
    const left = -node.anchorX * node.width;
    const top = (1 - node.anchorY) * node.height;
    this.textTexture.draw(painter, matrix, left, top, tint, packedColorEffects);
    for (const image of this.placedImages) {
      const frame = image.run.image!;
      const { u0, v0, u1, v1, size, contentArea } = frame;
      const scale = image.run.width / size.width;
      const x = left + image.left + contentArea.x * scale;
      const y = top - image.middle + (contentArea.y - size.height / 2) * scale;
      const right = x + contentArea.width * scale;
      const upper = y + contentArea.height * scale;
      painter.drawQuad(
        frame.texture,
        matrix,
        setTempQuad(x, y, right, upper, u0, v0, u1, v1),
        tint,
        packedColorEffects,
      );
    }
  }

  /**
   * Lays out the text again. If it was already laid out before, this happens immediately, because callers may read the
   * new size right after changing the text.
   */
  private updateLayout(): void {
    const isLaidOut = this.lines.length > 0;
    this.refresh();
    if (isLaidOut) this.measureText();
  }

  private placeImages(): void {
    this.placedImages = [];
    let top = 0;
    for (const line of this.lines) {
      const start = this.textTexture.getLineStartX(line);
      for (const run of line.textRuns) {
        if (run.image) this.placedImages.push({ run, left: start + run.x, middle: top + line.height / 2 });
      }
      top += line.height;
    }
  }
}
