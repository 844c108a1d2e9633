import { component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/waves/BronMonsterManger';
import type { KnifeWorld } from './KnifeWorld';
import { RoundStatus } from './RoundStatus';

const { MyRound, EnemyRound, BulletAnim } = RoundStatus;
/** Seconds from the start of the fight until the camera shows the opponent. */
const OPPONENT_INTRO_DELAY_SECONDS = 0.4;
/** Seconds between the start of the fight and the player's first turn. */
const FIRST_TURN_DELAY_SECONDS = 2.4;
/** Seconds from the start of the opponent's turn until he starts to aim. */
const OPPONENT_AIM_DELAY_SECONDS = 1;
/** Maximum seconds that a turn waits for its knife, so that a knife that failed to load can't block the duel. */
const MAX_KNIFE_FLIGHT_SECONDS = 8;

/** Decides whose turn it is in the duel. */
@component('MTKSpawningMgr')
export class SpawningMgr extends BronMonsterManger {
  override MonsterType = { 1: 'ModeTKnife/monster' };
  cutStaus = RoundStatus.NONE;
  /** Whose turn it was when the flying knife was thrown: `MyRound` or `EnemyRound`. */
  cutRoundType = MyRound;
  /** Seconds since a fighter threw his knife in this turn. */
  private secondsSinceThrow = 0;

  override get game(): KnifeWorld {
    return Game.mgr as KnifeWorld;
  }

  /** Shows the opponent before the player's first turn. */
  override init(): void {
    this.cutStaus = RoundStatus.NONE;
    Game.timerOnce(() => this.game.panToFighters(this.game.monster!), OPPONENT_INTRO_DELAY_SECONDS);
    Game.timerOnce(() => this.changeGameStatus(MyRound), FIRST_TURN_DELAY_SECONDS);
  }

  override onUpdate(dt: number): void {
    if (this.cutStaus !== BulletAnim) return;
    this.secondsSinceThrow += dt;
    if (this.game.hasThrowEnded || this.secondsSinceThrow > MAX_KNIFE_FLIGHT_SECONDS)
      this.changeGameStatus(this.cutRoundType === MyRound ? EnemyRound : MyRound);
  }

  startKnifeFlight(): void {
    this.secondsSinceThrow = 0;
    this.changeGameStatus(BulletAnim);
  }

  changeGameStatus(status: RoundStatus): void {
    const { game } = this;
    if (game.isOver) return;
    this.cutStaus = status;
    if (status === MyRound || status === EnemyRound) {
      this.cutRoundType = status;
      game.panToFighters(status === MyRound ? game.mainRole! : game.monster!);
      void AlertManager.showNormalTips(status === MyRound ? '我方回合' : '敌方回合');
    }
    if (status === MyRound) game.mainRole!.showLastAim();
    if (status === EnemyRound) Game.timerOnce(() => game.monster!.aiFire(), OPPONENT_AIM_DELAY_SECONDS);
    Notifier.send(ListenID.Fight_GameRoundType, status);
  }
}
