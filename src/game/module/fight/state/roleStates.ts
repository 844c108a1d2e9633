import { Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import type { Role } from '#game/module/fight/entity/Role';
import { GameUtil } from '#game/util/GameUtil';
import { moveBy } from './moveBy';

const HERO_FALL_SECONDS = 0.5;
export const ATTACK_ANIMATION_NAMES = ['attack', 'attack2', 'attack3'];

export class IdleState extends State.BaseModel<Role> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }

  override onEnter(owner: Role): void {
    super.onEnter(owner);
    owner.playAction('idle', true);
    owner.velocity = Vec2.ZERO;
  }

  /**
   * Uses the ready skill with the longest range, if this range is at least 10000. This only applies to heroes that have
   * a skill state.
   */
  override onUpdate(owner: Role, dt: number): void {
    super.onUpdate(owner, dt);
    if (!owner.fsm?.getStateByTag(State.Type.SKILL)) return;
    const skill = owner.skillMgr?.getReadySkill()[0];
    if (skill) owner.fsm.changeState(State.Type.SKILL, skill.id);
  }
}

/** The hero moves in the direction of the joystick. */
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

/**
 * This state does nothing, because heroes use their skills automatically. It is active in addition to the current
 * state.
 */
export class AttackState extends State.BaseModel<Role> {
  override get tag(): State.Type {
    return State.Type.ATTACK;
  }
}

/** The hero stays on the ground for a moment before the revive offer opens or the fight ends. */
export class DeadState extends State.BaseModel<Role> {
  private hasReportedDeath = false;

  override get tag(): State.Type {
    return State.Type.DEAD;
  }

  override onEnter(owner: Role): void {
    super.onEnter(owner);
    owner.mySkeleton?.clearTracks();
    owner.playAction('die');
    owner.isDead = true;
    this.hasReportedDeath = false;
  }

  override onUpdate(owner: Role, dt: number): void {
    super.onUpdate(owner, dt);
    if (this.hasReportedDeath || this.time < HERO_FALL_SECONDS) return;
    this.hasReportedDeath = true;
    if (!owner.isCanRelive) {
      Notifier.send(ListenID.Fight_End);
      return;
    }
    owner.isCanRelive = false;
    Notifier.send(ListenID.Fight_OpenReliveView);
  }
}

/** The hero plays an attack animation and uses a skill. The game doesn't use this state yet. */
export class SkillState extends State.BaseModel<Role> {
  override get tag(): State.Type {
    return State.Type.SKILL;
  }

  override onEnter(owner: Role, skill: number): void {
    super.onEnter(owner);
    owner.playAction(GameUtil.randomArr(ATTACK_ANIMATION_NAMES)!);
    owner.skillMgr?.use(skill);
  }
}
