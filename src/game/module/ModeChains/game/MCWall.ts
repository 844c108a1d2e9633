import { component, field } from '#engine';
import { CampType } from '#game/module/fight/entity/CampType';
import { WallBase } from '#game/module/fight/entity/WallBase';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';

/** A wall on a chapter's map. It stops bullets and never breaks. */
@component('MCWall')
export class MCWall extends WallBase {
  @field(Number) setHp = 10;

  override onLoad(): void {
    super.onLoad();
    this.init();
    this.campType = CampType.Two;
    this.property = new Property.Vo(this, { hp: this.setHp, atk: 0 });
    this.initHp();
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (!this.hurtMgr?.checkHurt(hurt)) return undefined;
    this.curHp -= hurt.val;
    this.materialTwinkle();
    this.game?.showDamageDisplay(hurt, this.position.add(this.node.parent!.position));
    return hurt;
  }
}
