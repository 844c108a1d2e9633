import { Component, component } from '#engine';
import { Stage, type StageOptions } from '#engine/headless/stage';
import '#game/component/language/initlang';
import { LanguageFun } from '#game/component/language/LanguageFun';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { UILauncher } from '#game/launch/UILauncher';
import '#game/launch/features';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/manager/StorageID';
import { Time } from '#game/manager/Time';
import { UIManager } from '#game/manager/UIManager';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { installTables } from '../../../tools/tables/packTables';

/** What the launcher does each frame. */
@component('Clock', { order: -1 })
class Clock extends Component {
  override update(dt: number): void {
    Time.update(dt);
    UIManager.update(dt);
  }
}

/** The built game with its tables, clocks and layers, without start-up and login. */
export async function gameStage(language = 'zh', options: StageOptions = {}): Promise<Stage> {
  const stage = Stage.create({ resources: 'built', ...options });
  await installTables();
  globalThis.mokw = Cfg.language.getAll() as typeof globalThis.mokw;
  initlang('mokw');
  LanguageFun.init(language);
  UILauncher();
  Manager.vo.isGetData = true;
  Manager.vo.knapsackVo = new KnapsackVo.Mgr(false, StorageID.VIruRiza);
  UIManager.layerRoots(MVC.eUILayer.Scene).addComponent(Clock);
  return stage;
}
