import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { MAX_HERO_LEVEL, type RoleLvRow } from '#game/config/RoleLvCfg';
import { heroes } from './facts/heroes';

const heroLevels = Array.from({ length: MAX_HERO_LEVEL }, (_, i) => i + 1);

/**
 * Returns the number of talents that a hero has at a level. Heroes get one talent each at levels 1, 5, 10, 15 and 20.
 */
const getHeroTalentCount = (level: number): number => 1 + Math.floor(level / 5);

/** Returns the total stat bonus of a hero at a level, as a fraction. Each level above the first adds 2%. */
const getHeroStatBonus = (level: number): number => (2 * (level - 1)) / 100;

const rows: RoleLvRow[] = heroes.flatMap(
  ({ id, name, upgradeCostInCoins, upgradeCostInFragments, talentBuffIds }) =>
    heroLevels.map((lv) => ({
      id: 100 * id + lv,
      roleId: id,
      lv,
      type: 100,
      name,
      hprate: getHeroStatBonus(lv),
      atkRate: getHeroStatBonus(lv),
      armorRate: 0,
      healrate: 0,
      upgradeCost: upgradeCostInCoins * lv,
      upgradeNeedle: upgradeCostInFragments * lv,
      buff: talentBuffIds.slice(0, getHeroTalentCount(lv)),
      baseAtr: [
        [Attribute.hp, 2 * lv],
        [Attribute.roleatk, 2 * lv],
      ],
    })),
);
export default rows;
