import { component, log, Node, type Point } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MonsterKind } from '#game/config/MonsterCfg';
import type { Route } from '#game/module/fight/entity/dragon/routes';
import { Game } from '#game/module/fight/Game';
import type { MonsterOrder, WaveEntry } from '#game/module/fight/Monster/WaveEntry';
import { CompManager } from '#game/module/fight/util/CompManager';
import { NodePool } from '#game/module/pool/NodePool';
import type { NodePoolItem } from '#game/module/pool/NodePoolItem';
import { LaneSpawner } from '#game/module/smallModes/LaneSpawner';
import { DRAGON_WAYS, TideDefendDragonType } from './dragonWays';
import { MonstarTideDragon } from './MonstarTideDragon';
import type { TideWorld } from './TideWorld';

const WALKER = 'MonsterTideDefend';
/** By the sides that a gate has. */
const GATES = ['', 'ModeTideDefend/MonstarRailingSingle', 'ModeTideDefend/MonstarRailing'];

/** Sends walkers, barrels, gates and dragons down the field. */
@component('MTideDefendSpawningMgr')
export class SpawningMgr extends LaneSpawner {
  override MonsterType = { 1: WALKER, 2: WALKER, 3: WALKER, 4: WALKER };
  private dragonIndex = 0;

  override get game(): TideWorld {
    return Game.mgr as TideWorld;
  }

  override getMonsterSetType({ dropExpRatio, buffList }: MonsterOrder): NodePoolItem | null {
    const gate = dropExpRatio ? '' : GATES[buffList?.length ?? 0];
    return gate ? NodePool.spawn(`entity/fight/${gate}`) : null;
  }

  bDrongin({ monId }: WaveEntry): boolean {
    return Cfg.Monster.get(monId[0])?.type === MonsterKind.TideDragon;
  }

  override addMonsterById(entry: WaveEntry, place?: Point): void {
    if (this.bDrongin(entry)) this.addDragon(entry);
    else super.addMonsterById(entry, place);
  }

  addDragon(entry: WaveEntry): void {
    this._batchSumCount--;
    const way = DRAGON_WAYS[entry.monId[0] ?? TideDefendDragonType.DRAGON1];
    if (!way) {
      log.error('路径为空', entry.name);
      return;
    }
    this.addDragonByindex([way], entry);
  }

  addDragonByindex(ways: Route[], entry: WaveEntry): void {
    void this.createDragon(ways, this.dragonIndex, entry);
    this.dragonIndex++;
  }

  async createDragon(ways: Route[], index: number, entry: WaveEntry): Promise<MonstarTideDragon> {
    const { game } = this;
    const holder = game.gameNode.getORaddChildByName(`Chains_${index}`);
    const dragon = holder.addChild(new Node('Chains')).addComponent(MonstarTideDragon);
    dragon.baglvCfg = entry;
    dragon.init();
    dragon.setInfo(index, ways);
    CompManager.Instance.registerComp(dragon);
    game.chainsList.push(dragon);
    return dragon;
  }

  /** A dragon whose sections are still coming counts, too. */
  protected override get isFieldEmpty(): boolean {
    return super.isFieldEmpty && this.game.chainsList.length === 0;
  }
}
