import { component } from '#engine';
import { RoleId } from '#game/config/ids';
import { DuelRole } from '#game/module/duels/DuelRole';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { aim, type Gunman, type RotateData } from './Gunman';
import { KnifeController } from './KnifeController';

const TAG = 999;
/** Seconds from the hit to the fall. */
const FALL_DELAY = 0.5;

/** The player's gunman: any hit is his last. */
@component('MMGRole')
export class MMGRole extends DuelRole implements Gunman {
  override colliderScaleSet = { w: 0.6, h: 0.85 };
  roleId = RoleId.Marksman;
  readonly nodeTag = TAG;
  knifeController = new KnifeController(this);
  private rotateData: RotateData = { startAngle: 0, rotateDirection: 1 };

  override init(): void {
    super.init();
    this.knifeController = new KnifeController(this);
  }

  setRotateData(data: RotateData): void {
    this.rotateData = data;
  }

  setLine(angle: number): void {
    aim(this, this.rotateData, angle);
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    return this.isInvincible ? undefined : super.behit(hurt);
  }

  protected override bearHit(): void {
    this.delayByGame(() => this.toDead(), FALL_DELAY);
  }
}
