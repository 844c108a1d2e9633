import { expect, test } from 'vitest';
import { tables } from '../../../assets/tables';
import { preventLineBreaksInWords } from '../../../assets/tables/language/vietnamese';
import { checkTables } from '../../../tools/tables/checkTables';
import { findMissingTranslations } from '../../../tools/tables/findMissingTranslations';

test('every text that players read is translated into all languages in assets/tables/language', () => {
  expect(findMissingTranslations().map(({ text, location }) => `${location}: ${text}`)).toEqual([]);
});

test('a translation that lacks a placeholder or markup is rejected', () => {
  const broken = { id: '剩余<color=#ff0000>%d</c>天', en: '%d days left' };
  expect(checkTables({ ...tables, language: [broken] }).problems).toEqual([
    'language 剩余<color=#ff0000>%d</c>天: "%d days left" has other placeholders or markup, which the game fills in',
  ]);
});

test('non-breaking spaces keep the syllables of a Vietnamese word together, but not neighbouring words', () => {
  const text = 'Dao găm: Hồi chiêu -10% ở cấp 4, lao găm';
  expect(preventLineBreaksInWords(text).replaceAll('\u00a0', '_')).toBe(
    'Dao_găm: Hồi_chiêu -10% ở cấp_4, lao găm',
  );
});
