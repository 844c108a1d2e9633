import { component } from '#engine';
import { State } from '#game/fsm/State';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { SelfDestructSkill } from '#game/module/fight/skill/SkillManager';
import { MonsterMissileState } from '#game/module/fight/state/MonsterMissileState';
import { MonsterState } from '#game/module/fight/state/MonsterState';
import type { LifeLabel } from '#game/module/fight/ui/LifeLabel';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Monster } from './Monster';

/** At the body. */
const AT_BODY = 2;

/** Flies to a point and explodes there, or where it is shot down. */
@component('MonsterMissile')
export class MonsterMissile extends Monster {
  /** Shows its hit points. */
  LifeLabel: LifeLabel | null = null;

  override init(): void {
    super.init();
    void this.addLabel();
  }

  override registerState(): void {
    if (this._stateMachine) return;
    this.setStates(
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
    const landed = super.behit(hurt);
    this.showHp();
    return landed;
  }

  override isOffScreen(): boolean {
    return false;
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.cutStateTag === State.Type.DEAD) return;
    const blast = this.firstSkill;
    // Its cast comes back here by `onSkill`; by then the skill isn't ready, so there is one explosion.
    if (blast && SelfDestructSkill.includes(blast.id)) this.skillMgr!.use(blast.id);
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

  private async addLabel(): Promise<void> {
    const life = this.ID;
    const label = await this.game!.createLifeLabel(this, { active: true });
    if (this.ID !== life || !this.isActive) {
      label.remove();
      return;
    }
    label.posType = AT_BODY;
    this.LifeLabel = label;
    this.showHp();
  }

  private showHp(): void {
    if (this.LifeLabel) this.LifeLabel.string = Math.max(0, Math.ceil(this.curHp));
  }
}
