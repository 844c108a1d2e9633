import { component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/Monster/BronMonsterManger';
import type { KnifeWorld } from './KnifeWorld';
import { RoundStatus } from './RoundStatus';

const { MyRound, EnemyRound, BulletAnim } = RoundStatus;
/** Seconds until the opponent is shown, and until the player's first turn. */
const INTRO = [0.4, 2.4];
/** Until the opponent begins to aim. */
const BREATH = 1;
/** A knife that never came can't hold the duel for ever. */
const LONGEST = 8;

/** Gives the two their turns. */
@component('MTKSpawningMgr')
export class SpawningMgr extends BronMonsterManger {
  override MonsterType = { 1: 'ModeTKnife/monster' };
  cutStaus = RoundStatus.NONE;
  /** Whose knife is under way. */
  cutRoundType = MyRound;
  /** Seconds of this flight. */
  private flight = 0;

  override get game(): KnifeWorld {
    return Game.mgr as KnifeWorld;
  }

  /** The player sees whom he meets, and where. */
  override init(): void {
    this.cutStaus = RoundStatus.NONE;
    Game.timerOnce(() => this.game.lookAt(this.game.monster!), INTRO[0]);
    Game.timerOnce(() => this.changeGameStatus(MyRound), INTRO[1]);
  }

  override onUpdate(dt: number): void {
    if (this.cutStaus !== BulletAnim) return;
    this.flight += dt;
    if (this.game.isFlightOver || this.flight > LONGEST)
      this.changeGameStatus(this.cutRoundType === MyRound ? EnemyRound : MyRound);
  }

  beginFlight(): void {
    this.flight = 0;
    this.changeGameStatus(BulletAnim);
  }

  changeGameStatus(status: RoundStatus): void {
    const { game } = this;
    if (game.isOver) return;
    this.cutStaus = status;
    if (status === MyRound || status === EnemyRound) {
      this.cutRoundType = status;
      game.lookAt(status === MyRound ? game.mainRole! : game.monster!);
      void AlertManager.showNormalTips(status === MyRound ? '我方回合' : '敌方回合');
    }
    if (status === MyRound) game.mainRole!.recallAim();
    if (status === EnemyRound) Game.timerOnce(() => game.monster!.aiFire(), BREATH);
    Notifier.send(ListenID.Fight_GameRoundType, status);
  }
}
