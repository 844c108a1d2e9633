import pairs from 'opencc-js/dict/STCharacters';

/** Where several traditional forms exist, the one that our texts use. */
const CHOSEN: Record<string, string> = {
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

const characterTable = new Map<string, string>();

const FIRST = 0x4e07;
const LAST = 0x9f9f;
const inBlock = (character: string): boolean => {
  const code = character.charCodeAt(0);
  return character.length === 1 && code >= FIRST && code <= LAST;
};

for (const entry of pairs.split('|')) {
  const [simplified, traditional] = entry.split(' ');
  if (
    simplified &&
    traditional &&
    inBlock(simplified) &&
    inBlock(traditional) &&
    simplified !== traditional
  ) {
    characterTable.set(simplified, traditional);
  }
}
for (const [simplified, traditional] of Object.entries(CHOSEN)) characterTable.set(simplified, traditional);
/** One character for one: `sc[i]` is written `tc[i]`. */
globalThis.sc = [...characterTable.keys()].join('');
globalThis.tc = [...characterTable.values()].join('');

export function toTraditional(text: string): string {
  let converted = '';
  for (const character of text) converted += characterTable.get(character) ?? character;
  return converted;
}
