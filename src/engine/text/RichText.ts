import type { SpriteFrame } from '../assets';
import type { Affine } from '../core/affine';
import type { Painter } from '../core/painter';
import { picture } from '../core/picture';
import { quad } from '../core/quad';
import { component, field } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { arranging } from '../ui/arranging';
import { shownField } from '../ui/shownField';
import { fontList, naturalLineHeight } from './fonts';
import { breakLines, heightOf, type Line, type Run, widthOf } from './lines';
import { escapeMarkup, parseMarkup } from './markup';
import { Align, TextPicture } from './TextPicture';

/** A text whose parts differ in colour, weight, size and outline. */
@component('RichText')
export class RichText extends RenderComponent {
  /** What is assigned to `text` passes through here. */
  static onSetText: (richText: RichText, text: string) => string = (_richText, text) => text;
  static onRichTextLoad: ((richText: RichText) => void) | null = null;

  /** Makes a text with angle brackets in it show as it is. */
  static escape(text: string): string {
    return escapeMarkup(text);
  }

  /** Where pictures named in the markup come from. */
  imageAtlas: { getSpriteFrame(name: string): SpriteFrame | null } | null = null;

  @shownField(Number) fontSize = 40;
  /** 0 = what suits the font size. */
  @shownField(Number) lineHeight = 0;
  @shownField(String) fontFamily = '';
  @shownField(Align) horizontalAlign = Align.LEFT;

  private markup = '';
  private widest = 0;
  private lines: readonly Line[] = [];
  private images: { run: Run; left: number; middle: number }[] = [];
  private isWaiting = false;
  private readonly picture = new TextPicture();

  @field(String)
  get string(): string {
    return this.markup;
  }

  set string(markup: string) {
    const text = String(markup ?? '');
    if (text === this.markup) return;
    this.markup = text;
    this.layOutAgain();
  }

  /** Translated, bold, and laid out at once. */
  set text(markup: string) {
    this.string = `<b>${RichText.onSetText(this, String(markup ?? ''))}`;
    if (this.isWaiting) this.measure();
  }

  /** Longer lines wrap; 0 = none does. */
  @field(Number)
  get maxWidth(): number {
    return this.widest;
  }

  set maxWidth(width: number) {
    if (width === this.widest) return;
    this.widest = width;
    this.layOutAgain();
  }

  override onLoad(): void {
    super.onLoad();
    if (this.markup) RichText.onRichTextLoad?.(this);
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

  measure(): void {
    if (!this.isWaiting) return;
    this.isWaiting = false;
    if (!this.node.isValid) return;
    const { fontSize } = this;
    const style = {
      fontSize,
      lineHeight: this.lineHeight || naturalLineHeight(fontSize),
      fontFamily: fontList(this.fontFamily),
      bold: false,
      color: this.picture.letterColor,
    };
    const spans = parseMarkup(this.markup, style, (name) => this.imageAtlas?.getSpriteFrame(name) ?? null);
    this.lines = breakLines(spans, this.widest);
    const width = this.widest > 0 ? Math.min(widthOf(this.lines), this.widest) : widthOf(this.lines);
    this.node.setContentSize(width, heightOf(this.lines));
    this.picture.set(this.lines, width, this.horizontalAlign);
    this.placeImages();
  }

  override draw(painter: Painter, matrix: Affine, alpha: number): void {
    const { node, effects } = this;
    const tint = this.picture.letterTint(node, alpha);
    const left = -node.anchorX * node.width;
    const top = (1 - node.anchorY) * node.height;
    this.picture.draw(painter, matrix, left, top, tint, effects);
    for (const image of this.images) {
      const frame = image.run.image!;
      const { u0, v0, u1, v1, size, trim } = frame;
      const scale = image.run.width / size.width;
      const x = left + image.left + trim.x * scale;
      const y = top - image.middle + (trim.y - size.height / 2) * scale;
      const right = x + trim.width * scale;
      const upper = y + trim.height * scale;
      painter.rect(frame.texture, matrix, quad(x, y, right, upper, u0, v0, u1, v1), tint, effects);
    }
  }

  /** Callers read the size right after a change of a text that already stands. */
  private layOutAgain(): void {
    const stands = this.lines.length > 0;
    this.changed();
    if (stands) this.measure();
  }

  private placeImages(): void {
    this.images = [];
    let top = 0;
    for (const line of this.lines) {
      const start = this.picture.startOf(line);
      for (const run of line.runs) {
        if (run.image) this.images.push({ run, left: start + run.x, middle: top + line.height / 2 });
      }
      top += line.height;
    }
  }
}
