import type { SpriteFrame } from '../assets';
import { platform, type TextStyle } from '../core/platform';
import {
  cannotStartLine,
  isLineBreakForbidden,
  splitIntoPhrases,
  splitIntoWords,
  startsWithWhitespace,
} from './words';

/** A part of a text in a single style, or an image within the text. */
export interface TextSpan {
  text: string;
  style: TextStyle;
  image?: SpriteFrame;
}

/** The part of a span that is on one line. `x` is measured from the start of the line. */
export interface TextRun extends TextSpan {
  x: number;
  width: number;
}

export interface TextLine {
  textRuns: TextRun[];
  width: number;
  height: number;
  /** Whether the line ends within a word, because the word is longer than a line. */
  endsMidWord: boolean;
}

/**
 * Breaks styled text into lines that are at most `maxWidth` wide. If `maxWidth` is 0, only the line breaks in the text
 * start a new line.
 */
export function breakIntoLines(spans: readonly TextSpan[], maxWidth: number): TextLine[] {
  const breaker = new LineBreaker(maxWidth);
  for (const span of spans) {
    if (span.image) {
      breaker.addText('', getInlineImageWidth(span.image, span.style), span);
      continue;
    }
    span.text.split(/\r?\n/).forEach((piece, index) => {
      if (index > 0) breaker.startLine();
      if (maxWidth > 0) breaker.addWrappedText(piece, span);
      else if (piece) breaker.appendToCurrentLine(piece, platform.measureTextWidth(piece, span.style), span);
      breaker.ensureLineHeight(span.style);
    });
  }
  return breaker.lines;
}

class LineBreaker {
  readonly lines: TextLine[] = [];
  private line!: TextLine;

  constructor(private readonly maxWidth: number) {
    this.startLine();
  }

  startLine(): void {
    this.line = { textRuns: [], width: 0, height: 0, endsMidWord: false };
    this.lines.push(this.line);
  }

  /** Makes the line high enough for a style. Empty lines need a height, too. */
  ensureLineHeight(style: TextStyle): void {
    this.line.height = Math.max(this.line.height, style.lineHeight);
  }

  /**
   * Adds a text that may wrap. Spaces are only added together with the text that follows them, so that no line ends
   * with a space.
   */
  addWrappedText(text: string, span: TextSpan): void {
    let whitespace = '';
    for (const unit of splitIntoPhrases(text)) {
      if (startsWithWhitespace(unit)) {
        whitespace = unit;
        continue;
      }
      this.addText(whitespace + unit, platform.measureTextWidth(whitespace + unit, span.style), span, unit);
      whitespace = '';
    }
    if (whitespace)
      this.appendToCurrentLine(whitespace, platform.measureTextWidth(whitespace, span.style), span);
  }

  /**
   * Adds a text to the current line, or to a new line if it doesn't fit. `unit` is the text without its leading space,
   * which is dropped at the start of a new line.
   */
  addText(text: string, width: number, span: TextSpan, unit = text): void {
    const { line, maxWidth } = this;
    if (maxWidth === 0 || line.width + width <= maxWidth) {
      this.appendToCurrentLine(text, width, span);
      return;
    }
    if (line.width > 0) this.continueOnNewLine(this.getTextToKeepWithNext(text, width));
    const unitWidth = unit === text ? width : platform.measureTextWidth(unit, span.style);
    if (unitWidth <= maxWidth || span.image) this.appendToCurrentLine(unit, unitWidth, span);
    else this.breakLongText(unit, span);
  }

  /**
   * Returns the end of the current line if it must not be separated from the next text. Returns an empty string if a
   * line break is allowed here, or if moving the end would leave the current line empty.
   */
  private getTextToKeepWithNext(next: string, width: number): string {
    const { textRuns } = this.line;
    const last = textRuns.at(-1)!;
    if (!isLineBreakForbidden(last.text, next)) return '';
    const words = splitIntoWords(last.text);
    const at = words.findLastIndex((word) => !cannotStartLine(word));
    const end = words.slice(Math.max(0, at)).join('');
    const fits = platform.measureTextWidth(end, last.style) + width <= this.maxWidth;
    return fits && (at > 0 || textRuns.length > 1) ? end : '';
  }

  /** Starts a new line and moves `trailingText` from the end of the current line to it. */
  private continueOnNewLine(trailingText: string): void {
    const { textRuns } = this.line;
    const last = textRuns.at(-1)!;
    this.removeTrailingText(last, trailingText);
    if (trailingText && !last.text) textRuns.pop();
    const before = textRuns.at(-1)!;
    this.removeTrailingText(before, /\s*$/.exec(before.text)![0]);
    this.startLine();
    if (trailingText)
      this.appendToCurrentLine(trailingText, platform.measureTextWidth(trailingText, last.style), last);
  }

  /** Removes text from the end of the line's last run. */
  private removeTrailingText(last: TextRun, end: string): void {
    if (!end) return;
    const width = platform.measureTextWidth(end, last.style);
    last.text = last.text.slice(0, -end.length);
    last.width -= width;
    this.line.width -= width;
  }

  appendToCurrentLine(text: string, width: number, span: TextSpan): void {
    const { line } = this;
    this.ensureLineHeight(span.style);
    const last = line.textRuns.at(-1);
    if (last?.style === span.style && !last.image && !span.image) {
      last.text += text;
      last.width += width;
    } else {
      line.textRuns.push({ text, width, x: line.width, style: span.style, image: span.image });
    }
    line.width += width;
  }

  /**
   * Breaks a text that is longer than a line. It breaks between words if there are several, otherwise between any two
   * characters.
   */
  private breakLongText(word: string, span: TextSpan): void {
    const words = splitIntoWords(word);
    if (words.length > 1) {
      for (const each of words) this.addText(each, platform.measureTextWidth(each, span.style), span);
      return;
    }
    for (const character of word) {
      const width = platform.measureTextWidth(character, span.style);
      if (this.line.width > 0 && this.line.width + width > this.maxWidth) {
        this.line.endsMidWord = true;
        const [before, ...others] = [...this.line.textRuns.at(-1)!.text].reverse();
        this.continueOnNewLine(cannotStartLine(character) && others.length > 0 ? before : '');
      }
      this.appendToCurrentLine(character, width, span);
    }
  }
}

/** Returns the displayed width of an image. Images that are taller than the line are scaled down. */
function getInlineImageWidth({ size }: SpriteFrame, { lineHeight }: TextStyle): number {
  return size.width * Math.min(1, lineHeight / size.height);
}

export function getTextWidth(lines: readonly TextLine[]): number {
  return lines.reduce((widest, line) => Math.max(widest, line.width), 0);
}

export function getTextHeight(lines: readonly TextLine[]): number {
  return lines.reduce((sum, line) => sum + line.height, 0);
}
