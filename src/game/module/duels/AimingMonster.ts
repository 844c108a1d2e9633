import { component, Tween, type TweenFields } from '#engine';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { DuelMonster } from './DuelMonster';

/** Maximum aim error in degrees. */
const MAX_AIM_ERROR_DEGREES = 30;
const SECONDS_TO_REACH_FINAL_AIM = 0.3;
/** Seconds for which the monster holds its aim, so that the player can see the shot coming. */
const AIM_HOLD_SECONDS = 1;
const FIRE_DELAY_SECONDS = 0.15;
const SMOOTH_TWEEN_OPTIONS = { easing: 'sineInOut' } as const;

export type Aim = Required<Pick<TweenFields<AimingMonster>, 'fireAngle' | 'firePower'>>;

/** An opponent that aims automatically, and becomes more accurate with every shot. */
@component('AimingMonster')
export abstract class AimingMonster extends DuelMonster {
  override colliderScaleSet = { w: 0.7, h: 0.7 };
  fireAngle = 0;
  firePower = 0;
  aimIng = false;
  abstract knifeController: {
    aimData: { angle: number; power: number } | undefined;
    readonly fireNum: number;
    fire(delay: number): void;
  };

  override init(): void {
    super.init();
    this.aimIng = false;
  }

  /** Returns an aim that the monster tries before it settles on the final aim. `trial` counts down. */
  protected abstract pickRandomAim(trial: number): Aim;
  /** Returns an aim that hits the player, except for an error of up to `maxError` degrees. */
  protected abstract pickInaccurateAim(maxError: number): Aim;

  protected random(from: number, to: number): number {
    return GameUtil.random(from, to);
  }

  /**
   * Tries a few random aims, then chooses the final aim and shoots. The table defines how accurate the final aim is.
   */
  aiFire(): void {
    const { hitRate = [] } = this.game!.miniGameCfg;
    const rate = hitRate[this.knifeController.fireNum] || hitRate.lastVal || 1;
    this.aimIng = true;
    const aimTween = Game.tween<AimingMonster>(this);
    for (let trial = this.random(2, 6); trial > 0; trial--) {
      const aim = this.pickRandomAim(trial);
      aimTween.to(this.random(30, 50) / 100, aim, SMOOTH_TWEEN_OPTIONS);
    }
    aimTween
      .to(
        SECONDS_TO_REACH_FINAL_AIM,
        this.pickInaccurateAim(MAX_AIM_ERROR_DEGREES * (1 - rate)),
        SMOOTH_TWEEN_OPTIONS,
      )
      .delay(AIM_HOLD_SECONDS)
      .call(() => {
        this.aimIng = false;
        this.knifeController.fire(FIRE_DELAY_SECONDS);
      })
      .start();
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.aimIng) this.knifeController.aimData = { angle: this.fireAngle, power: this.firePower };
  }

  override unuse(): void {
    Tween.stopTweensOf(this);
    super.unuse();
  }
}
