import { host, log } from '#engine';

/** Language codes of the game for the languages of devices. Devices with any other language use English. */
const GAME_LANGUAGES: Record<string, string> = {
  zh: 'tc',
  ja: 'jp',
  ko: 'kr',
  vi: 'vn',
  vn: 'vn',
  id: 'ina',
  in: 'ina',
};

/** Returns the code of the game language that matches the language of the device. */
export function initLangCode(): string {
  try {
    const { language, locale } = host.environment;
    const [localeLanguage] = locale.split(/[-_]/, 1);
    const code = GAME_LANGUAGES[language] ?? GAME_LANGUAGES[localeLanguage!] ?? 'en';
    log.info('[initLangCode]', code, language, locale);
    return code;
  } catch (error) {
    log.info('[initLangCode] en', error);
    return 'en';
  }
}
