import { component, type Point, Vec2 } from '#engine';
import { SkillId } from '#game/config/ids';
import { State } from '#game/fsm/State';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { SelfDestructSkill } from '#game/module/fight/skill/SkillManager';
import { MonsterState } from '#game/module/fight/state/MonsterState';
import { MonsterTidalState } from '#game/module/fight/state/MonsterTidalState';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Monster } from './Monster';

const BLAST_DAMAGE = 990;
const TOO_CLOSE = 0.1;

const place = new Vec2();

/** Comes down the screen toward the hero's line: only the height between the two counts. */
@component('MonsterTidal')
export class MonsterTidal extends Monster {
  /** Comes straight down at its row's speed. */
  get bAligning(): boolean {
    return false;
  }

  /** Width of a zigzag kind's way. */
  get sMoveRange(): number | undefined {
    return undefined;
  }

  override registerState(): void {
    if (this._stateMachine) return;
    this.setStates(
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

  override isOffScreen(): boolean {
    return false;
  }

  override isInAttackRange(): -1 | 0 | 1 {
    const target = this.steering.targetAgent1;
    if (!target) return -1;
    const gap = Math.abs(this.node.y - target.node.y);
    const reach = this.property!.cut.atkArea + target.radius;
    if (gap > reach) return -1;
    return gap < TOO_CLOSE * reach ? 1 : 0;
  }

  /** Its killer isn't told. */
  override toDead(_hurt?: Hurt.Data): void {
    if (this.cutStateTag === State.Type.DEAD) return;
    this._stateMachine!.changeState(State.Type.DEAD);
    if (this.skillMgr?.hasMainID(SkillId.Blast)) this.skillMgr.use(SkillId.Blast);
  }

  /** Whoever blows himself up dies of it. */
  override onSkill({ id }: BaseSkill): void {
    if (!SelfDestructSkill.includes(id)) return;
    this.curHp -= BLAST_DAMAGE;
    this.toDead();
  }

  /** Never below the field. */
  override setPosition({ x, y }: Point): void {
    super.setPosition(place.setVal(x, Math.max(y, this.game?.scenceSize[2] ?? y)));
  }
}
