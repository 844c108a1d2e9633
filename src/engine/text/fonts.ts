/** Round, friendly faces first, then what every system has for Chinese and Latin texts. */
const FALLBACKS = [
  '"Arial Rounded MT Bold"',
  '"Yuanti SC"',
  '"PingFang SC"',
  '"Microsoft YaHei"',
  '"Noto Sans CJK SC"',
  '"Noto Sans SC"',
  'sans-serif',
].join(', ');

/** The list of faces a text is drawn with; an empty family means the house font. */
export function fontList(family: string): string {
  return family ? `"${family}", ${FALLBACKS}` : FALLBACKS;
}

/** Room of one line when no line height was designed. */
export function naturalLineHeight(fontSize: number): number {
  return Math.round(fontSize * 1.25);
}
