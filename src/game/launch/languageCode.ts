import { log, platform } from '#engine';

/**
 * Maps device languages to the game's own language codes. All Chinese devices use traditional Chinese, even if they are
 * set to simplified Chinese. Devices with any other language use English.
 */
const GAME_LANGUAGE_BY_DEVICE_LANGUAGE: Record<string, string> = {
  zh: 'tc',
  ja: 'jp',
  ko: 'kr',
  vi: 'vn',
  vn: 'vn',
  id: 'ina',
  in: 'ina',
};

/** Returns the code of the game language that matches the device's language. */
export function initLangCode(): string {
  try {
    const { language, locale } = platform.environment;
    const [localeLanguage] = locale.split(/[-_]/, 1);
    const code =
      GAME_LANGUAGE_BY_DEVICE_LANGUAGE[language] ?? GAME_LANGUAGE_BY_DEVICE_LANGUAGE[localeLanguage!] ?? 'en';
    log.info('[initLangCode]', code, language, locale);
    return code;
  } catch (error) {
    log.info('[initLangCode] en', error);
    return 'en';
  }
}
