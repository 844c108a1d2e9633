import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { MAX_HERO_LEVEL, type RoleLvRow } from '#game/config/RoleLvCfg';
import { heroes } from './facts/heroes';

const heroLevels = Array.from({ length: MAX_HERO_LEVEL }, (_, i) => i + 1);

/**
 * Returns the number of talents that a hero has at a level. Heroes get one talent each at levels 1, 5, 10, 15 and 20.
 */
const getHeroTalentCount = (level: number): number => 1 + Math.floor(level / 5);

/** Increase of a hero's hit points and damage per level. */
const STAT_BONUS_PERCENT_PER_LEVEL = 2;

const rows: RoleLvRow[] = heroes.flatMap(
  ({ id, name, upgradeCostInCoins, upgradeCostInFragments, talentBuffIds }) =>
    heroLevels.map((lv) => {
      const bonusPercent = STAT_BONUS_PERCENT_PER_LEVEL * lv;
      return {
        id: 100 * id + lv,
        roleId: id,
        lv,
        type: 100,
        name,
        hprate: bonusPercent / 100,
        atkRate: bonusPercent / 100,
        armorRate: 0,
        healrate: 0,
        upgradeCost: upgradeCostInCoins * lv,
        upgradeNeedle: upgradeCostInFragments * lv,
        buff: talentBuffIds.slice(0, getHeroTalentCount(lv)),
        baseAtr: [
          [Attribute.hp, bonusPercent],
          [Attribute.roleatk, bonusPercent],
        ],
      };
    }),
);
export default rows;
