export type Translation = readonly [en: string, vn: string, jp: string, kr: string];

/**
 * Translations by the original text in code, prefabs and tables. The translations have to contain the same placeholders
 * and markup as the original.
 */
export type Translations = Record<string, Translation>;

/** For texts that are the same in every language. */
export const sameInAllLanguages = (text: string): Translation => [text, text, text, text];

/** Changes all languages of a translation in the same way. `language` is the index of the language. */
export const mapTranslation = (
  [en, vn, jp, kr]: Translation,
  change: (text: string, language: number) => string,
): Translation => [change(en, 0), change(vn, 1), change(jp, 2), change(kr, 3)];
