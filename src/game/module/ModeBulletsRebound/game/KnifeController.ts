import { GameSeting } from '#game/GameSeting';
import { pointAt } from '#game/module/duels/aim';
import type { DuelMonster } from '#game/module/duels/DuelMonster';
import type { DuelRole } from '#game/module/duels/DuelRole';
import type { ReboundWorld } from './ReboundWorld';

export interface AimData {
  /** 0 up, counter-clockwise. */
  angle: number;
  /** Balls fly as fast as their skill says. */
  power: number;
}

/** Aims and shoots for one of the two. */
export class KnifeController extends GameSeting.CompBase {
  /** Shots that he has left; only the player's run out. */
  bulletNum: number;
  fireNum = 0;
  private _aimData: AimData | undefined;

  constructor(readonly ower: DuelRole | DuelMonster) {
    super();
    this.bulletNum = this.game.miniGameCfg.bullet ?? 0;
  }

  private get game(): ReboundWorld {
    return this.ower.game as ReboundWorld;
  }

  get aimData(): AimData | undefined {
    return this._aimData;
  }

  set aimData(aim: AimData) {
    this._aimData = aim;
    this.point(aim.angle);
  }

  /** Shows where a ball would fly, as far as the first wall. */
  point(angle: number): void {
    pointAt(this.ower, angle);
  }

  fire(delay = 0): void {
    const { ower } = this;
    ower.hideLine();
    this.fireNum++;
    this.bulletNum--;
    this.game.beginFlight(ower);
    ower.mySkeleton?.playQueue(['attack', 'idle']);
    ower.delayByGame(() => ower.firstSkill?.checkTarget(), delay);
  }
}
