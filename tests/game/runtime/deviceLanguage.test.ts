import { expect, it } from 'vitest';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { initLangCode } from '#game/launch/languageCode';

it.each([
  ['zh', 'zh-cn', 'tc'],
  ['ja', 'ja-jp', 'jp'],
  ['ko', 'ko-kr', 'kr'],
  ['vi', 'vi-vn', 'vn'],
  ['id', 'id-id', 'ina'],
  ['th', 'th-th', 'en'],
  ['en', 'en-in', 'en'],
  ['fr', 'fr-vn', 'en'],
])('a device with the language %s (%s) uses %s', (language, locale, code) => {
  const game = HeadlessGame.create({ environment: { language, locale } });
  expect(initLangCode()).toBe(code);
  game.end();
});

it("uses English on a device that doesn't report its language", () => {
  const environment = {
    get language(): string {
      throw new Error('no language');
    },
  };
  const game = HeadlessGame.create();
  Object.defineProperty(game.platform, 'environment', { value: environment });
  expect(initLangCode()).toBe('en');
  game.end();
});
