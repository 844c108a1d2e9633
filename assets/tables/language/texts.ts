export type Translation = readonly [en: string, vn: string, jp: string, kr: string];

/**
 * Translations, by the original text that code, prefabs or tables contain. The translations have to contain the same
 * placeholders and markup as the original.
 */
export type Translations = Record<string, Translation>;

/** Returns the translation of a text that is the same in every language. */
export const repeatForAllLanguages = (text: string): Translation => [text, text, text, text];

/** Applies a function to the texts in all languages. `language` is the index of the language. */
export const changeInAllLanguages = (
  [en, vn, jp, kr]: Translation,
  change: (text: string, language: number) => string,
): Translation => [change(en, 0), change(vn, 1), change(jp, 2), change(kr, 3)];
