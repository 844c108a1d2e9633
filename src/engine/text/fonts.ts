import { textLanguage } from './textLanguage';

/**
 * A rounded font for Latin letters. It lacks the Vietnamese accents, so Vietnamese doesn't use it. Otherwise, some
 * words would be drawn in two different fonts.
 */
const ROUNDED_LATIN_FONT = '"Arial Rounded MT Bold"';

/**
 * The fonts for each language, starting with the best one. Languages need separate lists, because the same character
 * can look different in Chinese and Japanese fonts.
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
const cssFontFamiliesByLanguage = new Map(
  Object.entries(FONTS_BY_LANGUAGE).map(([language, fonts]) => [
    language,
    [...fonts, 'sans-serif'].join(', '),
  ]),
);

/** Returns a CSS font list for the current language. If a font family is given, it comes first. */
export function getCssFontFamily(family: string): string {
  const list =
    cssFontFamiliesByLanguage.get(textLanguage.current) ?? cssFontFamiliesByLanguage.get('zh-Hans')!;
  return family ? `"${family}", ${list}` : list;
}

/** Returns the height of a line if none is specified. */
export function getDefaultLineHeight(fontSize: number): number {
  return Math.round(fontSize * 1.25);
}
