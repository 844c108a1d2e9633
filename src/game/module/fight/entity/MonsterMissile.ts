import { component } from '#engine';
import { State } from '#game/fsm/State';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { SelfDestructSkill } from '#game/module/fight/skill/SkillManager';
import { MonsterMissileState, MonsterState } from '#game/module/fight/state/index';
import type { LifeLabel } from '#game/module/fight/ui/LifeLabel';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Monster } from './Monster';

/** Value of `posType` that places the label on the body instead of above the head. */
const BODY_LABEL_POSITION_TYPE = 2;

/** A missile that flies to a point. It explodes there, or earlier if it is shot down. */
@component('MonsterMissile')
export class MonsterMissile extends Monster {
  /** Label that shows the missile's hit points. */
  LifeLabel: LifeLabel | null = null;

  override init(): void {
    super.init();
    void this.createHpLabel();
  }

  override registerState(): void {
    if (this._stateMachine) return;
    this.createStateMachine(
      [
        new MonsterState.AttackState(this),
        new MonsterState.IdleState(this),
        new MonsterState.BeHit(this, false),
        new MonsterState.DeadState(this, false),
        new MonsterMissileState.MoveState(this, false),
      ],
      new MonsterState.GlobalState(this),
    );
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    const hitResult = super.behit(hurt);
    this.updateHpLabel();
    return hitResult;
  }

  override isOffScreen(): boolean {
    return false;
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.cutStateTag === State.Type.DEAD) return;
    const blastSkill = this.firstSkill;
    // Using the skill calls `onSkill`, which calls this method again. By then, the skill is already in use, so there
    // is only one explosion.
    if (blastSkill && SelfDestructSkill.includes(blastSkill.id)) this.skillMgr!.use(blastSkill.id);
    this._stateMachine!.changeState(State.Type.DEAD);
    hurt?.owner?.onKill(this.monCfg);
  }

  override onSkill({ id }: BaseSkill): void {
    if (SelfDestructSkill.includes(id)) this.toDead(this.getHurt());
  }

  override cleanEvent(): void {
    super.cleanEvent();
    this.LifeLabel = null;
  }

  private async createHpLabel(): Promise<void> {
    const lifeId = this.ID;
    const label = await this.game!.createLifeLabel(this, { active: true });
    if (this.ID !== lifeId || !this.isActive) {
      label.remove();
      return;
    }
    label.posType = BODY_LABEL_POSITION_TYPE;
    this.LifeLabel = label;
    this.updateHpLabel();
  }

  private updateHpLabel(): void {
    if (this.LifeLabel) this.LifeLabel.string = Math.max(0, Math.ceil(this.curHp));
  }
}
