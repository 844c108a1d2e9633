import type { Stage, StageOptions } from '#engine/headless/stage';
import '#game/language/initlang';
import { Cfg } from '#game/config/Cfg';
import { LanguageFun } from '#game/language/LanguageFun';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { installTables } from '../../../tools/tables/packTables';
import { viewStage } from '../runtime/viewStage';

/**
 * Creates a `HeadlessGame` with the built assets, the tables and the UI layers. Only the classes that a test imports
 * are available.
 */
export async function tableStage(language = 'zh', options: StageOptions = {}): Promise<Stage> {
  const stage = viewStage('built', options);
  await installTables();
  globalThis.mokw = Cfg.language.getAll() as typeof globalThis.mokw;
  initlang('mokw');
  await LanguageFun.init(language);
  Manager.vo.isGetData = true;
  Manager.vo.knapsackVo = new KnapsackVo.Mgr(false, StorageID.VIruRiza);
  return stage;
}
