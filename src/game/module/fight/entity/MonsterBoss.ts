import { component, log, Tween, Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { Game } from '#game/module/fight/Game';
import { SkillManager } from '#game/module/fight/skill/SkillManager';
import { MonsterState } from '#game/module/fight/state/MonsterState';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { EntityType } from './EntityType';
import { MonsterElite } from './MonsterElite';

/** Where its body lands. */
const GROUND = -43;
const REACH = 30;

const away = new Vec2();

/** Drops into the fight, uses its skills by their reach, and keeps the hero out of its body. */
@component('MonsterBoss')
export class MonsterBoss extends MonsterElite {
  /** Its entrance is over: until then it stands still. */
  isReadyShow = false;
  /** When it last left its skill state. */
  lastSkillTime = 0;
  /** Where its body hangs before it drops. */
  private hangsAt = 0;

  override onLoad(): void {
    super.onLoad();
    this.hangsAt = this.roleNode?.y ?? 0;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeCall(on, CallID.Fight_GetBoss, this.getBoss, this);
  }

  getBoss(): this {
    return this;
  }

  override init(): void {
    super.init();
    this.buffMgr?.clearBuff();
    this.skillMgr ??= new SkillManager(this);
    this.skillMgr.onReady = () => this.findSkill();
    for (const id of this.monCfg.skill ?? []) this.addSkill(id, false);
    if (this.roleNode) this.radius = this.roleNode.width / 3;
    this.reachOut(REACH);
    this.showBoss();
  }

  override registerState(): void {
    if (!this._stateMachine) {
      this.setStates([
        new MonsterState.IdleState(this, false),
        new MonsterState.MoveState(this, false),
        new MonsterState.AttackState(this),
        new MonsterState.DeadState(this, false),
        new MonsterState.BeHit(this, false),
        new MonsterState.Skill(this, false),
      ]);
    }
    this._stateMachine!.changeState(State.Type.IDLE);
  }

  showBoss(): void {
    log.info('Boss出场动画');
    this.isReadyShow = false;
    Game.tween(this.roleNode!)
      .set({ y: this.hangsAt })
      .to(1.2, { y: GROUND }, { easing: 'bounceOut' })
      .delay(0.2)
      .call(() => {
        this.isReadyShow = true;
        this.toMove();
      })
      .start();
    this.delayByGame(() => this.setAnimation('show'));
  }

  /** The next boss in this node has an entrance of its own. */
  override cleanEvent(): void {
    super.cleanEvent();
    if (this.roleNode) Tween.stopAllByTarget(this.roleNode);
  }

  /** Uses the ready skill that reaches farthest. */
  toSkill(): void {
    const { skillMgr } = this;
    if (!skillMgr?.readySkill.length) return;
    skillMgr.maxGap = 0;
    this._stateMachine!.changeState(State.Type.SKILL, skillMgr.readySkill[0].id);
    this.delayByGame(() => this.findSkill(), 0.1);
  }

  /** Its prefab brings its figure. */
  override setAmClip(): void {}

  override toBeHit(distance = 0): void {
    if (!this._stateMachine!.isHasState([State.Type.DEAD, State.Type.SKILL]))
      this._stateMachine!.changeState(State.Type.BEHIT, distance);
  }

  override onUpdate(dt: number): void {
    if (this.isReadyShow) super.onUpdate(dt);
  }

  onCollisionStay({ comp: hero }: FCollider): void {
    if (hero?.entityType !== EntityType.Role || this.targetGap >= this.radius) return;
    away.set(hero.position).subSelf(this.position).normalizeSelf();
    hero.setPosition(away.addSelf(hero.position));
  }

  private findSkill(): void {
    this.skillMgr?.getReadySkill(0);
  }
}
