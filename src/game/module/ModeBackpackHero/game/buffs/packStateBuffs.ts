import { component } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { RoleId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { BuffItem } from '#game/module/fight/buff/BuffItem';
import { Buff_Excute, createAuraBuffRow } from '#game/module/fight/buff/BuffList/periodic';
import { getEquipmentInBackpack, getHero, getWorld, setStackCount } from './buffContext';

/**
 * Base class of buffs that update their number of stacks every second. The first update happens one second after the
 * buff was added.
 */
abstract class PeriodicStackBuff extends Buff_Excute {
  override onLoad(): void {
    this.setLayer(0);
  }
}

/** Strengthens all fighters of the wave while the hero has armour. */
@component('Buff_ShieldIncreasesDamage')
export class Buff_ShieldIncreasesDamage extends Buff_Excute {
  /**
   * Removes the attributes of this buff. Otherwise, fighters would get the bonus twice: from `excute`, and from their
   * own copy of the buff.
   */
  override resetAttrMap(): void {
    this.attrMap.clear();
  }

  override excute(): void {
    const { owner, cutVo, excuteTime: time } = this;
    if (owner.curArmor <= 0) return;
    const sharedRow = { ...cutVo, id: 100 * this.ID, ishideUI: 1, className: undefined };
    const aura = createAuraBuffRow(this, { ...sharedRow, type: 3, time });
    for (const fighter of owner.petList) fighter.addBuffByData(aura);
  }
}

/** Strengthens all fighters. The more equipment is in the backpack, the greater the bonus. */
@component('Buff_M20EquipNumAtk')
export class Buff_M20EquipNumAtk extends Buff_Excute {
  override excute(): void {
    const { cutVo, excuteTime: time } = this;
    const count = getEquipmentInBackpack(this).length;
    const value = cutVo.value.map(([amount]) => [amount * count]);
    const aura = createAuraBuffRow(this, { type: 3, time, attr: cutVo.attr, value });
    for (const fighter of getHero(this)?.petList ?? []) fighter.addBuffByData(aura);
  }
}

/** Active while all weapons in the backpack are of the same type. */
@component('Buff_M20OnlyEquip')
export class Buff_M20OnlyEquip extends PeriodicStackBuff {
  override excute(): void {
    const weapons = getEquipmentInBackpack(this).filter(({ mergeCfg }) => mergeCfg.atk);
    setStackCount(this, new Set(weapons.map(({ roleID }) => roleID)).size === 1 ? 1 : 0);
  }
}

/** Active while the backpack is full. */
@component('Buff_FullPack')
export class Buff_FullPack extends Buff_Excute {
  override excute(): void {
    setStackCount(this, getWorld(this).packView?.hasSpace === 0 ? 1 : 0);
  }
}

/** The more silver the player has, the more stacks this buff has. */
@component('Buff_SilverAddAtk')
export class Buff_SilverAddAtk extends Buff_Excute {
  override excute(): void {
    const silver = getWorld(this).knapsackMgr.has(CurrencyConfigDefine.silver);
    setStackCount(this, Math.floor(silver / this.otherValue[0]));
  }
}

/** At each interval, a random roll decides whether this buff is active. */
@component('Buff_MaoMaoXL')
export class Buff_MaoMaoXL extends Buff_Excute {
  override excute(): void {
    setStackCount(this, this.isWeight ? 1 : 0);
  }
}

@component('Buff_M20KatanaNum')
export class Buff_M20KatanaNum extends PeriodicStackBuff {
  override excute(): void {
    setStackCount(this, getEquipmentInBackpack(this).filter(({ roleID }) => roleID === RoleId.Katana).length);
  }
}

/** Gains a stack with every kill. Kills earlier in the run count, too. */
@component('Buff_OnAllKill')
export class Buff_OnAllKill extends BuffItem {
  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Fight_Kill, this.addLayer, this);
  }

  override onLoad(): void {
    this.setLayer(getWorld(this).rVo.killNum);
  }
}
