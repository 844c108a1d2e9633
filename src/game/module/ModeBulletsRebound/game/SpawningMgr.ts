import { component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/Monster/BronMonsterManger';
import type { ReboundWorld } from './ReboundWorld';
import { RoundStatus } from './RoundStatus';

const { MyRound, EnemyRound, BulletAnim, Determine, NONE } = RoundStatus;
/** Seconds between the last ball's end and the next turn. */
const PAUSE = 1;
/** A ball that never came can't hold the duel for ever. */
const LONGEST = 10;

/** Gives the two their turns. */
@component('MBRSpawningMgr')
export class SpawningMgr extends BronMonsterManger {
  override MonsterType = { 1: 'ModeBulletsRebound/monster' };
  cutStaus = NONE;
  /** Whose balls are under way. */
  cutRoundType = MyRound;
  /** Seconds of this flight. */
  private flight = 0;

  override get game(): ReboundWorld {
    return Game.mgr as ReboundWorld;
  }

  override init(): void {
    this.cutStaus = NONE;
  }

  override onUpdate(dt: number): void {
    if (this.cutStaus === NONE) this.changeGameStatus(MyRound);
    if (this.cutStaus !== BulletAnim) return;
    this.flight += dt;
    if (this.game.areBallsGone || this.flight > LONGEST) this.changeGameStatus(Determine);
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
    this.flight = 0;
    if (status === MyRound || status === EnemyRound) {
      this.cutRoundType = status;
      AlertManager.showNormalTips(status === MyRound ? '我方回合' : '敌方回合');
    }
    if (status === EnemyRound) monster!.aiFire();
    if (status === Determine) {
      const next = this.cutRoundType === MyRound ? EnemyRound : MyRound;
      Game.timerOnce(() => this.changeGameStatus(next), PAUSE);
    }
    Notifier.send(ListenID.Fight_GameRoundType, status);
  }
}
