import { component, log, Node, type Point } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MonsterType } from '#game/config/MonsterCfg';
import type { Route } from '#game/module/fight/entity/dragon/routes';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import type { MonsterSpec, WaveEntry } from '#game/module/fight/waves/WaveEntry';
import { LaneSpawner } from '#game/module/miniGames/LaneSpawner';
import { NodePool } from '#game/module/pool/NodePool';
import type { NodePoolItem } from '#game/module/pool/NodePoolItem';
import { TideDefendDragonType } from '../TideDefendModel';
import { DRAGON_PATHS } from './dragonPaths';
import { MonstarTideDragon } from './MonstarTideDragon';
import type { TideDefendWorld } from './TideDefendWorld';

const WALKING_ENEMY_PREFAB_PATH = 'MonsterTideDefend';
/** Prefabs of the gates with one side and with two sides. The index is the number of sides. */
const GATE_PREFAB_PATHS_BY_SIDE_COUNT = [
  '',
  'ModeTideDefend/MonstarRailingSingle',
  'ModeTideDefend/MonstarRailing',
];

/** Sends walking enemies, barrels, gates and dragons down the field. */
@component('MTideDefendSpawningMgr')
export class SpawningMgr extends LaneSpawner {
  override MonsterType = {
    1: WALKING_ENEMY_PREFAB_PATH,
    2: WALKING_ENEMY_PREFAB_PATH,
    3: WALKING_ENEMY_PREFAB_PATH,
    4: WALKING_ENEMY_PREFAB_PATH,
  };
  private dragonIndex = 0;

  override get game(): TideDefendWorld {
    return Game.mgr as TideDefendWorld;
  }

  override getMonsterSetType({ dropExpRatio, buffList }: MonsterSpec): NodePoolItem | null {
    const gate = dropExpRatio ? '' : GATE_PREFAB_PATHS_BY_SIDE_COUNT[buffList?.length ?? 0];
    return gate ? NodePool.spawn(`entity/fight/${gate}`) : null;
  }

  bDrongin({ monId }: WaveEntry): boolean {
    return Cfg.Monster.get(monId[0])?.type === MonsterType.TideDragon;
  }

  override addMonsterById(entry: WaveEntry, position?: Point): void {
    if (this.bDrongin(entry)) this.addDragon(entry);
    else super.addMonsterById(entry, position);
  }

  addDragon(entry: WaveEntry): void {
    this._batchSumCount--;
    const path = DRAGON_PATHS[entry.monId[0] ?? TideDefendDragonType.LEFT];
    if (!path) {
      log.error('路径为空', entry.name);
      return;
    }
    this.addDragonByindex([path], entry);
  }

  addDragonByindex(paths: Route[], entry: WaveEntry): void {
    void this.createDragon(paths, this.dragonIndex, entry);
    this.dragonIndex++;
  }

  async createDragon(paths: Route[], index: number, entry: WaveEntry): Promise<MonstarTideDragon> {
    const { game } = this;
    const container = game.gameNode.getORaddChildByName(`Chains_${index}`);
    const dragon = container.addChild(new Node('Chains')).addComponent(MonstarTideDragon);
    dragon.baglvCfg = entry;
    dragon.init();
    dragon.setInfo(index, paths);
    CompManager.Instance.registerComp(dragon);
    game.chainsList.push(dragon);
    return dragon;
  }

  /** Whether no enemies are left. Dragons count even if their segments haven't appeared yet. */
  protected override get hasNoEnemiesLeft(): boolean {
    return super.hasNoEnemiesLeft && this.game.chainsList.length === 0;
  }
}
