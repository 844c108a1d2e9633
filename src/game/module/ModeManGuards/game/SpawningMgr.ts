import { component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/Monster/BronMonsterManger';
import { endFight } from '#game/module/fight/util/endFight';
import type { GuardsWorld } from './GuardsWorld';
import { RoundStatus } from './RoundStatus';

/** Seconds from the last shot's end to the verdict: whoever was hit has fallen by then. */
const VERDICT_DELAY = 1;
/** A shot that never came can't hold the level for ever. */
const LONGEST = 8;

/** Leads the level from the first touch to its verdict. */
@component('MMGSpawningMgr')
export class SpawningMgr extends BronMonsterManger {
  override MonsterType = { 1: 'ModeManGuards/monster' };
  cutStaus = RoundStatus.NONE;
  /** Seconds since the release. */
  private flight = 0;

  override get game(): GuardsWorld {
    return Game.mgr as GuardsWorld;
  }

  override init(): void {
    this.changeGameStatus(RoundStatus.NONE);
  }

  override onUpdate(dt: number): void {
    if (this.cutStaus !== RoundStatus.BulletAnim) return;
    this.flight += dt;
    if (this.game.areShotsGone || this.flight > LONGEST) this.changeGameStatus(RoundStatus.Determine);
  }

  changeGameStatus(status: RoundStatus): void {
    this.cutStaus = status;
    this.flight = 0;
    if (status === RoundStatus.Determine) Game.timerOnce(() => this.judge(), VERDICT_DELAY);
    Notifier.send(ListenID.Fight_GameRoundType, status);
  }

  private judge(): void {
    const { mainRole, monsterList } = this.game;
    if (mainRole!.isDead) this.game.lose('你中弹了');
    else if (monsterList.every(({ isDead }) => isDead)) endFight(true);
    else this.game.lose('还有敌人没被击中');
  }
}
