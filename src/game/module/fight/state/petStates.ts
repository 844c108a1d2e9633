import { Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import type { Pet } from '#game/module/fight/entity/Pet';
import { GameUtil } from '#game/util/GameUtil';
import { slideBack } from './slideBack';

const PET_FALL_SECONDS = 0.2;
const DEATH_EFFECT_SECONDS = 2;
/** A wandering pet stops when it is this close to its destination. */
const ARRIVAL_DISTANCE = 50;
const MIN_PATROL_DISTANCE = 200;

export class IdleState extends State.BaseModel<Pet> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }

  override onEnter(owner: Pet): void {
    super.onEnter(owner);
    owner.playAction('idle', true);
  }
}

/** The pet moves to its steering target. If the owner is too far away at the beginning, the pet follows him instead. */
export class WanderState extends State.BaseModel<Pet> {
  readonly wanderPoint = new Vec2();
  readonly wanderDirection = new Vec2();
  /** Seconds until the pet would choose another direction. Currently unused. */
  secondsUntilNewDirection = 2;

  override get tag(): State.Type {
    return State.Type.WANDER;
  }

  override onEnter(owner: Pet): void {
    super.onEnter(owner);
    if (owner.targetGap > owner.followGap) {
      owner.toFollow();
      return;
    }
    const distance = GameUtil.random(MIN_PATROL_DISTANCE, 1.5 * owner.followGap);
    this.wanderDirection.set(GameUtil.AngleAndLenToPos(GameUtil.random(0, 360)));
    this.wanderPoint.set(this.wanderDirection).mulSelf(distance);
    this.secondsUntilNewDirection = GameUtil.random(1, 4);
  }

  override onUpdate(owner: Pet, dt: number): void {
    super.onUpdate(owner, dt);
    if (owner.position.distance(owner.steering.curTarget) > ARRIVAL_DISTANCE) this.onSteerMove(owner, dt);
  }
}

export class FollowState extends State.BaseModel<Pet> {
  override get tag(): State.Type {
    return State.Type.FOLLOW;
  }

  override onUpdate(owner: Pet, dt: number): void {
    if (owner.isBanMove) return;
    super.onUpdate(owner, dt);
    if (owner.maxSpeed !== 0) this.onSteerMove(owner, dt);
  }
}

/**
 * This state does nothing, because pets use their skills automatically. It is active in addition to the current state.
 */
export class AttackState extends State.BaseModel<Pet> {
  override get tag(): State.Type {
    return State.Type.ATTACK;
  }
}

/** The pet falls. Then the other parts of the fight are notified of its death. */
export class DeadState extends State.BaseModel<Pet> {
  override get tag(): State.Type {
    return State.Type.DEAD;
  }

  override onEnter(owner: Pet): void {
    super.onEnter(owner);
    owner.node.emit(ListenID.Fight_Dead);
    owner.isActive = false;
    owner.game?.showEntityDieEffect(DEATH_EFFECT_SECONDS, { position: owner.position.clone(), scale: 1 });
  }

  override onUpdate(owner: Pet, dt: number): void {
    super.onUpdate(owner, dt);
    if (owner.isDead) return;
    slideBack(owner, dt);
    if (this.time < PET_FALL_SECONDS) return;
    Notifier.send(ListenID.Fight_PetDead, owner);
    owner.isDead = true;
  }
}
