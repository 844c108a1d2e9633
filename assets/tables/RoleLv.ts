import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import type { RoleLvRow } from '#game/config/RoleLvCfg';
import { HERO_LEVELS, heroes } from './facts/heroes';

const levels = Array.from({ length: HERO_LEVELS }, (_, i) => i + 1);

/** Talents come with levels 1, 5, 10, 15 and 20. */
const talentsAt = (level: number): number => 1 + Math.floor(level / 5);

/** Two percent a level beyond the first. */
const share = (level: number): number => (2 * (level - 1)) / 100;

const rows: RoleLvRow[] = heroes.flatMap(({ id, name, coins, needle, talents }) =>
  levels.map((lv) => ({
    id: 100 * id + lv,
    roleId: id,
    lv,
    type: 100,
    name,
    hprate: share(lv),
    atkRate: share(lv),
    armorRate: 0,
    healrate: 0,
    upgradeCost: coins * lv,
    upgradeNeedle: needle * lv,
    buff: talents.slice(0, talentsAt(lv)),
    baseAtr: [
      [Attribute.hp, 2 * lv],
      [Attribute.roleatk, 2 * lv],
    ],
  })),
);
export default rows;
