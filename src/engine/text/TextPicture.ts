import type { Texture } from '../assets';
import type { Affine } from '../core/affine';
import { Color } from '../core/color';
import { host, type TextBlock } from '../core/host';
import type { Node } from '../core/node';
import type { Painter } from '../core/painter';
import { quad } from '../core/quad';
import type { Line } from './lines';
import { heightOf } from './lines';

export enum Align {
  LEFT,
  CENTER,
  RIGHT,
}

/** From the middle of a line down to the letters' feet, in font sizes. */
const BASELINE = 0.37;

/** Laid-out lines as one texture, drawn when first needed. */
export class TextPicture {
  /** The node's colour, for styles that are drawn in it because a tint would reach more than the letters. */
  readonly letterColor = new Color();
  private letterRgb = 0xffffff;
  private lines: readonly Line[] = [];
  private align = Align.LEFT;
  private width = 0;
  private height = 0;
  /** Room around the lines for outlines and letters that reach out of them. */
  private margin = 0;
  private texture: Texture | null = null;

  set(lines: readonly Line[], width: number, align: Align): void {
    this.free();
    this.lines = lines;
    this.align = align;
    this.width = width;
    this.height = heightOf(lines);
  }

  /** `left`, `top`: the place of the text box's upper left corner. */
  draw(painter: Painter, matrix: Affine, left: number, top: number, tint: number, effects: number): void {
    this.texture ??= this.render();
    if (!this.texture) return;
    const { margin } = this;
    const right = left + this.width + margin;
    const bottom = top - this.height - margin;
    const place = quad(left - margin, bottom, right, top + margin, 0, 0, 1, 1);
    painter.rect(this.texture, matrix, place, tint, effects);
  }

  /** The tint of a picture whose letters are drawn in the node's colour. */
  letterTint(node: Node, alpha: number): number {
    const tint = node.tint(alpha);
    const rgb = tint & 0xffffff;
    if (rgb !== this.letterRgb) {
      this.letterRgb = rgb;
      this.letterColor.r = rgb & 255;
      this.letterColor.g = (rgb >> 8) & 255;
      this.letterColor.b = rgb >> 16;
      this.free();
    }
    return tint | 0xffffff;
  }

  free(): void {
    if (this.texture) host.freeTexture(this.texture);
    this.texture = null;
  }

  /** Where a run of the line starts, from the left edge of the text box. */
  startOf(line: Line): number {
    if (this.align === Align.LEFT) return 0;
    const rest = this.width - line.width;
    return this.align === Align.CENTER ? rest / 2 : rest;
  }

  private render(): Texture | null {
    const runs: TextBlock['runs'] = [];
    let top = 0;
    this.margin = 0;
    for (const line of this.lines) {
      const start = this.startOf(line);
      const letters = line.runs.filter((run) => run.text.trim());
      const tallest = letters.reduce((size, run) => Math.max(size, run.style.fontSize), 0);
      const baseline = top + line.height / 2 + tallest * BASELINE;
      for (const { text, x, style } of letters) {
        runs.push({ text, x: start + x, baseline, style });
        this.margin = Math.max(this.margin, Math.ceil(style.fontSize * 0.25 + (style.outline?.width ?? 0)));
      }
      top += line.height;
    }
    if (runs.length === 0) return null;
    for (const run of runs) {
      run.x += this.margin;
      run.baseline += this.margin;
    }
    return host.drawText({
      width: this.width + 2 * this.margin,
      height: this.height + 2 * this.margin,
      runs,
    });
  }
}
