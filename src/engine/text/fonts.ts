import { textLanguage } from './textLanguage';

/**
 * A rounded font for Latin letters. It has no Vietnamese accents, so Vietnamese doesn't use it. Otherwise, a word would
 * be drawn in two different fonts.
 */
const ROUNDED_LATIN_FONT = '"Arial Rounded MT Bold"';

/**
 * The fonts that contain the characters of each language in their local form. Rounded fonts come first, followed by
 * those that are part of the operating systems.
 */
const FONTS_BY_LANGUAGE: Record<string, string[]> = {
  'zh-Hans': [
    ROUNDED_LATIN_FONT,
    '"Yuanti SC"',
    '"PingFang SC"',
    '"Microsoft YaHei"',
    '"Noto Sans CJK SC"',
    '"Noto Sans SC"',
  ],
  'zh-Hant': [
    ROUNDED_LATIN_FONT,
    '"Yuanti TC"',
    '"PingFang TC"',
    '"Microsoft JhengHei"',
    '"Noto Sans CJK TC"',
    '"Noto Sans TC"',
  ],
  ja: [
    ROUNDED_LATIN_FONT,
    '"Hiragino Maru Gothic ProN"',
    '"Hiragino Sans"',
    'Meiryo',
    '"Noto Sans CJK JP"',
    '"Noto Sans JP"',
  ],
  ko: [
    ROUNDED_LATIN_FONT,
    '"Apple SD Gothic Neo"',
    '"Malgun Gothic"',
    '"Noto Sans CJK KR"',
    '"Noto Sans KR"',
  ],
  vi: ['ui-rounded', '"Segoe UI"', '"Noto Sans"', '"Noto Sans CJK SC"', 'system-ui'],
};
const fontListsByLanguage = new Map(
  Object.entries(FONTS_BY_LANGUAGE).map(([language, fonts]) => [
    language,
    [...fonts, 'sans-serif'].join(', '),
  ]),
);

/** Returns the font list for a text. If the family is empty, the game's default fonts are used. */
export function getFontList(family: string): string {
  const list = fontListsByLanguage.get(textLanguage.current) ?? fontListsByLanguage.get('zh-Hans')!;
  return family ? `"${family}", ${list}` : list;
}

/** Returns the height of a line for which the design specifies no height. */
export function getDefaultLineHeight(fontSize: number): number {
  return Math.round(fontSize * 1.25);
}
