import { component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import { BronMonsterManger } from '#game/module/fight/waves/BronMonsterManger';
import type { GunmenWorld } from './GunmenWorld';
import { RoundStatus } from './RoundStatus';

/** Seconds from the end of the last bullet's flight until the result. By then, all gunmen who were hit have fallen. */
const RESULT_DELAY_SECONDS = 1;
/**
 * Maximum seconds that the level waits for its bullets, so that a bullet that failed to load can't block the result.
 */
const MAX_BULLET_FLIGHT_SECONDS = 8;

/** Controls the course of the level, from the first touch to the result. */
@component('MMGSpawningMgr')
export class SpawningMgr extends BronMonsterManger {
  override MonsterType = { 1: 'ModeManGuards/monster' };
  cutStaus = RoundStatus.NONE;
  /** Seconds since the guns were fired. */
  private secondsSinceGunsFired = 0;

  override get game(): GunmenWorld {
    return Game.mgr as GunmenWorld;
  }

  override init(): void {
    this.changeGameStatus(RoundStatus.NONE);
  }

  override onUpdate(dt: number): void {
    if (this.cutStaus !== RoundStatus.BulletAnim) return;
    this.secondsSinceGunsFired += dt;
    if (this.game.haveBulletsStopped || this.secondsSinceGunsFired > MAX_BULLET_FLIGHT_SECONDS)
      this.changeGameStatus(RoundStatus.Determine);
  }

  changeGameStatus(status: RoundStatus): void {
    this.cutStaus = status;
    this.secondsSinceGunsFired = 0;
    if (status === RoundStatus.Determine) Game.timerOnce(() => this.decideResult(), RESULT_DELAY_SECONDS);
    Notifier.send(ListenID.Fight_GameRoundType, status);
  }

  private decideResult(): void {
    const { mainRole, monsterList } = this.game;
    if (mainRole!.isDead) this.game.lose('你中弹了');
    else if (monsterList.every(({ isDead }) => isDead)) endFight(true);
    else this.game.lose('还有敌人没被击中');
  }
}
