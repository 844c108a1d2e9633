import { expect, it } from 'vitest';
import { Stage } from '#engine/headless/stage';
import { cloudSaveWins } from '#game/launch/cloudSave';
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

const cloud = (saveDataTime?: number) =>
  JSON.stringify({ userdata: JSON.stringify({ saveDataTime }), setting_data: '{}', coins: 5 });

it.each([
  { title: 'no local record', text: cloud(5), local: null, wins: true },
  { title: 'a local record that was never pushed', text: cloud(5), local: {}, wins: true },
  { title: 'an older local record', text: cloud(5), local: { saveDataTime: 4 }, wins: true },
  { title: 'an equal one', text: cloud(5), local: { saveDataTime: 5 }, wins: false },
  { title: 'a newer one', text: cloud(5), local: { saveDataTime: 6 }, wins: false },
  { title: 'nothing when it has no player record', text: '{"coins":5}', local: null, wins: false },
  { title: 'nothing when it is broken', text: '{"userdata":"{', local: null, wins: false },
  { title: 'nothing when it is empty', text: '', local: null, wins: false },
])('the cloud copy replaces $title: $wins', ({ text, local, wins }) => {
  expect(!!cloudSaveWins(text, local)).toBe(wins);
});
