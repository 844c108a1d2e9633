import type { ActivityRow } from '#game/config/activityCfg';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { RoleId } from '#game/config/ids';
import { formatStr } from '#game/language/formatStr';

/** Path of the view where the player chooses a hero or a weapon at the start of some levels. */
export const HERO_OR_WEAPON_CHOICE_VIEW_PATH = 'ui/ModeChains/M33_RoleSelect';

const FIGHT_PREFAB_PATHS = ['entity/fight/ModeChains/role', 'ui/ModeChains/M33_FightUIView'];
/** Level types above this number are challenges. */
const LAST_REGULAR_LEVEL_TYPE = 5;
/** Type of the challenge against the lava serpent. */
export const LAVA_SERPENT_LEVEL_TYPE = 12;

export const isChallenge = ({ type }: Readonly<BagModeLvRow>): boolean => type > LAST_REGULAR_LEVEL_TYPE;

/** Returns the challenge that the level belongs to. */
export const findChallenge = ({ lvid }: Readonly<BagModeLvRow>): Readonly<ActivityRow> | undefined =>
  Cfg.activity.findBy(({ lvId }) => lvId.includes(lvid));

/** Returns the level title that the player sees. */
export const getLevelTitle = (level: Readonly<BagModeLvRow>): string =>
  isChallenge(level) ? level.name : formatStr('当前第%d关', level.lvid % 1000);

/**
 * Returns the paths of the assets that must be loaded before the field becomes visible, such as the ground, the hero,
 * and the dragon's head and segments.
 */
export function getBattlefieldAssetPaths({ sceneMap, pathId }: Readonly<BagModeLvRow>): string[] {
  const path = Cfg.dragonPath.get(pathId);
  const hero = Cfg.RoleUnlock.get(path?.roleId ?? RoleId.ChapterHero);
  const [head, section] = Cfg.bagMonsterLv
    .filter({ lv: path?.dragonLvId, round: 1 })
    .map(({ monId }) => Cfg.Monster.get(monId[0]));
  return [...FIGHT_PREFAB_PATHS, sceneMap, hero?.spine, head?.spine, section?.img].filter(
    (path) => !!path,
  ) as string[];
}
