import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { RoleId } from '#game/config/ids';
import { formatStr } from '#game/language/formatStr';

/** The view in which some levels let the player choose whom or what he begins with. */
export const START_PICK = 'ui/ModeChains/M33_RoleSelect';

const PREFABS = ['entity/fight/ModeChains/role', 'ui/ModeChains/M33_FightUIView'];
/** Levels of a higher type are challenges. */
const LAST_DIFFICULTY = 5;

export const isChallenge = ({ type }: Readonly<BagModeLvRow>): boolean => type > LAST_DIFFICULTY;

/** How the player knows the level. */
export const titleOf = (level: Readonly<BagModeLvRow>): string =>
  isChallenge(level) ? level.name : formatStr('当前第%d关', level.lvid % 1000);

/** Paths of what the field is never seen without: its ground, the hero, the dragon's head and sections. */
export function firstSights({ sceneMap, pathId }: Readonly<BagModeLvRow>): string[] {
  const path = Cfg.dragonPath.get(pathId);
  const hero = Cfg.RoleUnlock.get(path?.roleId ?? RoleId.ChapterHero);
  const [head, section] = Cfg.bagMonsterLv
    .filter({ lv: path?.dragonLvId, round: 1 })
    .map(({ monId }) => Cfg.Monster.get(monId[0]));
  return [...PREFABS, sceneMap, hero?.spine, head?.spine, section?.img].filter((path) => !!path) as string[];
}
