/** The language of all texts, as `ja` or `zh-Hant`: their letters and their lines follow it. `writeIn` changes it. */
export const written = { language: '' };
