import { component } from '#engine';
import { BuffKind } from '#game/config/BuffCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { ListenID } from '#game/ListenID';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { BuffItem } from '../BuffItem';
import { addArmor, deal } from '../hits';
import { auraOf } from './periodic';

/** Grows with the hits that its owner deals, when its layers stack. */
@component('Buff_OnSpawnHurt')
export class Buff_OnSpawnHurt extends BuffItem {
  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_SpawnHurt, this.onSpawnHurt);
  }

  override onLoad(): void {
    if (this.isStackable) this.setLayer(0);
  }

  onSpawnHurt(_hurt: Hurt.Data, _target: OrganismBase): void {
    if (this.isWeight) this.addLayer();
  }
}

/** Grows while the same target is hit. */
@component('Buff_AtkFocus')
export class Buff_AtkFocus extends Buff_OnSpawnHurt {
  oldVictim: number | undefined;
  /** Whose death is awaited. */
  private readonly victims = new Set<OrganismBase>();

  override onLoad(): void {
    this.setLayer(0);
    this.oldVictim = undefined;
  }

  override unload(): void {
    for (const { node } of this.victims) node.off(ListenID.Fight_Dead, this.onVictimDead, this);
    this.victims.clear();
    super.unload();
  }

  override onSpawnHurt(_hurt: Hurt.Data, target: OrganismBase): void {
    this.victims.add(target);
    target.node.once(ListenID.Fight_Dead, this.onVictimDead, this);
    if (this.oldVictim === undefined || this.oldVictim === target.ID) this.addLayer();
    else this.setLayer(0);
    this.oldVictim = target.ID;
  }

  private onVictimDead(): void {
    this.setLayer(0);
    this.oldVictim = undefined;
  }
}

/** A lucky hit lifts the whole camp for a while. */
@component('Buff_AdrenalTechnology')
export class Buff_AdrenalTechnology extends Buff_OnSpawnHurt {
  override onLoad(): void {}

  override onSpawnHurt(): void {
    if (!this.isWeight) return;
    const { game, owner } = this;
    const rush = auraOf(this, {
      type: BuffKind.OfSkill,
      time: this.otherValue[0],
      attr: [GameatrDefine.skilldam],
      value: [[this.amount(GameatrDefine.damadd)]],
      res: ['bones/skill/fx_buff_ad', '2'],
    });
    for (const fighter of game!.elementMap.map.values()) {
      if (fighter.isActive && fighter.campType === owner.campType) fighter.addBuffByData(rush);
    }
    game!.mainRole?.addBuffByData(rush);
  }
}

@component('Buff_OnSpawnHurtAddArmor')
export class Buff_OnSpawnHurtAddArmor extends Buff_OnSpawnHurt {
  /** No hit adds a layer: without its first one it would never give anything. */
  override onLoad(): void {}

  override onSpawnHurt(): void {
    if (this.isWeight) addArmor(this);
  }
}

/** Heals its owner by a share of the damage that he deals. */
@component('Buff_Vampire')
export class Buff_Vampire extends Buff_OnSpawnHurt {
  /** As above. */
  override onLoad(): void {}

  override onSpawnHurt({ val }: Hurt.Data, target: OrganismBase): void {
    if (val <= 0 || !this.isWeight) return;
    const { owner, mgr } = this;
    const baseVal = Math.ceil(val * mgr.getAttr(GameatrDefine.vampireEffect));
    deal({ baseVal, owner }, owner.position, (heal) => {
      owner.treat(heal);
      owner.node.emit(ListenID.Fight_Vampirism, heal, target);
    });
  }
}

/** Grows whenever its owner heals by the damage that he deals. */
@component('Buff_OnVampirism')
export class Buff_OnVampirism extends BuffItem {
  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_Vampirism, this.addLayer);
  }

  override onLoad(): void {
    this.setLayer(0);
  }
}
