/** English alone, or English, Vietnamese, Japanese and Korean: a missing language shows English. */
export type Translation = string | [en: string, vn: string, jp: string, kr: string];

/** Translations by the text as code, prefabs and tables write it. Placeholders and markup stay the same. */
export type Texts = Record<string, Translation>;

/** What reads the same in every language. */
export const everywhere = (text: string): Translation => [text, text, text, text];

/** The same change to every language of a translation; `language` counts them from 0. */
export function mapTranslation(
  translation: Translation,
  change: (text: string, language: number) => string,
): Translation {
  if (typeof translation === 'string') return change(translation, 0);
  const [en, vn, jp, kr] = translation;
  return [change(en, 0), change(vn, 1), change(jp, 2), change(kr, 3)];
}
