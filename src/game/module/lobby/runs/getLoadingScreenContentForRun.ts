import { Cfg } from '#game/config/Cfg';
import { formatStr } from '#game/language/formatStr';
import type { LoadingScreenContent } from '#game/module/fight/ModeController';
import { PassType } from '../PassType';
import { type RunParam, readSavedRun } from './startRun';

const MAP_PREFAB_PATH = 'entity/fight/ModeBackpackHero/map';

/** Returns the paths of all monster skeletons that appear in a level. */
function getMonsterSkeletonPaths(lv: number): string[] {
  const monsterIds = new Set(Cfg.bagMonsterLv.filter({ lv }).flatMap(({ monId }) => monId));
  return [...monsterIds].flatMap((id) => Cfg.Monster.tryGet(id)[1]?.spine ?? []);
}

/**
 * Returns the title of a run's loading screen, and the assets that it waits for. If there is a stored run, it is
 * continued instead of the requested run, so this function returns the title and assets of the stored run.
 */
export function getLoadingScreenContentForRun(requestedParam: RunParam): LoadingScreenContent {
  const { Lv = 1, PassType: passType = PassType.Default } = readSavedRun()?.passParam ?? requestedParam;
  const { sceneMap = [], lvMould = [Lv] } = Cfg.BagModeLv.tryGet(Lv)[1] ?? {};
  const title = Cfg.activity.tryGet(passType)[1]?.packTitle ?? formatStr('当前第%d关', Lv);
  return {
    title,
    assetPaths: [MAP_PREFAB_PATH, ...lvMould.flatMap(getMonsterSkeletonPaths)].concat(sceneMap),
  };
}
