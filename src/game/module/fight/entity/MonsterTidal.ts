import { component, type Point, Vec2 } from '#engine';
import { SkillId } from '#game/config/ids';
import { State } from '#game/fsm/State';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { SelfDestructSkill } from '#game/module/fight/skill/SkillManager';
import { MonsterState, MonsterTidalState } from '#game/module/fight/state/index';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { isInVerticalAttackRange } from './isInVerticalAttackRange';
import { Monster } from './Monster';

const SELF_DESTRUCT_DAMAGE = 990;

const tempClampedPosition = new Vec2();

/**
 * A monster that moves down the screen towards the line that the hero defends. For its attacks, only the vertical
 * distance to the hero matters.
 */
@component('MonsterTidal')
export class MonsterTidal extends Monster {
  /** Whether the monster moves straight down at the speed that its table row defines. */
  get bAligning(): boolean {
    return false;
  }

  /** Width of a zigzagging monster's path. If it is undefined, the default width is used. */
  get sMoveRange(): number | undefined {
    return this.lvCfg.sMoveRange;
  }

  override registerState(): void {
    if (this._stateMachine) return;
    this.createStateMachine(
      [
        new MonsterState.IdleState(this, false),
        new MonsterTidalState.AppearState(this, false),
        new MonsterTidalState.MoveState(this, false),
        new MonsterState.AttackState(this),
        new MonsterState.DeadState(this, false),
        new MonsterState.BeHit(this, false),
      ],
      new MonsterState.GlobalState(this),
    );
  }

  /** Stops the monster from drifting sideways while it moves down. */
  protected disableSidewaysDrift(): void {
    (this.fsm!.getStateByTag(State.Type.MOVE) as MonsterTidalState.MoveState).dtMoveX = 0;
  }

  override isOffScreen(): boolean {
    return false;
  }

  override isInAttackRange(): -1 | 0 | 1 {
    return isInVerticalAttackRange(this);
  }

  /** Unlike other monsters, monsters of this class don't notify the entity that killed them. */
  override toDead(_hurt?: Hurt.Data): void {
    if (this.cutStateTag === State.Type.DEAD) return;
    this._stateMachine!.changeState(State.Type.DEAD);
    if (this.skillMgr?.hasMainID(SkillId.ExplodeOnDeath)) this.skillMgr.use(SkillId.ExplodeOnDeath);
  }

  /** Kills the monster when it uses a self-destruct skill. */
  override onSkill({ id }: BaseSkill): void {
    if (!SelfDestructSkill.includes(id)) return;
    this.curHp -= SELF_DESTRUCT_DAMAGE;
    this.toDead();
  }

  /** Keeps the monster above the bottom edge of the field. */
  override setPosition({ x, y }: Point): void {
    super.setPosition(tempClampedPosition.setVal(x, Math.max(y, this.game?.scenceSize[2] ?? y)));
  }
}
