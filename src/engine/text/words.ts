import { written } from './written';

/** Scripts that may break between any two characters. */
const WIDE = '\\u2e80-\\u9fff\\uf900-\\ufaff\\uff00-\\uffef';
const OPENS = '（《「『【“‘';
const CLOSES = '，。！？、；：）》」』】”’…,.!?;:)\\]%・';
/** Words that Japanese has from elsewhere are written in signs of their own. */
const KATAKANA = 'ァ-ヺー';
const SMALL_KANA = 'ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ';

/** Blanks, quotes that close, or one wide character or a word with the brackets that open before it. */
const UNITS = new RegExp(`\\s+|[”’]+|[${OPENS}]*(?:[${KATAKANA}]+|[${WIDE}]|[^\\s${WIDE}]+)`, 'gu');
const FOLLOWS = new RegExp(`^[${CLOSES}${SMALL_KANA}]+$`);

/** Particles and endings. */
const LEANS = new RegExp(`^(?:[ぁ-ん]{1,2}|[${CLOSES}${SMALL_KANA}]+)$`);
/** The dictionary's halves of one word: "ブー|スト", "発射|数", "（|最大", "+|50", "2|本". */
const ONE_WORD = new RegExp(
  `[${KATAKANA}]\\|[${KATAKANA}]|[一-龠${KATAKANA}]\\|[一-龠]$|[${OPENS}+\\-\\d.]\\|`,
);
const dictionary = globalThis.Intl?.Segmenter && new Intl.Segmenter('ja', { granularity: 'word' });

/** The blanks, characters and words between which a line may break. */
export const unitsOf = (text: string): string[] => text.match(UNITS) ?? [];

/** Punctuation and small kana never open a line: what stands before them comes along. */
export const neverOpens = (text: string): boolean => FOLLOWS.test(text);

/**
 * As `unitsOf`, but between its words Japanese breaks as it is spoken: it has no blanks, and the device knows its words.
 * What leans on a word stays with it.
 */
export function phrasesOf(text: string): string[] {
  if (!dictionary || written.language !== 'ja') return unitsOf(text);
  const phrases: string[] = [];
  for (const { segment } of dictionary.segment(text)) {
    const last = phrases.at(-1) ?? ' ';
    const isApart = /\s$/.test(last) || /^\s/.test(segment);
    if (!isApart && (LEANS.test(segment) || ONE_WORD.test(`${last.at(-1)}|${segment}`))) {
      phrases[phrases.length - 1] += segment;
    } else phrases.push(segment);
  }
  return phrases;
}
