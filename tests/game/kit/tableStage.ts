import type { Stage, StageOptions } from '#engine/headless/stage';
import '#game/component/language/initlang';
import { LanguageFun } from '#game/component/language/LanguageFun';
import { Cfg } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/manager/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { installTables } from '../../../tools/tables/packTables';
import { viewStage } from '../runtime/viewStage';

/** The built game with its tables, clocks and layers, but only with the classes that a test imports. */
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
