import { expect, it } from 'vitest';
import { Stage } from '#engine/headless/stage';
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
])('a device that speaks %s (%s) reads %s', (language, locale, code) => {
  const stage = Stage.create({ flags: { language, locale } });
  expect(initLangCode()).toBe(code);
  stage.end();
});

it('reads English on a device that does not tell its language', () => {
  const flags = {
    get language(): string {
      throw new Error('no language');
    },
  };
  const stage = Stage.create();
  Object.defineProperty(stage.host, 'flags', { value: flags });
  expect(initLangCode()).toBe('en');
  stage.end();
});
