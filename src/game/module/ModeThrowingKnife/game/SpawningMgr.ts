import { component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/Monster/BronMonsterManger';
import type { KnifeWorld } from './KnifeWorld';
import { RoundStatus } from './RoundStatus';

const { MyRound, EnemyRound, BulletAnim } = RoundStatus;
/** Seconds until the opponent is shown, and seconds until the player's first turn. */
const INTRO_SECONDS = [0.4, 2.4];
/** Seconds until the opponent starts to aim. */
const AIM_DELAY_SECONDS = 1;
/** Seconds after which a turn ends in any case, so that a knife that failed to load can't block the duel. */
const MAX_FLIGHT_SECONDS = 8;

/** Decides whose turn it is. */
@component('MTKSpawningMgr')
export class SpawningMgr extends BronMonsterManger {
  override MonsterType = { 1: 'ModeTKnife/monster' };
  cutStaus = RoundStatus.NONE;
  /** The turn in which the flying knife was thrown: `MyRound` or `EnemyRound`. */
  cutRoundType = MyRound;
  /** Seconds since the throw of this turn. */
  private flightSeconds = 0;

  override get game(): KnifeWorld {
    return Game.mgr as KnifeWorld;
  }

  /** Shows the opponent and his position before the first turn. */
  override init(): void {
    this.cutStaus = RoundStatus.NONE;
    Game.timerOnce(() => this.game.showFighters(this.game.monster!), INTRO_SECONDS[0]);
    Game.timerOnce(() => this.changeGameStatus(MyRound), INTRO_SECONDS[1]);
  }

  override onUpdate(dt: number): void {
    if (this.cutStaus !== BulletAnim) return;
    this.flightSeconds += dt;
    if (this.game.isFlightOver || this.flightSeconds > MAX_FLIGHT_SECONDS)
      this.changeGameStatus(this.cutRoundType === MyRound ? EnemyRound : MyRound);
  }

  startFlight(): void {
    this.flightSeconds = 0;
    this.changeGameStatus(BulletAnim);
  }

  changeGameStatus(status: RoundStatus): void {
    const { game } = this;
    if (game.isOver) return;
    this.cutStaus = status;
    if (status === MyRound || status === EnemyRound) {
      this.cutRoundType = status;
      game.showFighters(status === MyRound ? game.mainRole! : game.monster!);
      void AlertManager.showNormalTips(status === MyRound ? '我方回合' : '敌方回合');
    }
    if (status === MyRound) game.mainRole!.showLastAim();
    if (status === EnemyRound) Game.timerOnce(() => game.monster!.aiFire(), AIM_DELAY_SECONDS);
    Notifier.send(ListenID.Fight_GameRoundType, status);
  }
}
