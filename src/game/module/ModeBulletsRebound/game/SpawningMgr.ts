import { component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/waves/BronMonsterManger';
import type { ReboundWorld } from './ReboundWorld';
import { RoundStatus } from './RoundStatus';

const { MyRound, EnemyRound, BulletAnim, Determine, NONE } = RoundStatus;
/** Seconds between the end of the last bullet's flight and the next turn. */
const PAUSE_BETWEEN_TURNS_SECONDS = 1;
/** Maximum seconds that a turn waits for its bullets, so that a bullet that failed to load can't block the duel. */
const MAX_BULLET_FLIGHT_SECONDS = 10;

/** Decides whose turn it is in the duel. */
@component('MBRSpawningMgr')
export class SpawningMgr extends BronMonsterManger {
  override MonsterType = { 1: 'ModeBulletsRebound/monster' };
  cutStaus = NONE;
  /** Whose turn it was when the flying bullets were fired: `MyRound` or `EnemyRound`. */
  cutRoundType = MyRound;
  /** Seconds since a gunman fired in this turn. */
  private secondsSinceLastShot = 0;

  override get game(): ReboundWorld {
    return Game.mgr as ReboundWorld;
  }

  override init(): void {
    this.cutStaus = NONE;
  }

  override onUpdate(dt: number): void {
    if (this.cutStaus === NONE) this.changeGameStatus(MyRound);
    if (this.cutStaus !== BulletAnim) return;
    this.secondsSinceLastShot += dt;
    if (this.game.haveBulletsStopped || this.secondsSinceLastShot > MAX_BULLET_FLIGHT_SECONDS)
      this.changeGameStatus(Determine);
  }

  changeGameStatus(status: RoundStatus): void {
    const { mainRole, monster } = this.game;
    if (this.game.isOver) return;
    if (status === MyRound && mainRole!.knifeController.bulletNum <= 0) {
      this.game.lose('子弹用完了');
      return;
    }
    if (status === EnemyRound && !monster!.firstSkill) {
      this.changeGameStatus(MyRound);
      return;
    }
    this.cutStaus = status;
    this.secondsSinceLastShot = 0;
    if (status === MyRound || status === EnemyRound) {
      this.cutRoundType = status;
      AlertManager.showNormalTips(status === MyRound ? '我方回合' : '敌方回合');
    }
    if (status === EnemyRound) monster!.aiFire();
    if (status === Determine) {
      const next = this.cutRoundType === MyRound ? EnemyRound : MyRound;
      Game.timerOnce(() => this.changeGameStatus(next), PAUSE_BETWEEN_TURNS_SECONDS);
    }
    Notifier.send(ListenID.Fight_GameRoundType, status);
  }
}
