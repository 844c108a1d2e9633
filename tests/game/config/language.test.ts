import { expect, test } from 'vitest';
import { tables } from '../../../assets/tables';
import { keepWords } from '../../../assets/tables/language/vietnamese';
import { checkTables } from '../../../tools/tables/checkTables';
import { missingTranslations } from '../../../tools/tables/sourceTexts';

test('every text that players read has a row in assets/tables/language, and that one has all languages', () => {
  expect(missingTranslations().map(({ text, where }) => `${where}: ${text}`)).toEqual([]);
});

test('a translation that loses a placeholder or markup is refused', () => {
  const broken = { id: '剩余<color=#ff0000>%d</c>天', en: '%d days left' };
  expect(checkTables({ ...tables, language: [broken] }).problems).toEqual([
    'language 剩余<color=#ff0000>%d</c>天: "%d days left" has other placeholders or markup, which the game fills in',
  ]);
});

test('hard blanks hold the syllables of a Vietnamese word together, not those of its neighbours', () => {
  const text = 'Dao găm: Hồi chiêu -10% ở cấp 4, lao găm';
  expect(keepWords(text).replaceAll('\u00a0', '_')).toBe('Dao_găm: Hồi_chiêu -10% ở cấp_4, lao găm');
});
