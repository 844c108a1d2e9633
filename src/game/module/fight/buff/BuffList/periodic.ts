import { component } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { BuffItem } from '../BuffItem';
import { addArmor, casterOf, damageOf, deal, strike, strikeAround } from '../hits';

/** Acts at its start, and then every so many seconds: the row's first figure, at least one. */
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

/** Grows by a layer every so many seconds. */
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

/** Heals its owner by a share of his hit points, or wears him down when the share is negative. */
@component('Buff_ContinuousRecovery')
export class Buff_ContinuousRecovery extends Buff_Excute {
  override excute(): void {
    const { owner } = this;
    const amount = Math.ceil(owner.maxAllHp * this.amount(GameatrDefine.recover));
    if (amount === 0) return;
    deal({ baseVal: Math.abs(amount), owner: casterOf(this) ?? owner }, owner.position, (hurt) => {
      if (amount > 0) owner.treat(hurt);
      else owner.behit(hurt);
    });
  }
}

/** Burns, poisons or otherwise hurts its owner. */
@component('Buff_Hurt')
export class Buff_Hurt extends Buff_Excute {
  protected override get showsEffectAtStart(): boolean {
    return false;
  }

  override excute(): void {
    const { owner } = this;
    const damage = damageOf(
      this,
      this.amount(GameatrDefine.buffDam),
      (caster) =>
        caster.buffMgr?.getSpecificBuffAttr({ buffID: this.ID }).getor(GameatrDefine.buffDam, 0) ?? 0,
    );
    strike(owner, casterOf(this) ?? owner, damage, owner.position);
    this.showBuffEffect();
  }
}

/** Hurts those around its owner. */
@component('Buff_VicinityHurt')
export class Buff_VicinityHurt extends Buff_Excute {
  override excute(): void {
    strikeAround(this, this.amount(GameatrDefine.buffDam));
  }
}

const AURA = '光环属性';

/** What an aura gives to others: a row that isn't in the table. A later gift takes the place of the last one. */
export const auraOf = (
  { ID, cutVo }: BuffItem,
  gift: Pick<BuffRow, 'type' | 'time' | 'attr' | 'value'> & Partial<BuffRow>,
): BuffRow => ({
  id: 100 * ID,
  name: cutVo.name + AURA,
  rarity: cutVo.rarity,
  ishideUI: 1,
  ...gift,
});

/** Gives its attributes to those around its owner, and to him only as one of them. */
@component('Buff_Halo')
export class Buff_Halo extends Buff_Excute {
  override onLoad(): void {}

  override resetAttrMap(): void {
    this.attrMap.clear();
    this.specialMap = [];
  }

  override excute(): void {
    const { type, attr, value, skillId, icon } = this.cutVo;
    const aura = auraOf(this, { type, attr, value, skillId, icon, time: 1 });
    for (const fighter of this.game!.elementMap.map.values()) {
      if (fighter.isActive && this.reaches(fighter)) fighter.addBuffByData(aura);
    }
  }

  private reaches(fighter: OrganismBase): boolean {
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
