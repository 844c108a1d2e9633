import { component } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { RoleId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { BuffItem } from '#game/module/fight/buff/BuffItem';
import { auraOf, Buff_Excute } from '#game/module/fight/buff/BuffList/periodic';
import { equipmentOf, homeOf, setLayers, worldOf } from './packBuff';

/** Counts anew every second, from the first one on. */
abstract class CountedEachSecond extends Buff_Excute {
  override onLoad(): void {
    this.setLayer(0);
  }
}

/** Each fighter of the wave is stronger while the home has armour. */
@component('Buff_ShieldIncreasesDamage')
export class Buff_ShieldIncreasesDamage extends Buff_Excute {
  /** Its figures are for what it gives: the fighters carry it, too. */
  override resetAttrMap(): void {
    this.attrMap.clear();
  }

  override excute(): void {
    const { owner, cutVo, excuteTime: time } = this;
    if (owner.curArmor <= 0) return;
    const gift = { ...cutVo, id: 100 * this.ID, ishideUI: 1, className: undefined };
    const aura = auraOf(this, { ...gift, type: 3, time });
    for (const fighter of owner.petList) fighter.addBuffByData(aura);
  }
}

/** The more equipment lies in the pack, the stronger is each piece. */
@component('Buff_M20EquipNumAtk')
export class Buff_M20EquipNumAtk extends Buff_Excute {
  override excute(): void {
    const { cutVo, excuteTime: time } = this;
    const count = equipmentOf(this).length;
    const value = cutVo.value.map(([amount]) => [amount * count]);
    const aura = auraOf(this, { type: 3, time, attr: cutVo.attr, value });
    for (const fighter of homeOf(this)?.petList ?? []) fighter.addBuffByData(aura);
  }
}

/** Works while all weapons in the pack are of one kind. */
@component('Buff_M20OnlyEquip')
export class Buff_M20OnlyEquip extends CountedEachSecond {
  override excute(): void {
    const weapons = equipmentOf(this).filter(({ mergeCfg }) => mergeCfg.atk);
    setLayers(this, new Set(weapons.map(({ roleID }) => roleID)).size === 1 ? 1 : 0);
  }
}

/** Works while the pack has no free cell. */
@component('Buff_FullPack')
export class Buff_FullPack extends Buff_Excute {
  override excute(): void {
    setLayers(this, worldOf(this).packView?.hasSpace === 0 ? 1 : 0);
  }
}

/** Grows with the silver that the player keeps. */
@component('Buff_SilverAddAtk')
export class Buff_SilverAddAtk extends Buff_Excute {
  override excute(): void {
    const silver = worldOf(this).knapsackMgr.has(CurrencyConfigDefine.silver);
    setLayers(this, Math.floor(silver / this.otherValue[0]));
  }
}

/** Works by chance, drawn anew each time. */
@component('Buff_MaoMaoXL')
export class Buff_MaoMaoXL extends Buff_Excute {
  override excute(): void {
    setLayers(this, this.isWeight ? 1 : 0);
  }
}

@component('Buff_M20KatanaNum')
export class Buff_M20KatanaNum extends CountedEachSecond {
  override excute(): void {
    setLayers(this, equipmentOf(this).filter(({ roleID }) => roleID === RoleId.Katana).length);
  }
}

/** Grows with every kill of the run, also with those before it came. */
@component('Buff_OnAllKill')
export class Buff_OnAllKill extends BuffItem {
  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Fight_Kill, this.addLayer, this);
  }

  override onLoad(): void {
    this.setLayer(worldOf(this).rVo.killNum);
  }
}
