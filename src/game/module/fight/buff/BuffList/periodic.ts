import { component } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { BuffItem } from '../BuffItem';
import {
  addArmor,
  applyHitOrHeal,
  getBuffDamage,
  getValidCaster,
  hitTarget,
  hitTargetsAroundOwner,
} from '../hits';

/**
 * Calls `excute` when the buff starts and then periodically. The first entry of `otherValue` is the interval in
 * seconds, with a minimum of 1.
 */
@component('Buff_Excute')
export class Buff_Excute extends BuffItem {
  excuteTime = 1;
  protected _excuteDt = 0;

  override onLoad(): void {
    const [period] = this.otherValue;
    if (period) this.excuteTime = Math.max(1, period);
    this.excute();
  }

  override onUpdate(dt: number): void {
    if (this._isActive) this._excuteDt += dt;
    if (this._excuteDt > this.excuteTime) {
      this._excuteDt = 0;
      this.excute();
    }
    super.onUpdate(dt);
  }
}

/** A buff that gains a stack at regular intervals. */
@component('Buff_OnTime')
export class Buff_OnTime extends Buff_Excute {
  override onLoad(): void {
    this.excuteTime = this.otherValue[0] || this.excuteTime;
    this.setLayer(0);
  }

  override excute(): void {
    this.addLayer();
  }
}

/** Regularly heals the owner by a fraction of its maximum hit points, or damages it if the fraction is negative. */
@component('Buff_ContinuousRecovery')
export class Buff_ContinuousRecovery extends Buff_Excute {
  override excute(): void {
    const { owner } = this;
    const amount = Math.ceil(owner.maxAllHp * this.getAttributeValue(GameatrDefine.recover));
    if (amount === 0) return;
    applyHitOrHeal(
      { baseVal: Math.abs(amount), owner: getValidCaster(this) ?? owner },
      owner.position,
      (hurt) => {
        if (amount > 0) owner.treat(hurt);
        else owner.behit(hurt);
      },
    );
  }
}

/** Regularly damages the owner, for example by fire or poison. */
@component('Buff_Hurt')
export class Buff_Hurt extends Buff_Excute {
  protected override get showsEffectAtStart(): boolean {
    return false;
  }

  override excute(): void {
    const { owner } = this;
    const damage = getBuffDamage(
      this,
      this.getAttributeValue(GameatrDefine.buffDam),
      (caster) =>
        caster.buffMgr?.getSpecificBuffAttr({ buffID: this.ID }).getor(GameatrDefine.buffDam, 0) ?? 0,
    );
    hitTarget(owner, getValidCaster(this) ?? owner, damage, owner.position);
    this.showBuffEffect();
  }
}

/** Regularly damages entities around the owner. */
@component('Buff_VicinityHurt')
export class Buff_VicinityHurt extends Buff_Excute {
  override excute(): void {
    hitTargetsAroundOwner(this, this.getAttributeValue(GameatrDefine.buffDam));
  }
}

const AURA_NAME_SUFFIX = '光环属性';

/**
 * Creates the table row of the buff that an aura gives to other entities. The row's ID is derived from the aura's ID,
 * so that a new buff from the same aura replaces the previous one.
 */
export const createAuraBuffRow = (
  { ID, cutVo }: BuffItem,
  auraFields: Pick<BuffRow, 'type' | 'time' | 'attr' | 'value'> & Partial<BuffRow>,
): BuffRow => ({
  id: 100 * ID,
  name: cutVo.name + AURA_NAME_SUFFIX,
  rarity: cutVo.rarity,
  ishideUI: 1,
  ...auraFields,
});

/**
 * An aura that gives its attributes to the entities around the owner. The owner itself only gets them if it is one of
 * the targets.
 */
@component('Buff_Halo')
export class Buff_Halo extends Buff_Excute {
  override onLoad(): void {}

  override resetAttrMap(): void {
    this.attrMap.clear();
    this.specialMap = [];
  }

  override excute(): void {
    const { type, attr, value, skillId, icon } = this.cutVo;
    const aura = createAuraBuffRow(this, { type, attr, value, skillId, icon, time: 1 });
    for (const fighter of this.game!.elementMap.map.values()) {
      if (fighter.isActive && this.affects(fighter)) fighter.addBuffByData(aura);
    }
  }

  private affects(fighter: OrganismBase): boolean {
    const { owner } = this;
    const { effectArea, object } = this.cutVo;
    const isOwn = fighter.campType === owner.campType;
    if (object !== 3 && object !== (isOwn ? 2 : 1)) return false;
    return !effectArea || fighter.position.distance(owner.position) <= effectArea;
  }
}

@component('Buff_RestoreArmor')
export class Buff_RestoreArmor extends Buff_Excute {
  override excute(): void {
    if (this.isWeight) addArmor(this);
  }
}
