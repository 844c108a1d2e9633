import { TRANSLATION_LANGUAGES } from '#game/config/languageCfg';

/** The translations of a text, in the same order as in `TRANSLATION_LANGUAGES`. */
export type Translation = readonly [en: string, vn: string, jp: string, kr: string];

/**
 * Translations, by the original text that code, prefabs or tables contain. The translations have to contain the same
 * placeholders and markup as the original.
 */
export type Translations = Record<string, Translation>;

/** Returns the translation of a text that is the same in every language. */
export const repeatForAllLanguages = (text: string): Translation =>
  TRANSLATION_LANGUAGES.map(() => text) as readonly string[] as Translation;

/** Applies a function to the texts in all languages. `language` is the index of the language. */
export const changeInAllLanguages = (
  translation: Translation,
  change: (text: string, language: number) => string,
): Translation => (translation as readonly string[]).map(change) as readonly string[] as Translation;
