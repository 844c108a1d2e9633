import { host, log } from '#engine';

/** Device languages with a column of their own in the language table; every other one reads English. */
const CODES: Record<string, string> = {
  zh: 'tc',
  ja: 'jp',
  ko: 'kr',
  vi: 'vn',
  vn: 'vn',
  id: 'ina',
  in: 'ina',
};

/** The game's language for this device. */
export function initLangCode(): string {
  try {
    const { language, locale } = host.flags;
    const [spoken] = locale.split(/[-_]/, 1);
    const code = CODES[language] ?? CODES[spoken!] ?? 'en';
    log.info('[initLangCode]', code, language, locale);
    return code;
  } catch (error) {
    log.info('[initLangCode] en', error);
    return 'en';
  }
}
