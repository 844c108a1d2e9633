import { component } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { RoleId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Type } from '#game/module/fight/waves/reward/Type';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { EntityType } from './EntityType';
import { Vehicle } from './Vehicle';

/** Result of the offer's view if the player accepts the offer. */
const OFFER_ACCEPTED_RESULT = 1;

interface VisitorOffer {
  event: ListenID.Buff_OpenSelcectView | ListenID.Fight_OpenRoleTryView | ListenID.Fight_OpenPetTryView;
  param: () => unknown;
}

/** For each type of visitor: the event that is sent when the hero touches the visitor, and the event's parameter. */
const VISITOR_OFFERS = new Map<Type, VisitorOffer>([
  [Type.SkillBuff, { event: ListenID.Buff_OpenSelcectView, param: () => Type.SkillBuff }],
  [Type.Buff, { event: ListenID.Buff_OpenSelcectView, param: () => Type.Buff }],
  [
    Type.Role,
    { event: ListenID.Fight_OpenRoleTryView, param: () => ({ cfg: Cfg.RoleUnlock.get(RoleId.TrialHero) }) },
  ],
  [Type.Pet, { event: ListenID.Fight_OpenPetTryView, param: () => ({ roleID: RoleId.TrialPet }) }],
]);

/**
 * An NPC that visits the hero during the fight and makes an offer on contact. The NPC leaves when the offer is
 * accepted.
 */
@component('NPC')
export class NPC extends Vehicle {
  type = Type.Not;
  isOpenView = false;

  override init(): void {
    super.init();
    this.entityType = EntityType.Neutrality;
    this.isOpenView = false;
  }

  set(type: Type): void {
    this.type = type;
  }

  onCollisionEnter({ comp }: FCollider): void {
    if (comp && !comp.isDead && comp.entityType === EntityType.Role) this.access();
  }

  /** Pushes other entities away. */
  onCollisionStay({ comp }: FCollider): void {
    if (!comp) return;
    const away = comp.position.sub(this.node.position).normalizeSelf();
    comp.setPosition(away.addSelf(comp.node.position));
  }

  access(): void {
    this.isOpenView = true;
    const offer = VISITOR_OFFERS.get(this.type);
    if (!offer) return;
    const args = MVC.openArgs().setParam(offer.param());
    args.setCallback((result) => {
      if (result === OFFER_ACCEPTED_RESULT) this.isDead = true;
    });
    Notifier.send(offer.event, args);
  }
}
