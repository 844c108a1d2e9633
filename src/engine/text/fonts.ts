const CHINESE = ['"Yuanti SC"', '"PingFang SC"', '"Microsoft YaHei"', '"Noto Sans CJK SC"', '"Noto Sans SC"'];

/**
 * The faces that have the letters of a language in its own shapes, round and friendly ones first, then what every
 * system brings along.
 */
const FACES: Record<string, readonly string[]> = {
  'zh-Hant': ['"Yuanti TC"', '"PingFang TC"', '"Microsoft JhengHei"', '"Noto Sans CJK TC"', '"Noto Sans TC"'],
  ja: ['"Hiragino Maru Gothic ProN"', '"Hiragino Sans"', 'Meiryo', '"Noto Sans CJK JP"', '"Noto Sans JP"'],
  ko: ['"Apple SD Gothic Neo"', '"Malgun Gothic"', '"Noto Sans CJK KR"', '"Noto Sans KR"'],
  vi: ['ui-rounded', '"Segoe UI"', '"Noto Sans"', '"Noto Sans CJK SC"', 'system-ui'],
};
/** Latin letters alone, without the marks of Vietnamese: a word would be drawn in two faces. */
const ROUND_LATIN = '"Arial Rounded MT Bold"';

const facesFor = (language: string): string =>
  [...(language === 'vi' ? [] : [ROUND_LATIN]), ...(FACES[language] ?? CHINESE), 'sans-serif'].join(', ');

let faces = facesFor('');

/** From here on texts are laid out in the faces of this language; false when they were already. */
export function chooseFaces(language: string): boolean {
  const chosen = facesFor(language);
  const isNew = chosen !== faces;
  faces = chosen;
  return isNew;
}

/** The list of faces a text is drawn with; an empty family means the house font. */
export function fontList(family: string): string {
  return family ? `"${family}", ${faces}` : faces;
}

/** Room of one line when no line height was designed. */
export function naturalLineHeight(fontSize: number): number {
  return Math.round(fontSize * 1.25);
}
