import { written } from './written';

/** Latin letters alone, without the marks of Vietnamese: a word would be drawn in two faces. */
const ROUND_LATIN = '"Arial Rounded MT Bold"';

/** The faces that have a language's letters in its own shapes: round ones, then what systems bring along. */
const FACES: Record<string, string[]> = {
  'zh-Hans': [
    ROUND_LATIN,
    '"Yuanti SC"',
    '"PingFang SC"',
    '"Microsoft YaHei"',
    '"Noto Sans CJK SC"',
    '"Noto Sans SC"',
  ],
  'zh-Hant': [
    ROUND_LATIN,
    '"Yuanti TC"',
    '"PingFang TC"',
    '"Microsoft JhengHei"',
    '"Noto Sans CJK TC"',
    '"Noto Sans TC"',
  ],
  ja: [
    ROUND_LATIN,
    '"Hiragino Maru Gothic ProN"',
    '"Hiragino Sans"',
    'Meiryo',
    '"Noto Sans CJK JP"',
    '"Noto Sans JP"',
  ],
  ko: [ROUND_LATIN, '"Apple SD Gothic Neo"', '"Malgun Gothic"', '"Noto Sans CJK KR"', '"Noto Sans KR"'],
  vi: ['ui-rounded', '"Segoe UI"', '"Noto Sans"', '"Noto Sans CJK SC"', 'system-ui'],
};
const lists = new Map(
  Object.entries(FACES).map(([language, faces]) => [language, [...faces, 'sans-serif'].join(', ')]),
);

/** The list of faces a text is drawn with; an empty family means the house font. */
export function fontList(family: string): string {
  const list = lists.get(written.language) ?? lists.get('zh-Hans')!;
  return family ? `"${family}", ${list}` : list;
}

/** Room of one line when no line height was designed. */
export function naturalLineHeight(fontSize: number): number {
  return Math.round(fontSize * 1.25);
}
