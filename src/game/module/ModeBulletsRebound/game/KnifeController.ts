import { GameSeting } from '#game/GameSeting';
import type { DuelMonster } from '#game/module/duels/DuelMonster';
import type { DuelRole } from '#game/module/duels/DuelRole';
import { setAimAngle } from '#game/module/duels/setAimAngle';
import type { ReboundWorld } from './ReboundWorld';

export interface AimData {
  /** Degrees counter-clockwise from straight up. */
  angle: number;
  /** Has no effect, because the skill defines the bullet speed. */
  power: number;
}

/** Aims and shoots for one of the two duellists. */
export class KnifeController extends GameSeting.CompBase {
  /** Number of shots left. Only the player can run out of them. */
  bulletNum: number;
  fireNum = 0;
  private currentAim: AimData | undefined;

  constructor(readonly ower: DuelRole | DuelMonster) {
    super();
    this.bulletNum = this.game.miniGameCfg.bullet ?? 0;
  }

  private get game(): ReboundWorld {
    return this.ower.game as ReboundWorld;
  }

  get aimData(): AimData | undefined {
    return this.currentAim;
  }

  set aimData(aim: AimData) {
    this.currentAim = aim;
    this.showAimingLine(aim.angle);
  }

  /** Shows the path of a bullet up to the first wall. */
  showAimingLine(angle: number): void {
    setAimAngle(this.ower, angle);
  }

  fire(delay = 0): void {
    const { ower } = this;
    ower.hideLine();
    this.fireNum++;
    this.bulletNum--;
    this.game.startBulletFlight(ower);
    ower.mySkeleton?.playQueue(['attack', 'idle']);
    ower.delayByGame(() => ower.firstSkill?.checkTarget(), delay);
  }
}
