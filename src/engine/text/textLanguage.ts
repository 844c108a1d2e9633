/**
 * The language of all texts, for example `ja` or `zh-Hant`. It determines their fonts and line breaks. Use
 * `setTextLanguage` to change it.
 */
export const textLanguage = { current: '' };
