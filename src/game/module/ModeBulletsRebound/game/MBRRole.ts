/*
 * Gives the player's side of the duel its own aiming controller, built anew on each `init`, and
 * turns a death into a lost fight; calls to `toDead` on a dead role return early.
 */
import { component } from '#engine';
import { RoleId } from '#game/config/ids';
import { DuelRole } from '#game/module/duels/DuelRole';
import { KnifeController } from './KnifeController';

/** The player's gunman. */
@component('MBRRole')
export class MBRRole extends DuelRole {
  override colliderScaleSet = { w: 0.7, h: 0.7 };
  roleId = RoleId.Rebounder;
  knifeController!: KnifeController;

  override init(): void {
    super.init();
    this.knifeController = new KnifeController(this);
  }

  override toDead(): void {
    if (this.isDead) return;
    super.toDead();
    this.game?.lose('你被打倒了');
  }
}
