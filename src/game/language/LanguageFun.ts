import { director, log, writeIn } from '#engine';

/** One source text in the languages of the `language` table. */
export type LanguageRow = { id: string } & Record<string, string | undefined>;
export type LanguageTable = Record<string, LanguageRow>;

/** Its dictionary is large, and comes for its readers only. */
let toTraditional = (text: string): string => text;

/** The table that `initlang` names is looked up among the globals each time. */
let tableName = '';

/** The row of a source text; only the table's own keys count. */
function rowOf(text: string): LanguageRow | undefined {
  const table = (globalThis as unknown as Record<string, LanguageTable | undefined>)[tableName];
  return table && Object.hasOwn(table, text) ? table[text] : undefined;
}

/** How the rest of the world names the languages of our codes. */
const TAGS: Record<string, string> = {
  zh: 'zh-Hans',
  tc: 'zh-Hant',
  jp: 'ja',
  kr: 'ko',
  vn: 'vi',
  ina: 'id',
};

/** The languages in which the source texts are written or converted, not looked up. */
export const isChinese = (code: string): boolean => code === 'zh' || code === 'tc';

/** What a label shows for a source text: without a word in the player's language, the source. */
export function translate(value: string | number): string {
  const text = String(value);
  const code = director.languageCode;
  if (code === 'tc') return toTraditional(text);
  return (!isChinese(code) && rowOf(text)?.[code]) || text;
}

/** As `translate` for rich texts, which report what is missing. */
export function translateMarkup(text: string, report: typeof log.info): string {
  const code = director.languageCode;
  const row = isChinese(code) ? undefined : rowOf(text);
  if (row && !row[code]) report('[没有找到翻译]', text);
  return translate(text);
}

/** The player's language, and texts in it on request. */
export class LanguageFun {
  static get language(): string {
    return director.languageCode || 'zh';
  }

  static async init(code: string, done?: () => void): Promise<void> {
    director.languageCode = code;
    writeIn(TAGS[code] ?? code);
    log.info('[languageFun][init]语言包初始化');
    if (code === 'tc') {
      try {
        ({ toTraditional } = await import('./traditional'));
      } catch (error) {
        log.error('Texts stay in simplified characters', error);
      }
    }
    done?.();
  }

  /**
   * For texts that are built at run time: in the player's language, else in English. Chinese ones stay as written,
   * since the label converts them.
   */
  static check(text: string): string {
    const code = director.languageCode;
    const row = isChinese(code) ? undefined : rowOf(text);
    return row?.[code] || row?.en || text;
  }
}

export function useTable(name: string): void {
  tableName = name;
}
