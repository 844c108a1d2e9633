import { Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import type { Pet } from '#game/module/fight/entity/Pet';
import { GameUtil } from '#game/util/GameUtil';
import { slideBack } from './slideBack';

const FALL_SECONDS = 0.2;
const EFFECT_SECONDS = 2;
/** So near its point a strolling pet stands still. */
const ARRIVED = 50;
const LEAST_WAY = 200;

/** Stands. */
export class IdleState extends State.BaseModel<Pet> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }

  override onEnter(owner: Pet): void {
    super.onEnter(owner);
    owner.playAction('idle', true);
  }
}

/** Strolls around its owner, or goes after him. */
export class WanderState extends State.BaseModel<Pet> {
  readonly patrolPoint = new Vec2();
  readonly patrolDirection = new Vec2();
  /** Seconds after which it would look for another way. */
  nextChange = 2;

  override get tag(): State.Type {
    return State.Type.WANDER;
  }

  override onEnter(owner: Pet): void {
    super.onEnter(owner);
    if (owner.targetGap > owner.followGap) {
      owner.toFollow();
      return;
    }
    const way = GameUtil.random(LEAST_WAY, 1.5 * owner.followGap);
    this.patrolDirection.set(GameUtil.AngleAndLenToPos(GameUtil.random(0, 360)));
    this.patrolPoint.set(this.patrolDirection).mulSelf(way);
    this.nextChange = GameUtil.random(1, 4);
  }

  override onUpdate(owner: Pet, dt: number): void {
    super.onUpdate(owner, dt);
    if (owner.position.distance(owner.steering.curTarget) > ARRIVED) this.onSteerMove(owner, dt);
  }
}

/** Goes after its owner. */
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

/** Beside all others: skills fire by themselves. */
export class AttackState extends State.BaseModel<Pet> {
  override get tag(): State.Type {
    return State.Type.ATTACK;
  }
}

/** Falls, and then tells the fight. */
export class DeadState extends State.BaseModel<Pet> {
  override get tag(): State.Type {
    return State.Type.DEAD;
  }

  override onEnter(owner: Pet): void {
    super.onEnter(owner);
    owner.node.emit(ListenID.Fight_Dead);
    owner.isActive = false;
    owner.game?.showEntityDieEffect(EFFECT_SECONDS, { position: owner.position.clone(), scale: 1 });
  }

  override onUpdate(owner: Pet, dt: number): void {
    super.onUpdate(owner, dt);
    if (owner.isDead) return;
    slideBack(owner, dt);
    if (this.time < FALL_SECONDS) return;
    Notifier.send(ListenID.Fight_PetDead, owner);
    owner.isDead = true;
  }
}
