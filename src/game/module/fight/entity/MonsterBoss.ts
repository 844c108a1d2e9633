import { component, log, Tween, Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { Game } from '#game/module/fight/Game';
import { SkillManager } from '#game/module/fight/skill/SkillManager';
import { MonsterState } from '#game/module/fight/state/index';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { EntityType } from './EntityType';
import { MonsterElite } from './MonsterElite';

/** The y position at which the boss's body lands. */
const BODY_LANDING_Y = -43;
const ATTACK_RANGE = 30;

const tempPushDirection = new Vec2();

/**
 * A boss that drops into the fight, and pushes the hero away when they overlap. It only uses skills if a subclass
 * registers the states in `bossStates`.
 */
@component('MonsterBoss')
export class MonsterBoss extends MonsterElite {
  /** Whether the entrance animation has finished. Until then, the boss stands still. */
  isReadyShow = false;
  /** Time at which the boss last finished a skill, in seconds. */
  lastSkillTime = 0;
  /** The y position of the boss's body before it drops into the fight. */
  private initialBodyY = 0;

  override onLoad(): void {
    super.onLoad();
    this.initialBodyY = this.roleNode?.y ?? 0;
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
    this.skillMgr.onReady = () => this.refreshReadySkillList();
    for (const id of this.monCfg.skill ?? []) this.addSkill(id, false);
    if (this.roleNode) this.radius = this.roleNode.width / 3;
    this.setAttackRange(ATTACK_RANGE);
    this.showBoss();
  }

  override registerState(): void {
    if (!this._stateMachine) {
      this.createStateMachine([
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
      .set({ y: this.initialBodyY })
      .to(1.2, { y: BODY_LANDING_Y }, { easing: 'bounceOut' })
      .delay(0.2)
      .call(() => {
        this.isReadyShow = true;
        this.toMove();
      })
      .start();
    this.delayByGame(() => this.setAnimation('show'));
  }

  /** Also stops the entrance animation, because the next boss that reuses this node starts its own. */
  override cleanEvent(): void {
    super.cleanEvent();
    if (this.roleNode) Tween.stopTweensOf(this.roleNode);
  }

  /** Uses the ready skill with the longest range. */
  toSkill(): void {
    const { skillMgr } = this;
    if (!skillMgr?.readySkill.length) return;
    skillMgr.maxGap = 0;
    this._stateMachine!.changeState(State.Type.SKILL, skillMgr.readySkill[0].id);
    this.delayByGame(() => this.refreshReadySkillList(), 0.1);
  }

  /** Does nothing, because the boss's prefab already contains the skeleton. */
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
    tempPushDirection.set(hero.position).subSelf(this.position).normalizeSelf();
    hero.setPosition(tempPushDirection.addSelf(hero.position));
  }

  private refreshReadySkillList(): void {
    this.skillMgr?.getReadySkill(0);
  }
}
