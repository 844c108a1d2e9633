import { component, Tween, type TweenFields } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { LevelWorld } from '#game/module/smallModes/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import { DuelMonster } from './DuelMonster';

/** Degrees by which he misses at worst. */
const SPREAD = 30;
const AIM_SECONDS = 0.3;
/** He holds his aim so long: time to see it coming. */
const HOLD_SECONDS = 1;
const FIRE_DELAY = 0.15;
const SMOOTH = { easing: 'sineInOut' } as const;

export type Aim = Required<Pick<TweenFields<AimingMonster>, 'fireAngle' | 'firePower'>>;

/** An opponent who aims by himself, and gets better with every shot. */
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

  /** Where he points while he looks for the way; `turn` counts down. */
  protected abstract glance(turn: number): Aim;
  /** What would hit, but for so many degrees. */
  protected abstract aimWithin(spread: number): Aim;

  protected random(from: number, to: number): number {
    return GameUtil.random(from, to);
  }

  /** Looks for the way, finds it more or less, and shoots. */
  aiFire(): void {
    const { hitRate = [] } = (this.game as LevelWorld).miniGameCfg;
    const rate = hitRate[this.knifeController.fireNum] || hitRate.lastVal || 1;
    this.aimIng = true;
    const search = Game.tween<AimingMonster>(this);
    for (let turn = this.random(2, 6); turn > 0; turn--) {
      const aim = this.glance(turn);
      search.to(this.random(30, 50) / 100, aim, SMOOTH);
    }
    search
      .to(AIM_SECONDS, this.aimWithin(SPREAD * (1 - rate)), SMOOTH)
      .delay(HOLD_SECONDS)
      .call(() => {
        this.aimIng = false;
        this.knifeController.fire(FIRE_DELAY);
      })
      .start();
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.aimIng) this.knifeController.aimData = { angle: this.fireAngle, power: this.firePower };
  }

  override unuse(): void {
    Tween.stopAllByTarget(this);
    super.unuse();
  }
}
