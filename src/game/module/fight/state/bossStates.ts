/* States of bosses. The game doesn't use them yet. */

import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import type { MonsterBoss } from '#game/module/fight/entity/MonsterBoss';
import { moveBy } from './moveBy';

/** Minimum number of seconds between two skills. */
const MIN_SECONDS_BETWEEN_SKILLS = 4;
const ATTACK_SECONDS = 1;
const KNOCKBACK_SECONDS = 0.2;
const KNOCKBACK_SPEED = 10;

/** The boss waits for its next attack. */
export class IdleState extends State.BaseModel<MonsterBoss> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }

  override onEnter(owner: MonsterBoss): void {
    super.onEnter(owner);
    owner.setAnimation('idle', true);
  }

  override onUpdate(owner: MonsterBoss, dt: number): void {
    super.onUpdate(owner, dt);
    if (owner.isInAttackRange() < 0) owner.toMove();
    else if (owner.readyToAttack()) owner.toAttack();
  }
}

/** The boss moves to its target, and uses a skill as soon as the target is in range. */
export class MoveState extends State.BaseModel<MonsterBoss> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }

  override onEnter(owner: MonsterBoss): void {
    super.onEnter(owner);
    owner.setAnimation('move', true);
  }

  override onUpdate(owner: MonsterBoss, dt: number): void {
    super.onUpdate(owner, dt);
    if (!owner.isBanMove && owner.maxSpeed !== 0) this.onSteerMove(owner, dt);
    const canUseSkill = Time.time - owner.lastSkillTime > MIN_SECONDS_BETWEEN_SKILLS;
    if (canUseSkill && owner.targetGap <= (owner.skillMgr?.maxGap ?? 0)) owner.toSkill();
    else if (owner.isInAttackRange() < 0) return;
    else if (owner.readyToAttack()) owner.toAttack();
    else owner.toIdle();
  }
}

/** The boss turns to its target and hits it. */
export class AttackState extends State.BaseModel<MonsterBoss> {
  override get tag(): State.Type {
    return State.Type.ATTACK;
  }

  override onEnter(owner: MonsterBoss): void {
    super.onEnter(owner);
    const target = owner.steering.targetAgent1;
    if (owner.isBanMove || !target) return;
    owner.horDir = owner.node.x > target.node.x ? 1 : -1;
    target.behit(owner.getHurt());
    owner.setAnimation('attack01');
  }

  override onUpdate(owner: MonsterBoss, dt: number): void {
    super.onUpdate(owner, dt);
    if (this.time < ATTACK_SECONDS) return;
    if (owner.isInAttackRange() < 0) owner.toMove();
    else owner.toAttack();
  }

  override onExit(owner: MonsterBoss): void {
    super.onExit(owner);
    owner.curAttackDelta = 0;
  }
}

/** The boss is being pushed back by a hit. */
export class BeHit extends State.BaseModel<MonsterBoss> {
  private speed = KNOCKBACK_SPEED;

  override get tag(): State.Type {
    return State.Type.BEHIT;
  }

  override onEnter(owner: MonsterBoss, speed = KNOCKBACK_SPEED): void {
    super.onEnter(owner);
    this.speed = speed;
  }

  override onUpdate(owner: MonsterBoss, dt: number): void {
    super.onUpdate(owner, dt);
    const push = -this.speed * dt;
    moveBy(owner, owner.heading.x * push, owner.heading.y * push);
    if (this.time >= KNOCKBACK_SECONDS) owner.toMove();
  }
}

/** The boss dies and is removed immediately. */
export class DeadState extends State.BaseModel<MonsterBoss> {
  override get tag(): State.Type {
    return State.Type.DEAD;
  }

  override onEnter(owner: MonsterBoss): void {
    super.onEnter(owner);
    owner.playAction('die');
    owner.isActive = false;
    owner.game!.killMonsterNum++;
    owner.isDead = true;
    Notifier.send(ListenID.Fight_Kill, owner.lvCfg, owner.monCfg.type);
  }
}

/** The boss uses the skill with the given ID. */
export class Skill extends State.BaseModel<MonsterBoss> {
  override get tag(): State.Type {
    return State.Type.SKILL;
  }

  override onEnter(owner: MonsterBoss, skillId: number): void {
    super.onEnter(owner);
    if (!owner.skillMgr?.use(skillId)) owner.toIdle();
  }

  override onExit(owner: MonsterBoss): void {
    super.onExit(owner);
    owner.lastSkillTime = Time.time;
  }
}
