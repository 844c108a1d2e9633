import { textLanguage } from './textLanguage';

/** The characters of scripts without spaces, such as Chinese. A line may break between any two of them. */
const WIDE_CHARACTER_RANGES = '\\u2e80-\\u9fff\\uf900-\\ufaff\\uff00-\\uffef';
const OPENING_BRACKETS = '（《「『【“‘';
const CLOSING_PUNCTUATION = '，。！？、；：）》」』】”’…,.!?;:)\\]%・';
/** The Japanese characters that are used for foreign words. */
const KATAKANA_RANGE = 'ァ-ヺー';
const SMALL_KANA = 'ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ';

/**
 * Matches all whitespace except for the non-breaking space. A non-breaking space is treated like a letter, so that it
 * keeps two words together.
 */
const BREAKABLE_WHITESPACE_PATTERN = '[^\\S\u00a0]';
const LEADING_WHITESPACE_PATTERN = new RegExp(`^${BREAKABLE_WHITESPACE_PATTERN}`);

/**
 * Matches the smallest parts of a text that a line break can't split. These are whitespace, closing quotes, words, and
 * single wide characters. Opening brackets belong to the word or character after them.
 */
const UNBREAKABLE_PART_PATTERN = new RegExp(
  `${BREAKABLE_WHITESPACE_PATTERN}+|[”’]+|[${OPENING_BRACKETS}]*(?:[${KATAKANA_RANGE}]+|[${WIDE_CHARACTER_RANGES}]|(?:[^\\s${WIDE_CHARACTER_RANGES}]|\u00a0)+)`,
  'gu',
);
const FORBIDDEN_LINE_START_PATTERN = new RegExp(`^[${CLOSING_PUNCTUATION}${SMALL_KANA}]+$`);

/**
 * Matches a non-breaking space next to a possible line break. "|" marks the possible break, here and in the patterns
 * below.
 */
const BREAK_AT_NON_BREAKING_SPACE_PATTERN = '\u00a0\\||\\|\u00a0';
/** Matches a possible line break within a word, for example where the colour changes in the middle of the word. */
const MID_WORD_BREAK_PATTERN = new RegExp(
  `[^\\s${WIDE_CHARACTER_RANGES}]\\|[^\\s${WIDE_CHARACTER_RANGES}]|${BREAK_AT_NON_BREAKING_SPACE_PATTERN}`,
);

/** Matches Japanese particles and endings, which belong to the word before them. */
const JAPANESE_WORD_ENDING_PATTERN = new RegExp(`^(?:[ぁ-ん]{1,2}|[${CLOSING_PUNCTUATION}${SMALL_KANA}]+)$`);
/**
 * Matches word boundaries at which a line must not break, although the device's dictionary finds two words there.
 * Examples are "ブー|スト", "発動|間隔", "ウェーブ|後", "（|最大", "+|50" and "2|本".
 */
const FORBIDDEN_JAPANESE_BREAK_PATTERN = new RegExp(
  `[${KATAKANA_RANGE}]\\|[${KATAKANA_RANGE}]|[一-龠${KATAKANA_RANGE}]\\|[一-龠]|[${OPENING_BRACKETS}+\\-\\d.]\\||${BREAK_AT_NON_BREAKING_SPACE_PATTERN}`,
);
const japaneseSegmenter = globalThis.Intl?.Segmenter && new Intl.Segmenter('ja', { granularity: 'word' });

/**
 * Whether to find words with the device's dictionary. This is necessary in Japanese, which has no spaces between words.
 */
const usesJapaneseSegmenter = (): boolean => !!japaneseSegmenter && textLanguage.current === 'ja';

export const startsWithWhitespace = (text: string): boolean => LEADING_WHITESPACE_PATTERN.test(text);

/**
 * Splits a text into words, spaces and single wide characters. A line may break between them unless
 * `isLineBreakForbidden` returns true.
 */
export const splitIntoWords = (text: string): string[] =>
  usesJapaneseSegmenter()
    ? Array.from(japaneseSegmenter.segment(text), ({ segment }) => segment)
    : (text.match(UNBREAKABLE_PART_PATTERN) ?? []);

/**
 * Whether a text must not be at the start of a line. This applies to punctuation and small kana, which stay with the
 * text before them.
 */
export const cannotStartLine = (text: string): boolean => FORBIDDEN_LINE_START_PATTERN.test(text);

/** Whether a line break between the two texts is forbidden. */
export const isLineBreakForbidden = (before: string, after: string): boolean =>
  cannotStartLine(after) || MID_WORD_BREAK_PATTERN.test(`${before.at(-1) ?? ' '}|${after[0] ?? ' '}`);

/**
 * Splits a text like `splitIntoWords`. In Japanese, however, particles and endings stay with their word, so that lines
 * break at natural pauses.
 */
export function splitIntoPhrases(text: string): string[] {
  const words = splitIntoWords(text);
  if (!usesJapaneseSegmenter()) return words;
  const phrases: string[] = [];
  for (const word of words) {
    const last = phrases.at(-1) ?? ' ';
    const isApart = startsWithWhitespace(last.at(-1)!) || startsWithWhitespace(word);
    if (
      !isApart &&
      (JAPANESE_WORD_ENDING_PATTERN.test(word) ||
        FORBIDDEN_JAPANESE_BREAK_PATTERN.test(`${last.at(-1)}|${word}`))
    ) {
      phrases[phrases.length - 1] += word;
    } else phrases.push(word);
  }
  return phrases;
}
