import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { formatStr } from '#game/language/formatStr';

/** Who fights where the level names nobody. */
export const HERO = 30300;
const HERO_PREFAB = 'entity/fight/ModeChains/role';
/** Levels of a higher type are challenges. */
const LAST_DIFFICULTY = 5;

export const isChallenge = ({ type }: Readonly<BagModeLvRow>): boolean => type > LAST_DIFFICULTY;

/** How the player knows the level. */
export const titleOf = (level: Readonly<BagModeLvRow>): string =>
  isChallenge(level) ? level.name : formatStr('当前第%d关', level.lvid % 1000);

/** Paths of what the field is never seen without: ground, hero, dragon. */
export function firstSights({ sceneMap, pathId }: Readonly<BagModeLvRow>): string[] {
  const path = Cfg.dragonPath.get(pathId);
  const hero = Cfg.RoleUnlock.get(path?.roleId ?? HERO);
  const head = Cfg.bagMonsterLv.find({ lv: path?.dragonLvId, round: 1 });
  const dragon = Cfg.Monster.get(head?.monId[0] ?? 0);
  return [sceneMap, HERO_PREFAB, hero?.spine, dragon?.spine].filter((sight) => !!sight) as string[];
}
