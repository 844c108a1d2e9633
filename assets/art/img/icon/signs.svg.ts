import { createPicture, place, withPenWidth } from '../../style/draw';
import { type Hue, hues } from '../../style/palette';
import { attributeBadges, drawSymbolBadge, type SymbolName, symbolPainters } from '../../style/symbols';

/** Symbols and colours of cards, talents, blessings and weather, by the id of their table row. */
const effects: Record<number, [SymbolName, Hue]> = {
  1: attributeBadges.skilldam,
  2: ['friends', hues.teal],
  4: attributeBadges.cd,
  5: attributeBadges.barrageNum,
  6: attributeBadges.combo,
  7: attributeBadges.skillCrit,
  8: attributeBadges.skillCritNum,
  9: attributeBadges.penNum,
  13: attributeBadges.hp,
  3000: ['bag', hues.green],
  3001: ['star', hues.blue],
  3002: ['cards', hues.teal],
  3003: ['merge', hues.purple],
  3004: ['heart', hues.pink],
  3020: ['bag', hues.purple],
  3021: ['sword', hues.teal],
  3022: ['merge', hues.orange],
  3023: ['shield', hues.orange],
  3024: ['sword', hues.red],
  3040: ['cards', hues.blue],
  3041: ['redraw', hues.green],
  3042: ['cards', hues.red],
  3043: ['dice', hues.purple],
  3044: ['haste', hues.blue],
  3060: ['bag', hues.teal],
  3061: ['bag', hues.orange],
  3063: ['merge', hues.green],
  3080: ['silver', hues.purple],
  3081: ['silver', hues.green],
  3082: ['silver', hues.orange],
  3100: ['shield', hues.red],
  3101: ['merge', hues.red],
  3102: ['friends', hues.orange],
  3103: ['target', hues.red],
  3104: ['burst', hues.purple],
  3105: ['bag', hues.red],
  3106: ['silver', hues.red],
  3107: ['snow', hues.red],
  3108: ['drop', hues.purple],
  3109: ['heal', hues.pink],
  3110: ['heal', hues.teal],
  3111: ['sword', hues.orange],
  3112: ['sword', hues.purple],
  3113: ['star', hues.red],
  3120: ['clock', hues.night],
  3121: ['sword', hues.night],
  4020: ['shrink', hues.night],
  4060: ['friends', hues.night],
  5000: ['merge', hues.blue],
  5120: ['coin', hues.purple],
  6000: ['target', hues.blue],
  6780: ['fan', hues.leaf],
  6800: ['aim', hues.grey],
  6820: ['star', hues.purple],
  9080: ['bullet', hues.blue],
  9120: ['bullet', hues.red],
  20003: ['demon', hues.night],
  30000: ['sun', hues.blue],
  30010: ['rain', hues.night],
  30020: ['thunder', hues.night],
  30030: ['wind', hues.teal],
  30040: ['snow', hues.blue],
  30050: ['moon', hues.night],
};

/** Symbols next to attribute values, by attribute id. */
const symbolNamesByAttributeId: Record<number, SymbolName> = {
  1: 'heart',
  3: 'sword',
  2000: 'target',
  2001: 'clock',
  2002: 'sword',
  2003: 'heart',
  2004: 'range',
  2005: 'heal',
  2006: 'shield',
  2007: 'silver',
  2008: 'heal',
};

const picturesByPath: Record<string, string> = {};
for (const [id, [sign, hue]] of Object.entries(effects)) {
  picturesByPath[`img/icon/b${id}`] = createPicture(
    90,
    90,
    place(45, 45, 1, () => drawSymbolBadge(sign, hue)),
  );
}
for (const [id, sign] of Object.entries(symbolNamesByAttributeId)) {
  picturesByPath[`img/icon/a${id}`] = createPicture(
    36,
    36,
    withPenWidth(3, () => place(18, 18, 0.68, symbolPainters[sign])),
  );
}
export default picturesByPath;
