import { Cfg } from '#game/config/Cfg';
import { formatStr } from '#game/language/formatStr';
import type { LoadingScreen } from '#game/module/fight/ModeController';
import { PassType } from '../PassType';
import { type RunParam, readStoredRun } from './startRun';

const FIELD_PREFAB = 'entity/fight/ModeBackpackHero/map';

/** Returns the skeletons of all monsters in the waves of a level. */
function getMonsterSkeletons(lv: number): string[] {
  const monsterIds = new Set(Cfg.bagMonsterLv.filter({ lv }).flatMap(({ monId }) => monId));
  return [...monsterIds].flatMap((id) => Cfg.Monster.tryGet(id)[1]?.spine ?? []);
}

/**
 * Returns what the loading screen of a run shows and waits for. If there is a stored run, that one will continue
 * instead of the requested one.
 */
export function createRunLoadingScreen(requestedParam: RunParam): LoadingScreen {
  const { Lv = 1, PassType: passType = PassType.Default } = readStoredRun()?.passParam ?? requestedParam;
  const { sceneMap = [], lvMould = [Lv] } = Cfg.BagModeLv.tryGet(Lv)[1] ?? {};
  const title = Cfg.activity.tryGet(passType)[1]?.packTitle ?? formatStr('当前第%d关', Lv);
  return { title, assets: [FIELD_PREFAB, ...lvMould.flatMap(getMonsterSkeletons)].concat(sceneMap) };
}
