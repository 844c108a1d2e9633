import { component } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { Role } from '#game/module/fight/entity/Role';
import { ModeCfg } from '#game/module/fight/Game';
import { SkillModel } from '#game/module/fight/skill/SkillModel';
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
    const hero = this.owner as Role;
    const id = this.getAttributeValue(GameatrDefine.replaceRole);
    const row = Cfg.RoleUnlock.get(id);
    if (row) {
      const old = hero.myData;
      if (old?.startSkill) hero.skillMgr?.clearByID(SkillModel.getInstance.getMianID(old.startSkill), true);
      if (old?.startBuff) this.mgr.clearBuffByID(old.startBuff);
      hero.myData = row;
      if (row.startSkill) hero.addSkill(row.startSkill, true, true);
      if (row.startBuff) hero.addBuff(row.startBuff);
      hero.property?.set(ModeCfg.Role.find({ roleId: id, lv: 1 }));
      hero.updateProperty();
      hero.initHp();
    }
    this.mgr.clearBuff(this);
  }
}
