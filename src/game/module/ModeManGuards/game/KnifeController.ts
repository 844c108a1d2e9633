import { GameSeting } from '#game/GameSeting';
import type { Gunman } from './Gunman';

export interface AimData {
  /** How many degrees the drag has turned all guns. */
  angle: number;
  /** Has no effect, because the skill defines the bullet speed. */
  power: number;
}

/** Aims and fires the gun of one gunman. */
export class KnifeController extends GameSeting.CompBase {
  fireNum = 0;
  private currentAim: AimData | undefined;

  constructor(readonly ower: Gunman) {
    super();
  }

  get aimData(): AimData | undefined {
    return this.currentAim;
  }

  set aimData(aim: AimData) {
    this.currentAim = aim;
    this.ower.setLine(aim.angle);
  }

  fire(delay: number): void {
    const { ower } = this;
    ower.hideLine();
    ower.delayByGame(() => {
      ower.firstSkill?.checkTarget();
      ower.mySkeleton?.playQueue(['attack', 'idle']);
    }, delay);
    this.fireNum++;
  }
}
