import { component } from '#engine';
import { RigidBody } from '#physics';
import { MPUBEatWall } from './MPUBEatWall';
import { findLevelSettings } from './MPUBMapSetting';
import { MPUBWeapon } from './MPUBWeapon';

/** A mouth that holds a weapon, and releases it after swallowing enough bullets. */
@component('MPUBEatWallWeapon')
export class MPUBEatWallWeapon extends MPUBEatWall {
  override eat(): void {
    super.eat();
    const body = this.num <= 0 && this.node.getComByChild(MPUBWeapon)?.getComponent(RigidBody);
    if (!body) return;
    body.type = 'dynamic';
    body.gravityScale = findLevelSettings(this.node)?.MPUBGoodsBullets2GravityScale ?? body.gravityScale;
  }
}
