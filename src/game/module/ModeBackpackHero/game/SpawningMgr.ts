import { component } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/Monster/BronMonsterManger';
import { RoundStatus } from './kinds';
import type { PackWorld } from './PackWorld';

/** The course of a run: waves, and the pack between them. */
@component('MBPackSpawningMgr')
export class SpawningMgr extends BronMonsterManger {
  /** The run's own copy of the waves. */
  MonsterLv: BagMonsterLvRow[] = [];
  cutStatus = RoundStatus.NONE;
  lastStatus = RoundStatus.NONE;

  override get game(): PackWorld {
    return Game.mgr as PackWorld;
  }

  /** How many waves the run has. */
  get allBatch(): number {
    return this.MonsterLv.at(-1)?.round ?? 0;
  }

  changeGameStatus(status: RoundStatus): void {
    this.lastStatus = this.cutStatus;
    this.cutStatus = status;
    Notifier.send(ListenID.Fight_RoundState);
  }
}
