import { component, type Size } from '#engine';
import { MonsterType } from '#game/config/MonsterCfg';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { Monster } from '#game/module/fight/entity/Monster';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { MCBossState, MonsterState } from '#game/module/fight/state/index';
import type { Hurt } from '#game/module/fight/util/Hurt';
import type { ChapterWorld } from './ChapterWorld';

/** Size of the head's collider as a fraction of the art's size. */
const HEAD_COLLIDER_SCALE = 0.4;
/** Size of a claw's collider as a fraction of the art's size. */
const CLAW_COLLIDER_SCALE = 0.15;
const SKILL_CHECK_INTERVAL_SECONDS = 0.1;
/** Offsets of the final explosions from the centre of the head. Most of the face is above the centre. */
const EXPLOSION_OFFSETS = [
  [-170, 230],
  [150, 80],
  [-90, 10],
  [190, 260],
  [-210, 120],
  [60, 290],
  [0, 140],
];
/** Seconds for which a part of the boss rests after a skill. */
const REST_SECONDS_AFTER_SKILL = 5;

/**
 * A part of the divine dragon, a boss that consists of a head and its claws. The parts don't move. A claw disappears
 * when its own hit points are used up, but the head stays until the whole boss is defeated. The world decides which
 * part uses the next skill.
 */
@component('MCBoss')
export class MCBoss extends Monster {
  private _skilldt = 0;
  private _skillWatcher: Watcher | undefined;

  override get game(): ChapterWorld {
    return super.game as ChapterWorld;
  }

  get isHead(): boolean {
    return this.monCfg.type === MonsterType.Boss;
  }

  override init(): void {
    const colliderRatio = this.isHead ? HEAD_COLLIDER_SCALE : CLAW_COLLIDER_SCALE;
    this.colliderScaleSet = { w: colliderRatio, h: colliderRatio };
    super.init();
    // Don't cast the skills automatically, because the world decides which part of the boss uses the next skill.
    for (const id of this.monCfg.skill ?? []) this.addSkill(id, false);
    this.property!.set({ speed: 0 });
    this.updateProperty();
    this.forwardDirection.setVal(0, -100);
    this.game.bossMaxHp += this.maxAllHp;
  }

  override registerState(): void {
    if (this._stateMachine) return;
    this.createStateMachine(
      [
        new MCBossState.IdleState(this),
        new MCBossState.MoveState(this),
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

  /** Always out of range, because the boss has no normal attack. */
  override isInAttackRange(): -1 {
    return -1;
  }

  override onNewSize(size: Size): void {
    super.onNewSize(size);
    if (this.isHead && this.skillMgr) this.skillMgr.launchPoint.y -= 80;
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (!this.isHead) return;
    const { game } = this;
    game.bossHp = game.bossParts.reduce((sum, { curHp }) => sum + Math.max(curHp, 0), 0);
    this._skilldt += dt;
    if (this._skilldt < SKILL_CHECK_INTERVAL_SECONDS) return;
    this._skilldt = 0;
    game.checkBossSkill();
  }

  /** Once the head has no hit points left, hits on it damage the claws. */
  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (!this.isHead || this.curHp >= 0) return super.behit(hurt);
    return this.game.bossParts.find((part) => part !== this)?.behit(hurt);
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.isHead) return;
    this.game.bossSkilling.delete(this);
    super.toDead(hurt);
  }

  /** Shows explosions all over the defeated boss. The head itself stays visible. */
  showExplosions(): void {
    const { x, y } = this.bodyPosition;
    this.materialTwinkle();
    this.game.explodeLargeEnemy(EXPLOSION_OFFSETS.map(([right, up]) => ({ x: x + right, y: y + up })));
  }

  /** Marks this boss part as busy until its bullets have disappeared and it has rested. */
  override onSkill(skill: BaseSkill): void {
    const { bossSkilling } = this.game;
    const { dur, barrageNum, barrageCd, releaseCount } = skill.cutVo;
    bossSkilling.add(this);
    this._skillWatcher?.cancel();
    this._skillWatcher = this.delayByGame(
      () => bossSkilling.delete(this),
      REST_SECONDS_AFTER_SKILL + (dur + barrageNum * barrageCd) * releaseCount,
    );
  }
}
