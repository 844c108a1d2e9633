import { component } from '#engine';
import { BuffType } from '#game/config/BuffCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { ListenID } from '#game/ListenID';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { BuffItem } from '../BuffItem';
import { addArmor, applyHitOrHeal } from '../hits';
import { createAuraBuffRow } from './periodic';

/**
 * A buff that gains a stack when the owner hits something. If the buff can have several stacks, it starts with none.
 */
@component('Buff_OnSpawnHurt')
export class Buff_OnSpawnHurt extends BuffItem {
  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_SpawnHurt, this.onSpawnHurt);
  }

  override onLoad(): void {
    if (this.isStackable) this.setLayer(0);
  }

  onSpawnHurt(_hurt: Hurt.Data, _target: OrganismBase): void {
    if (this.isWeight) this.addLayer();
  }
}

/** A buff that gains a stack for each hit on the same target. It loses all stacks when the target changes or dies. */
@component('Buff_AtkFocus')
export class Buff_AtkFocus extends Buff_OnSpawnHurt {
  oldVictim: number | undefined;
  /** Targets whose death events the buff listens to. */
  private readonly victimsWithDeathListener = new Set<OrganismBase>();

  override onLoad(): void {
    this.setLayer(0);
    this.oldVictim = undefined;
  }

  override unload(): void {
    for (const { node } of this.victimsWithDeathListener)
      node.off(ListenID.Fight_Dead, this.onVictimDeath, this);
    this.victimsWithDeathListener.clear();
    super.unload();
  }

  override onSpawnHurt(_hurt: Hurt.Data, target: OrganismBase): void {
    this.victimsWithDeathListener.add(target);
    target.node.once(ListenID.Fight_Dead, this.onVictimDeath, this);
    if (this.oldVictim === undefined || this.oldVictim === target.ID) this.addLayer();
    else this.setLayer(0);
    this.oldVictim = target.ID;
  }

  private onVictimDeath(): void {
    this.setLayer(0);
    this.oldVictim = undefined;
  }
}

/** Each hit by the owner has a chance to strengthen its whole camp for a while. */
@component('Buff_AdrenalTechnology')
export class Buff_AdrenalTechnology extends Buff_OnSpawnHurt {
  override onLoad(): void {}

  override onSpawnHurt(): void {
    if (!this.isWeight) return;
    const { game, owner } = this;
    const boost = createAuraBuffRow(this, {
      type: BuffType.Skill,
      time: this.otherValue[0],
      attr: [GameatrDefine.skilldam],
      value: [[this.getAttributeValue(GameatrDefine.damadd)]],
      res: ['bones/skill/fx_buff_ad', '2'],
    });
    for (const fighter of game!.elementMap.map.values()) {
      if (fighter.isActive && fighter.campType === owner.campType) fighter.addBuffByData(boost);
    }
    game!.mainRole?.addBuffByData(boost);
  }
}

@component('Buff_OnSpawnHurtAddArmor')
export class Buff_OnSpawnHurtAddArmor extends Buff_OnSpawnHurt {
  /**
   * Does nothing, so that the buff starts with a stack. In the base class, a stackable buff starts without one, and
   * would have no effect here.
   */
  override onLoad(): void {}

  override onSpawnHurt(): void {
    if (this.isWeight) addArmor(this);
  }
}

/** Life steal: heals the owner by a fraction of the damage that it deals. */
@component('Buff_Vampire')
export class Buff_Vampire extends Buff_OnSpawnHurt {
  /**
   * Does nothing, so that the buff starts with a stack. In the base class, a stackable buff starts without one, and
   * would have no effect here.
   */
  override onLoad(): void {}

  override onSpawnHurt({ val }: Hurt.Data, target: OrganismBase): void {
    if (val <= 0 || !this.isWeight) return;
    const { owner, mgr } = this;
    const baseVal = Math.ceil(val * mgr.getAttr(GameatrDefine.vampireEffect));
    applyHitOrHeal({ baseVal, owner }, owner.position, (heal) => {
      owner.treat(heal);
      owner.node.emit(ListenID.Fight_Vampirism, heal, target);
    });
  }
}

/** A buff that gains a stack whenever life steal heals the owner. */
@component('Buff_OnVampirism')
export class Buff_OnVampirism extends BuffItem {
  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_Vampirism, this.addLayer);
  }

  override onLoad(): void {
    this.setLayer(0);
  }
}
