export type Translation = readonly [en: string, vn: string, jp: string, kr: string];

/** Translations by the text as code, prefabs and tables write it. Placeholders and markup stay the same. */
export type Texts = Record<string, Translation>;

/** What reads the same in every language. */
export const everywhere = (text: string): Translation => [text, text, text, text];

/** The same change to every language of a translation; `language` counts them from 0. */
export const mapTranslation = (
  [en, vn, jp, kr]: Translation,
  change: (text: string, language: number) => string,
): Translation => [change(en, 0), change(vn, 1), change(jp, 2), change(kr, 3)];
