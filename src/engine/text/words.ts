import { written } from './written';

/** Scripts that may break between any two characters. */
const WIDE = '\\u2e80-\\u9fff\\uf900-\\ufaff\\uff00-\\uffef';
const OPENS = '（《「『【“‘';
const CLOSES = '，。！？、；：）》」』】”’…,.!?;:)\\]%・';
/** Words that Japanese has from elsewhere are written in signs of their own. */
const KATAKANA = 'ァ-ヺー';
const SMALL_KANA = 'ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ';

/** All but the hard one, which stands for a letter: it holds two words together. */
const BLANK = '[^\\S\u00a0]';
const BEGINS_BLANK = new RegExp(`^${BLANK}`);

/** Blanks, quotes that close, or one wide character or a word with the brackets that open before it. */
const UNITS = new RegExp(
  `${BLANK}+|[”’]+|[${OPENS}]*(?:[${KATAKANA}]+|[${WIDE}]|(?:[^\\s${WIDE}]|\u00a0)+)`,
  'gu',
);
const FOLLOWS = new RegExp(`^[${CLOSES}${SMALL_KANA}]+$`);

/** Beside a hard blank, at the bar. */
const JOINED = '\u00a0\\||\\|\u00a0';
/** Letters that go on where others stopped: a word may change its colour. */
const GOES_ON = new RegExp(`[^\\s${WIDE}]\\|[^\\s${WIDE}]|${JOINED}`);

/** Particles and endings. */
const LEANS = new RegExp(`^(?:[ぁ-ん]{1,2}|[${CLOSES}${SMALL_KANA}]+)$`);
/** What the dictionary takes apart: "ブー|スト", "発動|間隔", "ウェーブ|後", "（|最大", "+|50", "2|本". */
const ONE_WORD = new RegExp(
  `[${KATAKANA}]\\|[${KATAKANA}]|[一-龠${KATAKANA}]\\|[一-龠]|[${OPENS}+\\-\\d.]\\||${JOINED}`,
);
const dictionary = globalThis.Intl?.Segmenter && new Intl.Segmenter('ja', { granularity: 'word' });

/** Japanese has no blanks: the device knows its words. */
const isJapanese = (): boolean => !!dictionary && written.language === 'ja';

export const isBlank = (text: string): boolean => BEGINS_BLANK.test(text);

/** The blanks, characters and words between which a line may break. */
export const wordsOf = (text: string): string[] =>
  isJapanese() ? Array.from(dictionary.segment(text), ({ segment }) => segment) : (text.match(UNITS) ?? []);

/** Punctuation and small kana never open a line: what stands before them comes along. */
export const neverOpens = (text: string): boolean => FOLLOWS.test(text);

/** Whether no line may end between the two. */
export const holdTogether = (before: string, after: string): boolean =>
  neverOpens(after) || GOES_ON.test(`${before.at(-1) ?? ' '}|${after[0] ?? ' '}`);

/** As `wordsOf`, but in Japanese with all that leans on a word: its lines break as it is spoken. */
export function phrasesOf(text: string): string[] {
  const words = wordsOf(text);
  if (!isJapanese()) return words;
  const phrases: string[] = [];
  for (const word of words) {
    const last = phrases.at(-1) ?? ' ';
    const isApart = isBlank(last.at(-1)!) || isBlank(word);
    if (!isApart && (LEANS.test(word) || ONE_WORD.test(`${last.at(-1)}|${word}`))) {
      phrases[phrases.length - 1] += word;
    } else phrases.push(word);
  }
  return phrases;
}
