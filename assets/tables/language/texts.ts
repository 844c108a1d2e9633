/** English alone, or English, Vietnamese, Japanese and Korean: a missing language shows English. */
export type Translation = string | [en: string, vn: string, jp: string, kr: string];

/** Translations by the text as code, prefabs and tables write it. Placeholders and markup stay the same. */
export type Texts = Record<string, Translation>;
