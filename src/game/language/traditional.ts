import dictionary from 'opencc-js/dict/STCharacters';
import commonForms from 'opencc-js/dict/TWVariants';

/** The traditional character to use for each simplified character that has several traditional forms. */
const PREFERRED_TRADITIONAL_CHARACTERS: Record<string, string> = {
  别: '別',
  尽: '盡',
  干: '幹',
  没: '沒',
  签: '簽',
  脏: '髒',
  里: '裏',
  钟: '鍾',
  闲: '閑',
  闹: '鬧',
  尝: '嚐',
};

const simplifiedToTraditional = new Map<string, string>();

const FIRST_CHINESE_CHARACTER_CODE = 0x4e07;
const LAST_CHINESE_CHARACTER_CODE = 0x9f9f;
const isChineseCharacter = (character: string): boolean => {
  const code = character.charCodeAt(0);
  return (
    character.length === 1 && code >= FIRST_CHINESE_CHARACTER_CODE && code <= LAST_CHINESE_CHARACTER_CODE
  );
};

const parsePairs = (text: string) => text.split('|').map((entry) => entry.split(' '));

/** Maps traditional characters to the form that is more common today, such as 爲 to 為. */
const rareToCommonForm = new Map(parsePairs(commonForms) as [string, string][]);

for (const [simplified, firstForm] of parsePairs(dictionary)) {
  const traditional = rareToCommonForm.get(firstForm) ?? firstForm;
  if (
    simplified &&
    traditional &&
    isChineseCharacter(simplified) &&
    isChineseCharacter(traditional) &&
    simplified !== traditional
  ) {
    simplifiedToTraditional.set(simplified, traditional);
  }
}
for (const [simplified, traditional] of Object.entries(PREFERRED_TRADITIONAL_CHARACTERS))
  simplifiedToTraditional.set(simplified, traditional);
/** `sc` and `tc` have the same length: `tc[i]` is the traditional form of `sc[i]`. */
globalThis.sc = [...simplifiedToTraditional.keys()].join('');
globalThis.tc = [...simplifiedToTraditional.values()].join('');

export function toTraditionalChinese(text: string): string {
  let converted = '';
  for (const character of text) converted += simplifiedToTraditional.get(character) ?? character;
  return converted;
}
