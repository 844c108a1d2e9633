import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { boostIcon, unlockedEffect, unlocks } from '../../../tables/facts/cards';
import { equipment } from '../../../tables/facts/equipment';
import { fill, picture, place, withPen } from '../../style/draw';
import { INK } from '../../style/palette';
import { ellipse } from '../../style/path';
import { badge, effectSigns } from '../../style/signs';
import { weaponIcon } from '../../style/weapons';

const SIZE = 96;

/** Cards that strengthen one weapon: the weapon, and what becomes of it in the corner. */
const pictures: Record<string, string> = {};
for (const { id } of equipment) {
  unlocks.forEach((_, level) => {
    const attribute = unlockedEffect(id, level);
    const [sign, hue] = effectSigns[Attribute[attribute] as keyof typeof effectSigns];
    pictures[boostIcon(id, attribute)] = picture(
      SIZE,
      SIZE,
      place(43, 43, 0.86, () => weaponIcon(id)) +
        fill(ellipse(69, 69, 26), INK) +
        withPen(2, () => place(69, 69, 0.56, () => badge(sign, hue))),
    );
  });
}
export default pictures;
