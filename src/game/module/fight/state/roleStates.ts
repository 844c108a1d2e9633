import { Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import type { Role } from '#game/module/fight/entity/Role';
import { GameUtil } from '#game/util/GameUtil';
import { moveBy } from './moveBy';

const FALL_SECONDS = 0.5;
const ATTACKS = ['attack', 'attack2', 'attack3'];

/** Stands. */
export class IdleState extends State.BaseModel<Role> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }

  override onEnter(owner: Role): void {
    super.onEnter(owner);
    owner.playAction('idle', true);
    owner.velocity = Vec2.ZERO;
  }

  /** Heroes who strike by a state of their own use their farthest skill. */
  override onUpdate(owner: Role, dt: number): void {
    super.onUpdate(owner, dt);
    if (!owner.fsm?.getStateByTag(State.Type.SKILL)) return;
    const skill = owner.skillMgr?.getReadySkill()[0];
    if (skill) owner.fsm.changeState(State.Type.SKILL, skill.id);
  }
}

/** Runs where the stick points. */
export class MoveState extends State.BaseModel<Role> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }

  override onUpdate(owner: Role, dt: number): void {
    super.onUpdate(owner, dt);
    moveBy(owner, owner.velocity.x * dt, owner.velocity.y * dt);
    owner.updateDir(dt);
  }
}

/** Beside all others: skills fire by themselves. */
export class AttackState extends State.BaseModel<Role> {
  override get tag(): State.Type {
    return State.Type.ATTACK;
  }
}

/** Lies for a moment before the revive offer or the end. */
export class DeadState extends State.BaseModel<Role> {
  private isTold = false;

  override get tag(): State.Type {
    return State.Type.DEAD;
  }

  override onEnter(owner: Role): void {
    super.onEnter(owner);
    owner.mySkeleton?.clearTracks();
    owner.playAction('die');
    owner.isDead = true;
    this.isTold = false;
  }

  override onUpdate(owner: Role, dt: number): void {
    super.onUpdate(owner, dt);
    if (this.isTold || this.time < FALL_SECONDS) return;
    this.isTold = true;
    if (!owner.isCanRelive) {
      Notifier.send(ListenID.Fight_End);
      return;
    }
    owner.isCanRelive = false;
    Notifier.send(ListenID.Fight_OpenReliveView);
  }
}

/** Plays a strike and uses a skill. */
export class SkillState extends State.BaseModel<Role> {
  override get tag(): State.Type {
    return State.Type.SKILL;
  }

  override onEnter(owner: Role, skill: number): void {
    super.onEnter(owner);
    owner.playAction(GameUtil.randomArr(ATTACKS)!);
    owner.skillMgr?.use(skill);
  }
}
