import { director, log, setTextLanguage } from '#engine';

/** A source text and its translations, as a row of the `language` table. */
export type LanguageRow = { id: string } & Record<string, string | undefined>;
export type LanguageTable = Record<string, LanguageRow>;

/**
 * Converts simplified to traditional Chinese. The dictionary is large, so it is only loaded for players who need it.
 * Until then, texts stay unchanged.
 */
let toTraditionalChinese = (text: string): string => text;

/**
 * Name of the global variable that contains the translations. The name is set by `initlang`, and the variable is read
 * again for each text.
 */
let translationTableName = '';

/** Returns the table row of a source text. Inherited properties of the table are ignored. */
function findTranslationRow(text: string): LanguageRow | undefined {
  const table = (globalThis as unknown as Record<string, LanguageTable | undefined>)[translationTableName];
  return table && Object.hasOwn(table, text) ? table[text] : undefined;
}

/** Standard language tags for the game's own language codes. */
const STANDARD_LANGUAGE_TAGS: Record<string, string> = {
  zh: 'zh-Hans',
  tc: 'zh-Hant',
  jp: 'ja',
  kr: 'ko',
  vn: 'vi',
  ina: 'id',
};

/**
 * Whether the language is Chinese. Chinese texts are used as written or converted, instead of being looked up in the
 * table.
 */
export const isChineseLanguage = (code: string): boolean => code === 'zh' || code === 'tc';

/** Returns the translation that a label displays for a source text. If there is none, the source text is returned. */
export function translate(value: string | number): string {
  const text = String(value);
  const code = director.languageCode;
  if (code === 'tc') return toTraditionalChinese(text);
  return (!isChineseLanguage(code) && findTranslationRow(text)?.[code]) || text;
}

/** Translates a rich text. Calls `report` if the translation is missing. */
export function translateRichText(text: string, report: typeof log.info): string {
  const code = director.languageCode;
  const row = isChineseLanguage(code) ? undefined : findTranslationRow(text);
  if (row && !row[code]) report('[没有找到翻译]', text);
  return translate(text);
}

/** Sets the player's language and translates individual texts. */
export class LanguageFun {
  static get language(): string {
    return director.languageCode || 'zh';
  }

  static async init(code: string, done?: () => void): Promise<void> {
    director.languageCode = code;
    setTextLanguage(STANDARD_LANGUAGE_TAGS[code] ?? code);
    log.info('[languageFun][init]语言包初始化');
    if (code === 'tc') {
      const load = () => import('./traditional');
      try {
        // Try twice, because the game only requests the dictionary when it starts.
        ({ toTraditionalChinese } = await load().catch(load));
      } catch (error) {
        log.error('The dictionary for traditional characters could not be loaded', error);
      }
    }
    done?.();
  }

  /**
   * Translates a text that is created at run time. If there is no translation into the player's language, the English
   * one is used. Chinese texts aren't converted here, because the label converts them.
   */
  static check(text: string): string {
    const code = director.languageCode;
    const row = isChineseLanguage(code) ? undefined : findTranslationRow(text);
    return row?.[code] || row?.en || text;
  }
}

export function setTranslationTableName(name: string): void {
  translationTableName = name;
}
