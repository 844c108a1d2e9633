import { director, type Node } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { PoolManager } from '#game/framework/pool/PoolManager';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { RBadgeModel } from '#game/module/badge/RBadgeModel';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { Hurt } from '#game/module/fight/util/Hurt';
import { GoodsUIItem } from '#game/module/item/GoodsUIItem';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { NodePool } from '#game/module/pool/NodePool';
import { SettingModel } from '#game/module/setting/SettingModel';
import { TaskModel } from '#game/module/task/TaskModel';
import { FColliderManager } from '#game/util/collider-system/FColliderManager';
import { Intersection } from '#game/util/collider-system/Intersection';
import { GameUtil } from '#game/util/GameUtil';

/**
 * Makes the main parts of the game available as `W` in the browser's console, for example `W.vo.userVo` or
 * `W.Cfg.Buff.get(1)`.
 */
export class TestModel extends MVC.BaseModel {
  static readonly instance = new TestModel();

  readonly Notifier = Notifier;
  readonly GameUtil = GameUtil;
  readonly CompManager = CompManager;
  readonly NodePool = NodePool;
  readonly PoolManager = PoolManager;
  readonly UIManager = UIManager;
  readonly AlertManager = AlertManager;
  readonly Cfg = Cfg;
  readonly Time = Time;
  readonly Manager = Manager;
  readonly Hurt = Hurt;
  readonly Intersection = Intersection;
  readonly vo = Manager.vo;
  readonly SwitchVo = Manager.vo.switchVo;
  readonly Audio = Manager.audio;
  readonly Storage = Manager.storage;
  readonly MBack = ModeBackpackHeroModel.instance;
  readonly ModeBackpackHeroModel = ModeBackpackHeroModel.instance;
  readonly SettingModel = SettingModel.instance;
  readonly TaskModel = TaskModel.instance;
  readonly RBadgeModel = RBadgeModel.instance;
  readonly FColliderManager = FColliderManager.instance;
  readonly GoodsUI = GoodsUIItem.List;

  constructor() {
    super();
    Object.assign(globalThis, { W: this });
  }

  get Game(): Game.World | null {
    return Game.mgr;
  }

  get role(): unknown {
    return Game.mgr?.mainRole;
  }

  get entityNode(): Node | undefined {
    return Game.mgr?._entityNode;
  }

  get Boss(): unknown {
    return Notifier.call(CallID.Fight_GetBoss);
  }

  get Scenc(): Node {
    return director.scene;
  }
}
