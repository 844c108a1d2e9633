import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import {
  equipmentCards,
  getAttributeOfCardUnlockedAtLevel,
  getCardIconPath,
} from '../../../tables/facts/cards';
import { equipment } from '../../../tables/facts/equipment';
import { createPicture, fillPath, place, withPenWidth } from '../../style/draw';
import { INK_COLOR } from '../../style/palette';
import { ellipse } from '../../style/path';
import { attributeBadges, drawSymbolBadge } from '../../style/symbols';
import { drawWeaponIcon } from '../../style/weapons';

const ICON_SIZE = 96;

/**
 * Icons of the cards that strengthen one weapon. Each displays the weapon, with a symbol of the improved attribute in
 * the corner.
 */
const picturesByPath: Record<string, string> = {};
for (const { id } of equipment) {
  equipmentCards.forEach((_, level) => {
    const attribute = getAttributeOfCardUnlockedAtLevel(id, level);
    const [symbol, hue] = attributeBadges[Attribute[attribute] as keyof typeof attributeBadges];
    picturesByPath[getCardIconPath(id, attribute)] = createPicture(
      ICON_SIZE,
      ICON_SIZE,
      place(43, 43, 0.86, () => drawWeaponIcon(id)) +
        fillPath(ellipse(69, 69, 26), INK_COLOR) +
        withPenWidth(2, () => place(69, 69, 0.56, () => drawSymbolBadge(symbol, hue))),
    );
  });
}
export default picturesByPath;
