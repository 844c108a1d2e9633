import type { Texture } from '../assets';
import { Color } from '../core/color';
import type { Matrix } from '../core/matrix';
import type { Node } from '../core/node';
import type { Painter } from '../core/painter';
import { platform, type TextBlock } from '../core/platform';
import { setTempQuad } from '../core/quad';
import { getTextHeight, type TextLine } from './breakIntoLines';

export enum Align {
  LEFT,
  CENTER,
  RIGHT,
}

/** Distance from the middle of a line down to the baseline, as a fraction of the font size. */
const BASELINE_OFFSET_RATIO = 0.37;

/** Draws lines of text as a single texture. The texture is created when it is first needed. */
export class TextTexture {
  /**
   * The node's colour. Some styles draw the letters in this colour, because tinting the finished texture would also
   * affect their outlines.
   */
  readonly textColor = new Color();
  private textRgb = 0xffffff;
  private lines: readonly TextLine[] = [];
  private alignment = Align.LEFT;
  private width = 0;
  private height = 0;
  /** Space around the text for outlines and for letters that extend beyond their line. */
  private margin = 0;
  private texture: Texture | null = null;

  set(lines: readonly TextLine[], width: number, align: Align): void {
    this.free();
    this.lines = lines;
    this.alignment = align;
    this.width = width;
    this.height = getTextHeight(lines);
  }

  /** Draws the text. `left` and `top` are the upper left corner of the text box. */
  draw(painter: Painter, matrix: Matrix, left: number, top: number, tint: number, effects: number): void {
    this.texture ??= this.render();
    if (!this.texture) return;
    const { margin } = this;
    const right = left + this.width + margin;
    const bottom = top - this.height - margin;
    const box = setTempQuad(left - margin, bottom, right, top + margin, 0, 0, 1, 1);
    painter.drawQuad(this.texture, matrix, box, tint, effects);
  }

  /**
   * Returns the tint for a texture whose letters are already drawn in the node's colour. This tint only contains the
   * opacity. If the node's colour has changed, the texture is discarded and has to be drawn again.
   */
  updateColorAndGetTint(node: Node, alpha: number): number {
    const tint = node.getTintWithAlpha(alpha);
    const rgb = tint & 0xffffff;
    if (rgb !== this.textRgb) {
      this.textRgb = rgb;
      this.textColor.r = rgb & 255;
      this.textColor.g = (rgb >> 8) & 255;
      this.textColor.b = rgb >> 16;
      this.free();
    }
    return tint | 0xffffff;
  }

  free(): void {
    if (this.texture) platform.freeTexture(this.texture);
    this.texture = null;
  }

  /** Returns the distance from the left edge of the text box to the start of a line. */
  getLineStartX(line: TextLine): number {
    if (this.alignment === Align.LEFT) return 0;
    const unusedWidth = this.width - line.width;
    return this.alignment === Align.CENTER ? unusedWidth / 2 : unusedWidth;
  }

  private render(): Texture | null {
    const runs: TextBlock['textRuns'] = [];
    let top = 0;
    this.margin = 0;
    for (const line of this.lines) {
      const start = this.getLineStartX(line);
      const visibleRuns = line.textRuns.filter((run) => run.text.trim());
      const maxFontSize = visibleRuns.reduce((size, run) => Math.max(size, run.style.fontSize), 0);
      const baseline = top + line.height / 2 + maxFontSize * BASELINE_OFFSET_RATIO;
      for (const { text, x, style } of visibleRuns) {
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
    return platform.renderText({
      width: this.width + 2 * this.margin,
      height: this.height + 2 * this.margin,
      textRuns: runs,
    });
  }
}
