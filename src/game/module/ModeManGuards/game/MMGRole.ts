/*
 * Connects the player's duel role to drag aiming: setLine combines the stored rotate data with the
 * drag angle. Hits during invincibility are dropped in behit, and onDamageTaken schedules the
 * death instead of applying it at once.
 */
import { component } from '#engine';
import { RoleId } from '#game/config/ids';
import { DuelRole } from '#game/module/duels/DuelRole';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { aimGunman, type Gunman, type RotateData } from './Gunman';
import { KnifeController } from './KnifeController';

const PLAYER_NODE_TAG = 999;
/** Seconds from a hit until the gunman falls. */
const DEATH_DELAY_SECONDS = 0.5;

/** The player's gunman, who dies from any hit. */
@component('MMGRole')
export class MMGRole extends DuelRole implements Gunman {
  override colliderScaleSet = { w: 0.6, h: 0.85 };
  roleId = RoleId.Marksman;
  readonly nodeTag = PLAYER_NODE_TAG;
  knifeController = new KnifeController(this);
  private rotateData: RotateData = { startAngle: 0, rotateDirection: 1 };

  override init(): void {
    super.init();
    // Starts again with fireNum 0 and no aim left from before.
    this.knifeController = new KnifeController(this);
  }

  setRotateData(data: RotateData): void {
    this.rotateData = data;
  }

  setLine(angle: number): void {
    aimGunman(this, this.rotateData, angle);
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    return this.isInvincible ? undefined : super.behit(hurt);
  }

  protected override onDamageTaken(): void {
    // The 0.5 seconds must stay below SpawningMgr's 1 second wait, or a last-moment hit could miss
    // its isDead check.
    this.delayByGame(() => this.toDead(), DEATH_DELAY_SECONDS);
  }
}
