import {
  type AnyFields,
  getClassName,
  log,
  type Node,
  type Point,
  registerClass,
  type Skeleton,
  type Vec2,
} from '#engine';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import { type BulletOptions, type BulletVo, bulletPath } from '#game/module/fight/Bullet/BulletVo';
import { BulletVoPool } from '#game/module/fight/Bullet/BulletVoPool';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { ModeCfg } from '#game/module/fight/Game';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { getDirection } from './directions';
import { SkillProperties } from './SkillProperties';
import type { SkillValues } from './SkillValues';
import type { Data as SubSkill } from './Sub';
import type { PositionedTrigger, TriggerData } from './TriggerData';
import { TriggeredSkillEffects } from './TriggeredSkillEffects';
import { copyPositions, findTargets, type SkillTarget } from './targets';

const { Release } = GameSeting;
/**
 * Maximum number of seconds by which a long tick can shorten the next cooldown. Longer ticks mostly occur after a
 * pause, and paused time must not count.
 */
const MAX_COOLDOWN_CARRYOVER_SECONDS = 0.15;

/**
 * A skill of an entity, which is cast when its cooldown is over. Each cast consists of one or more volleys
 * (`releaseCount`). Subclasses define what a volley creates, for example bullets or an effect. The tables don't use all
 * subclasses yet.
 */
export class BaseSkill extends SkillProperties {
  /** Index in the owner's skill list when the skill was added. */
  index = -1;
  /** Whether the skill is cast automatically as soon as it is ready. */
  isAuto = false;
  isStartSkill = false;
  isExcuteIng = false;
  /** Bullets that are removed together with the skill. */
  readonly cutBullet: BulletBase[] = [];
  /** Effects that are removed together with the skill. */
  readonly cutEffect: Node[] = [];
  /** ID of the sound for volleys and bullets. Subclasses may have a default sound, which the table row can replace. */
  audioID: number | undefined;
  /** For sub-skills: ID of the skill that last triggered this sub-skill. Damage is added to that skill's statistics. */
  belongSkillID: number | undefined;

  /** The skeleton that the skill animates. It belongs to the owner or to a weapon. */
  mySkeleton: Skeleton | null = null;
  /** False before `load` and after `unload`. Assets that finish loading while it is false are discarded. */
  isInUse = false;
  /** Number of volleys already finished in the current cast. */
  protected _cutExcuteNum = 0;
  private readonly triggeredEffects = new TriggeredSkillEffects(this);
  private _cd = 0;
  /** Whether the manager has been notified that the current cooldown is over. */
  private hasReportedCooldownEnd = false;
  /** Seconds by which the last tick exceeded the cooldown. The next cooldown is shortened by this time. */
  private cooldownCarryoverSeconds = 0;
  /** Seconds until the current volley ends. */
  private bulletTime = 0;
  /** Seconds until the next volley starts. */
  private releaseTime = 0;
  /** Number of bullets created in the current cast. */
  private atkExcuteNum = 0;

  // ── The skill's attributes

  /** The skill's own values, without bonuses from buffs. Modes that change them must call `checkGain` afterwards. */
  get skillCfg(): SkillValues {
    return this._skillCfg;
  }

  set skillCfg(row: BagSkillRow) {
    this.setSkillRow(row);
    // A skill that triggers itself would create copies of itself endlessly here. Its bonuses are applied later, when
    // the owner's buffs change.
    if (!this._skillCfg.subId.some(([id]) => id === row.id)) this.checkGain();
    this.audioID = row.soundId || this.audioID;
  }

  checkGain(): void {
    this.applyBuffBonuses();
    this.resetSubSkill();
    this._cutVo.buffId = this.curBuffId;
  }

  /** Called when the owner's buffs have changed. */
  onBuff(_change?: unknown): void {
    this.checkGain();
  }

  // ── Loading and unloading

  load(): void {
    this.isInUse = true;
    this.clearAllBullet();
    this.excuteBuffToEnemy(this._owner, Release.OnLoad);
    this.excuteBuffToEnemy(this._owner, Release.OnBinding);
    this.mySkeleton = this._owner.mySkeleton;
    this.preloadAssets();
  }

  unload(): void {
    this.isInUse = false;
    this.clearAllBullet();
    this.excuteBuffToEnemy(this._owner, Release.OnBinding);
  }

  /** Registers the bullet, so that it is removed together with the skill. */
  protected registerBullet(bullet: BulletBase): void {
    this.removeRecycledBullets();
    this.cutBullet.push(bullet);
  }

  /** Removes recycled bullets from the list, because other skills may already be reusing them. */
  protected removeRecycledBullets(): void {
    this.cutBullet.forReverse((bullet, k) => {
      if (!bullet.belongsTo(this)) this.cutBullet.splice(k, 1);
    });
  }

  clearAllBullet(): void {
    this.removeRecycledBullets();
    while (this.cutBullet.length > 0) this.cutBullet.pop()!.removeEntityToUpdate();
    while (this.cutEffect.length > 0) this.cutEffect.pop()!.destroy();
  }

  /** Preloads the assets that the next cast needs. */
  preloadAssets(): void {
    const bulletRow = this.bulletId ? Cfg.BulletEffect.get(this.bulletId) : undefined;
    if (bulletRow) Manager.loader.preloadRes(bulletPath(bulletRow.prefab));
    if (bulletRow?.res) Manager.loader.preloadRes(bulletRow.res);
    for (const [id] of this.curBuffId) {
      const effect = ModeCfg.Buff.get(id)?.res?.[0];
      if (effect) Manager.loader.preloadRes(effect);
    }
  }

  // ── Casting the skill

  get isReady(): boolean {
    return !this.isExcuteIng && this.isCooldownOver;
  }

  get isCooldownOver(): boolean {
    return this._cd >= this._cutVo.cd;
  }

  get cutCDLimt(): number {
    return this._cutVo.cd;
  }

  set cutCDLimt(seconds: number) {
    this._cutVo.cd = seconds;
  }

  /** Remaining fraction of the cooldown, from 0 to 1. */
  get cdSchedule(): number {
    const { cd } = this._cutVo;
    return cd > 0 ? Math.max(0, (cd - this._cd) / cd) : 0;
  }

  onUpdate(dt: number): void {
    if (!this.isExcuteIng) this.updateCooldown(dt);
    else if (this.releaseTime > 0) {
      this.releaseTime -= dt;
      if (this.releaseTime <= 0) this.checkTarget();
    } else {
      this.bulletTime -= dt;
      if (this.bulletTime < 0) this.excuteEnd();
    }
  }

  /** Casts the skill if it is ready. */
  use(): void {
    if (this.isReady && this._owner.canFire) this.checkTarget();
  }

  onReady(): void {
    this.mgr.onReady(this.id);
  }

  /** Starts a volley if there is a target. */
  checkTarget(): void {
    const targets = this.targetList;
    if (targets.length > 0) this.excute(targets);
    else this.excuteEnd();
  }

  /** Starts a volley. Subclasses extend this method to create their bullets. */
  excute(targets: readonly SkillTarget[] = []): void {
    const { barrageNum, barrageCd, dur, animation } = this._cutVo;
    if (this.audioID) Manager.audio.playAudio(this.audioID);
    this.bulletTime = dur + (barrageNum - 1) * barrageCd;
    this.isExcuteIng = true;
    if (this._cutExcuteNum === 0) this.atkExcuteNum = 0;
    this._owner.node.emit(ListenID.Fight_OnSkill, this, targets);
    this.triggerBuffsAndSubSkills(Release.Start);
    if (animation) this.mySkeleton?.playQueue([animation, 'move']);
  }

  excuteEnd(): void {
    if (!this.isExcuteIng) return;
    this._cutExcuteNum++;
    if (this._cutExcuteNum < this._cutVo.releaseCount) this.releaseTime = this._cutVo.releaseCd;
    else this.setCoolingTime();
  }

  /** Ends the cast and starts the cooldown. */
  setCoolingTime(): void {
    this._cd = this.cooldownCarryoverSeconds;
    this.cooldownCarryoverSeconds = 0;
    this.hasReportedCooldownEnd = false;
    this._cutExcuteNum = 0;
    this.isExcuteIng = false;
    this.triggerBuffsAndSubSkills(Release.SetCoolingTime);
    this._owner.node.emit(ListenID.Fight_EntityUseSkillEnd, this._cutVo);
    this.triggeredEffects.resetSubSkillTriggerLimits();
  }

  restartCooldown(): void {
    this._cd = 0;
  }

  private updateCooldown(dt: number): void {
    if (!this.isCooldownOver) {
      this.hasReportedCooldownEnd = false;
      this._cd += dt;
      if (this.isCooldownOver)
        this.cooldownCarryoverSeconds = Math.min(this._cd - this._cutVo.cd, MAX_COOLDOWN_CARRYOVER_SECONDS);
    }
    // Check this at every tick, because a buff can also end the cooldown by shortening it.
    if (!this.hasReportedCooldownEnd && this.isCooldownOver && this._cutVo.cd > 0) {
      this.hasReportedCooldownEnd = true;
      this.onReady();
    }
    if (this.isAuto) this.use();
  }

  private triggerBuffsAndSubSkills(release: GameSeting.Release): void {
    this.checkSubSkill(release, { pos: this.launchPoint.clone() });
    this.excuteBuffToEnemy(this._owner, release);
  }

  // ── Finding targets

  get targetList(): SkillTarget[] {
    return findTargets(this);
  }

  /** Returns the enemies in range, nearest first. The next query reuses the returned list. */
  protected findEnemiesInRange(maxNum?: number): OrganismBase[] {
    return this.game.getTarget({ target: this._owner, radius: this.dis, maxNum });
  }

  /** Returns the positions of the enemies nearest to a point, at most one for each bullet. */
  protected findNearestEnemyPositions(query: {
    pos: Point;
    ignoreID?: number[];
    minRadius?: number;
  }): Vec2[] {
    const { dis, game, _owner: owner } = this;
    const found = game.LatticeElementMap.seekByPos({ ...query, radius: dis, targetCamp: [owner.atkCamp] });
    return copyPositions(found.slice(0, this._cutVo.barrageNum));
  }

  // ── Creating bullets

  /** The damage of one bullet. The returned object belongs to the owner and is reused, so copy it immediately. */
  get hurt(): Hurt.Data {
    const { dam, skillCrit, skillCritNum, repelDic, damCd } = this._cutVo;
    const hurt = this._owner.getHurt(dam);
    hurt.ownerSkill = this;
    hurt.critRate += skillCrit;
    hurt.critValRate += skillCritNum;
    hurt.hitBack = repelDic;
    hurt.hurCd = damCd;
    return hurt;
  }

  /** Creates the data of the next bullet. `overrides` replace the skill's own values. */
  getBulletVo(overrides: BulletOptions = {}): BulletVo {
    const { _cutVo: cut, _owner: owner } = this;
    const vo = BulletVoPool.spawn();
    vo.belongSkill = this;
    vo.hurt.clone(this.hurt);
    vo.hurt.bulletVo = vo;
    vo.campType = owner.campType;
    vo.setAttribute({
      lifeTime: cut.barrageTime,
      crossNum: cut.isPen,
      scale: cut.scale,
      belong: owner.entityType,
      speed: cut.barrangeSpeed || 500,
      bulletId: this.bulletId,
      startPos: owner.bodyPosition,
      ...overrides,
    });
    vo.startPos.addSelf(this.barrageOffset);
    this.atkExcuteNum++;
    if (this.atkExcuteNum === this.totalMagazineNum)
      vo.hurt.critRate += this.skillBuff.getor(GameatrDefine.lastAttackCrit, 0);
    return vo;
  }

  /** ID of the `BulletEffect` row that defines how the bullets look. */
  private get bulletId(): number {
    return this.skillBuff.get(GameatrDefine.replaceBullet) || this._cutVo.bulletId || 0;
  }

  /** Creates a bullet and adds it to the fight. */
  protected shootBullet(overrides: BulletOptions, values: AnyFields = {}): Promise<BulletBase> {
    const vo = this.getBulletVo(overrides);
    return this.game.spawnBullet(vo.bulletPath, vo, values);
  }

  /** Shoots a bullet from the launch point at a position. */
  protected shootBulletAt(
    position: Point,
    overrides: BulletOptions = {},
    values?: AnyFields,
  ): Promise<BulletBase> {
    const startPos = this.launchPoint;
    return this.shootBullet(
      { startPos, targetPos: position, shootDir: getDirection(startPos, position), ...overrides },
      values,
    );
  }

  /** Calls `createBullet` once for each bullet, at the interval that the skill defines. Stops when the owner dies. */
  protected scheduleBullets(count: number, createBullet: (index: number) => void, delay = 0): void {
    for (let index = 0; index < count; index++) {
      this._owner.delayByGame(() => createBullet(index), delay + index * this._cutVo.barrageCd);
    }
  }

  /** Like `scheduleBullets`, but creates one bullet for each target, position or direction in the list. */
  protected scheduleBulletForEach<T>(
    list: readonly T[],
    createBullet: (item: T, index: number) => void,
  ): void {
    // Copy the list, because searches for targets reuse the lists that they return.
    const items = [...list];
    this.scheduleBullets(items.length, (index) => createBullet(items[index], index));
  }

  /** Creates an invisible bullet, for damage without a visible source. */
  spawnBlankBullet(startPos: Point, overrides: BulletOptions = {}, name = 'Blank'): Promise<BulletBase> {
    const vo = this.getBulletVo({ ...overrides, startPos });
    return this.game.spawnBullet(bulletPath(`Bullet_${name}`), vo);
  }

  /** Number of active bullets with this skill's `bulletId`, including those of other skills. */
  get bulletNum(): number {
    const { bulletId } = this._cutVo;
    let activeCount = 0;
    for (const bullet of this.game.bulletList)
      if (bullet.isActive && bullet.vo.bulletId === bulletId) activeCount++;
    return activeCount;
  }

  // ── Buffs and sub-skills that the skill triggers

  get subSkill(): SubSkill[] {
    return this.triggeredEffects.subSkills;
  }

  get curBuffId(): SkillValues['buffId'] {
    return this.triggeredEffects.buffEntries;
  }

  get subSkillId(): SkillValues['subId'] {
    return this.triggeredEffects.subSkillEntries;
  }

  excuteBuffToEnemy(target: OrganismBase, release: GameSeting.Release = Release.Hit): void {
    this.triggeredEffects.applyBuffs(target, release);
  }

  createBuffTo(target: OrganismBase | null | undefined, id: number): void {
    this.triggeredEffects.applyBuff(target, id);
  }

  resetSubSkill(): void {
    this.triggeredEffects.recreateSubSkills();
  }

  checkSubSkill(release: GameSeting.Release, data: TriggerData = {}): void {
    this.triggeredEffects.triggerSubSkills(release, data);
  }

  /** Defines what the skill does when another skill triggers it. */
  fire(_data: PositionedTrigger): void {
    log.warn(`[${getClassName(this)}][fire]未定义:`, this.id);
  }
}

registerClass('BaseSkill', BaseSkill);
