import { component } from '#engine';
import { RigidBody } from '#physics';
import { MPUBEatWall } from './MPUBEatWall';
import { settingOf } from './MPUBMapSetting';
import { MPUBWeapon } from './MPUBWeapon';

/** Holds a weapon, which comes free when it has eaten enough. */
@component('MPUBEatWallWeapon')
export class MPUBEatWallWeapon extends MPUBEatWall {
  override eat(): void {
    super.eat();
    const body = this.num <= 0 && this.node.getComByChild(MPUBWeapon)?.getComponent(RigidBody);
    if (!body) return;
    body.type = 'dynamic';
    body.gravityScale = settingOf(this.node)?.MPUBGoodsBullets2GravityScale ?? body.gravityScale;
  }
}
