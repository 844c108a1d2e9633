import type { SpriteFrame } from '../assets';
import { host, type TextStyle } from '../core/host';
import { holdTogether, isBlank, neverOpens, phrasesOf, wordsOf } from './words';

/** A stretch of text in one style, or a picture between the letters. */
export interface Span {
  text: string;
  style: TextStyle;
  image?: SpriteFrame;
}

/** Part of a span that stands on one line, `x` from the line's start. */
export interface Run extends Span {
  x: number;
  width: number;
}

export interface Line {
  runs: Run[];
  width: number;
  height: number;
  /** Ends within a word that is longer than a line. */
  cutsWord: boolean;
}

/** Breaks styled text into lines at most `maxWidth` wide; 0 breaks only where the text says so. */
export function breakLines(spans: readonly Span[], maxWidth: number): Line[] {
  const breaker = new LineBreaker(maxWidth);
  for (const span of spans) {
    if (span.image) {
      breaker.place('', widthOfImage(span.image, span.style), span);
      continue;
    }
    span.text.split(/\r?\n/).forEach((piece, index) => {
      if (index > 0) breaker.openLine();
      if (maxWidth > 0) breaker.wrap(piece, span);
      else if (piece) breaker.append(piece, host.measureText(piece, span.style), span);
      breaker.grow(span.style);
    });
  }
  return breaker.lines;
}

class LineBreaker {
  readonly lines: Line[] = [];
  private line!: Line;

  constructor(private readonly maxWidth: number) {
    this.openLine();
  }

  openLine(): void {
    this.line = { runs: [], width: 0, height: 0, cutsWord: false };
    this.lines.push(this.line);
  }

  /** Makes the line high enough; an empty one has a height, too. */
  grow(style: TextStyle): void {
    this.line.height = Math.max(this.line.height, style.lineHeight);
  }

  /** A blank goes onto the line only together with what follows it, so that no line ends in one. */
  wrap(text: string, span: Span): void {
    let blank = '';
    for (const unit of phrasesOf(text)) {
      if (isBlank(unit)) {
        blank = unit;
        continue;
      }
      this.place(blank + unit, host.measureText(blank + unit, span.style), span, unit);
      blank = '';
    }
    if (blank) this.append(blank, host.measureText(blank, span.style), span);
  }

  /** `unit` = the text without the blank that a new line would drop. */
  place(text: string, width: number, span: Span, unit = text): void {
    const { line, maxWidth } = this;
    if (maxWidth === 0 || line.width + width <= maxWidth) {
      this.append(text, width, span);
      return;
    }
    if (line.width > 0) this.wrapLine(this.endBefore(text, width));
    const unitWidth = unit === text ? width : host.measureText(unit, span.style);
    if (unitWidth <= maxWidth || span.image) this.append(unit, unitWidth, span);
    else this.split(unit, span);
  }

  /** The end of the line that has to stand on one line with what comes next, unless it is all there is. */
  private endBefore(next: string, width: number): string {
    const { runs } = this.line;
    const last = runs.at(-1)!;
    if (!holdTogether(last.text, next)) return '';
    const words = wordsOf(last.text);
    const at = words.findLastIndex((word) => !neverOpens(word));
    const end = words.slice(Math.max(0, at)).join('');
    const hasRoom = host.measureText(end, last.style) + width <= this.maxWidth;
    return hasRoom && (at > 0 || runs.length > 1) ? end : '';
  }

  /** `moved`, the end of the line, comes along. */
  private wrapLine(moved: string): void {
    const { runs } = this.line;
    const last = runs.at(-1)!;
    this.cut(last, moved);
    if (moved && !last.text) runs.pop();
    const before = runs.at(-1)!;
    this.cut(before, /\s*$/.exec(before.text)![0]);
    this.openLine();
    if (moved) this.append(moved, host.measureText(moved, last.style), last);
  }

  /** Takes the end of the line's last run away. */
  private cut(last: Run, end: string): void {
    if (!end) return;
    const width = host.measureText(end, last.style);
    last.text = last.text.slice(0, -end.length);
    last.width -= width;
    this.line.width -= width;
  }

  append(text: string, width: number, span: Span): void {
    const { line } = this;
    this.grow(span.style);
    const last = line.runs.at(-1);
    if (last?.style === span.style && !last.image && !span.image) {
      last.text += text;
      last.width += width;
    } else {
      line.runs.push({ text, width, x: line.width, style: span.style, image: span.image });
    }
    line.width += width;
  }

  /** A phrase longer than a whole line breaks between its words, a word anywhere. */
  private split(word: string, span: Span): void {
    const words = wordsOf(word);
    if (words.length > 1) {
      for (const each of words) this.place(each, host.measureText(each, span.style), span);
      return;
    }
    for (const character of word) {
      const width = host.measureText(character, span.style);
      if (this.line.width > 0 && this.line.width + width > this.maxWidth) {
        this.line.cutsWord = true;
        const [before, ...others] = [...this.line.runs.at(-1)!.text].reverse();
        this.wrapLine(neverOpens(character) && others.length > 0 ? before! : '');
      }
      this.append(character, width, span);
    }
  }
}

/** Pictures are never higher than their line. */
function widthOfImage({ size }: SpriteFrame, { lineHeight }: TextStyle): number {
  return size.width * Math.min(1, lineHeight / size.height);
}

export function widthOf(lines: readonly Line[]): number {
  return lines.reduce((widest, line) => Math.max(widest, line.width), 0);
}

export function heightOf(lines: readonly Line[]): number {
  return lines.reduce((sum, line) => sum + line.height, 0);
}
