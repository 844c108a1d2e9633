import { State } from '#game/fsm/State';
import type { MonsterMissile } from '#game/module/fight/entity/MonsterMissile';

const ARRIVAL_DISTANCE = 100;

/** The missile flies to its target point and explodes there. */
export class MoveState extends State.BaseModel<MonsterMissile> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }

  override onEnter(owner: MonsterMissile): void {
    super.onEnter(owner);
    owner.playAction('move', true);
  }

  override onUpdate(owner: MonsterMissile, dt: number): void {
    if (owner.isBanMove) return;
    super.onUpdate(owner, dt);
    if (owner.maxSpeed !== 0) this.onSteerMove(owner, dt);
    if (owner.isInAttackRange() === 0 && owner.readyToAttack()) owner.toAttack();
    const { steering } = owner;
    const isNear = owner.position.distanceSquared(steering.curTarget) < ARRIVAL_DISTANCE * ARRIVAL_DISTANCE;
    if (steering.isArriveOn() && isNear) owner.toDead(owner.getHurt());
  }
}

/**
 * The missile hovers while its target is in range, and attacks as soon as it can. The game doesn't use this state yet.
 */
export class IdleState extends State.BaseModel<MonsterMissile> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }

  override onEnter(owner: MonsterMissile): void {
    super.onEnter(owner);
    owner.playAction('move', true);
  }

  override onUpdate(owner: MonsterMissile, dt: number): void {
    super.onUpdate(owner, dt);
    if (owner.isInAttackRange() < 0) owner.toMove();
    else if (owner.readyToAttack()) owner.toAttack();
  }
}
