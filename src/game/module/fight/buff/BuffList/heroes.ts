import { component } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { Role } from '#game/module/fight/entity/Role';
import { BuffItem } from '../BuffItem';

/** Gives the hero a companion. The first value in the buff's table row is the companion's role ID. */
@component('Buff_AddRole')
export class Buff_AddRole extends BuffItem {
  override onLoad(): void {
    const { owner, cutVo } = this;
    if (owner instanceof Role) owner.addPetList(cutVo.value[0][0]);
    this.mgr.clearBuff(this);
  }
}

/** Turns the hero into another hero, with that hero's look, skill and attributes. */
@component('Buff_ReplaceRole')
export class Buff_ReplaceRole extends BuffItem {
  override onLoad(): void {
    const row = Cfg.RoleUnlock.get(this.getAttributeValue(GameatrDefine.replaceRole));
    if (row) (this.owner as Role).replaceWith(row);
    this.mgr.clearBuff(this);
  }
}
