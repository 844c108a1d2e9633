import { component, type Size } from '#engine';
import { MonsterKind } from '#game/config/MonsterCfg';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { Monster } from '#game/module/fight/entity/Monster';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { MCBossState } from '#game/module/fight/state/MCBossState';
import { MonsterState } from '#game/module/fight/state/MonsterState';
import type { Hurt } from '#game/module/fight/util/Hurt';
import type { ChainsWorld } from './ChainsWorld';

/** What can be hit, as a share of the art. */
const HEAD_SIZE = 0.4;
const CLAW_SIZE = 0.15;
/** Seconds between two looks at the parts' skills. */
const CHECK = 0.1;
/** Where it bursts in the end, from its middle: most of its face is above. */
const BURSTS = [
  [-170, 230],
  [150, 80],
  [-90, 10],
  [190, 260],
  [-210, 120],
  [60, 290],
  [0, 140],
];
/** Seconds that a part rests after a skill. */
const REST = 5;

/**
 * A part of the divine dragon: a head and its claws, which stand still and share their hit points. The head stays until all
 * of them are spent, and the world says whose skill comes next.
 */
@component('MCBoss')
export class MCBoss extends Monster {
  private _skilldt = 0;
  private _skillWatcher: Watcher | undefined;

  override get game(): ChainsWorld {
    return super.game as ChainsWorld;
  }

  get isHead(): boolean {
    return this.monCfg.type === MonsterKind.Boss;
  }

  override init(): void {
    const share = this.isHead ? HEAD_SIZE : CLAW_SIZE;
    this.colliderScaleSet = { w: share, h: share };
    super.init();
    // By hand: none of them casts on its own.
    for (const id of this.monCfg.skill ?? []) this.addSkill(id, false);
    this.property!.set({ speed: 0 });
    this.updateProperty();
    this.forwardDirection.setVal(0, -100);
    this.game.bossMaxHp += this.maxAllHp;
  }

  override registerState(): void {
    if (this._stateMachine) return;
    this.setStates(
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

  /** It has no plain attack. */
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
    if (this._skilldt < CHECK) return;
    this._skilldt = 0;
    game.checkBossSkill();
  }

  /** What hits a spent head hurts the claws. */
  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (!this.isHead || this.curHp >= 0) return super.behit(hurt);
    return this.game.bossParts.find((part) => part !== this)?.behit(hurt);
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.isHead) return;
    this.game.bossSkilling.delete(this);
    super.toDead(hurt);
  }

  /** The last blow: it bursts all over, but the head stays. */
  shatter(): void {
    const { x, y } = this.bodyPosition;
    this.materialTwinkle();
    this.game.burstApart(BURSTS.map(([right, up]) => ({ x: x + right, y: y + up })));
  }

  /** Its turn lasts as long as its shots, and a while longer. */
  override onSkill(skill: BaseSkill): void {
    const { bossSkilling } = this.game;
    const { dur, barrageNum, barrageCd, releaseCount } = skill.cutVo;
    bossSkilling.add(this);
    this._skillWatcher?.cancel();
    this._skillWatcher = this.delayByGame(
      () => bossSkilling.delete(this),
      REST + (dur + barrageNum * barrageCd) * releaseCount,
    );
  }
}
