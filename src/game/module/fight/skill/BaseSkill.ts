import {
  type AnyFields,
  classNameOf,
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
import { type BulletFields, type BulletVo, bulletPath } from '#game/module/fight/Bullet/BulletVo';
import { BulletVoPool } from '#game/module/fight/Bullet/BulletVoPool';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { ModeCfg } from '#game/module/fight/Game';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { ReleasePoints } from './ReleasePoints';
import { SkillFigures } from './SkillFigures';
import type { SkillValues } from './SkillValues';
import type { Data as SubSkill } from './Sub';
import { wayTo } from './spread';
import type { Trigger, TriggerData } from './TriggerData';
import { findTargets, placesOf, type Target } from './targets';

const { Release } = GameSeting;
/** A longer tick is a pause that ends: its time is not for the next cast. */
const MOST_SPARE = 0.15;

/** A skill of a fighter. It casts on its cooldown; its class says what a release spawns. */
export class BaseSkill extends SkillFigures {
  /** Place in its owner's list when it was added. */
  index = -1;
  /** It casts by itself when it is ready. */
  isAuto = false;
  isStartSkill = false;
  isExcuteIng = false;
  /** Shots and figures that it keeps, and that go with it. */
  readonly cutBullet: BulletBase[] = [];
  readonly cutEffect: Node[] = [];
  /** Sound of its releases and its shots: the class's own unless the row names one. */
  audioID: number | undefined;
  /** Of a sub-skill: the skill that fired it last, which the damage is counted for. */
  belongSkillID: number | undefined;

  /** The figure that it moves: its owner's, or a weapon of its own. */
  mySkeleton: Skeleton | null = null;
  /** False before `load` and after `unload`: what arrives then is too late. */
  isLoaded = false;
  /** Releases done in this cast. */
  protected _cutExcuteNum = 0;
  private readonly releasePoints = new ReleasePoints(this);
  private _cd = 0;
  /** Its manager knows that this cooldown is over. */
  private isTold = false;
  /** By so much was the last tick of this cooldown too long: the next cooldown is as much shorter. */
  private spare = 0;
  /** Seconds left of this release, and until the next one. */
  private bulletTime = 0;
  private releaseTime = 0;
  /** Shots made so far in this cast. */
  private atkExcuteNum = 0;

  // ── Values

  /** Its own values: modes may change them, and call `checkGain` then. */
  get skillCfg(): SkillValues {
    return this._skillCfg;
  }

  set skillCfg(row: BagSkillRow) {
    this.takeRow(row);
    // One that fires itself would build copies of itself without end; its gains come with the next buff.
    if (!this._skillCfg.subId.some(([id]) => id === row.id)) this.checkGain();
    this.audioID = row.soundId || this.audioID;
  }

  checkGain(): void {
    this.applyGains();
    this.resetSubSkill();
    this._cutVo.buffId = this.curBuffId;
  }

  /** The owner's buffs have changed. */
  onBuff(_change?: unknown): void {
    this.checkGain();
  }

  // ── Life

  load(): void {
    this.isLoaded = true;
    this.clearAllBullet();
    this.excuteBuffToEnemy(this._owner, Release.OnLoad);
    this.excuteBuffToEnemy(this._owner, Release.OnBinding);
    this.mySkeleton = this._owner.mySkeleton;
    this.preload();
  }

  unload(): void {
    this.isLoaded = false;
    this.clearAllBullet();
    this.excuteBuffToEnemy(this._owner, Release.OnBinding);
  }

  /** The shot goes with the skill. */
  protected keep(bullet: BulletBase): void {
    this.forgetLostBullets();
    this.cutBullet.push(bullet);
  }

  /** One whose life ended by itself may already fly for somebody else. */
  protected forgetLostBullets(): void {
    this.cutBullet.forReverse((bullet, k) => {
      if (!bullet.belongsTo(this)) this.cutBullet.splice(k, 1);
    });
  }

  clearAllBullet(): void {
    this.forgetLostBullets();
    while (this.cutBullet.length > 0) this.cutBullet.pop()!.removeEntityToUpdate();
    while (this.cutEffect.length > 0) this.cutEffect.pop()!.destroy();
  }

  /** What its next cast will need. */
  preload(): void {
    const look = this.bulletId ? Cfg.BulletEffect.get(this.bulletId) : undefined;
    if (look) Manager.loader.preloadRes(bulletPath(look.prefab));
    if (look?.res) Manager.loader.preloadRes(look.res);
    for (const [id] of this.curBuffId) {
      const effect = ModeCfg.Buff.get(id)?.res?.[0];
      if (effect) Manager.loader.preloadRes(effect);
    }
  }

  // ── Cycle

  get isReady(): boolean {
    return !this.isExcuteIng && this.isCool;
  }

  /** Its cooldown is over. */
  get isCool(): boolean {
    return this._cd >= this._cutVo.cd;
  }

  get cutCDLimt(): number {
    return this._cutVo.cd;
  }

  set cutCDLimt(seconds: number) {
    this._cutVo.cd = seconds;
  }

  /** Share of the cooldown that is still to run. */
  get cdSchedule(): number {
    const { cd } = this._cutVo;
    return cd > 0 ? Math.max(0, (cd - this._cd) / cd) : 0;
  }

  onUpdate(dt: number): void {
    if (!this.isExcuteIng) this.coolDown(dt);
    else if (this.releaseTime > 0) {
      this.releaseTime -= dt;
      if (this.releaseTime <= 0) this.checkTarget();
    } else {
      this.bulletTime -= dt;
      if (this.bulletTime < 0) this.excuteEnd();
    }
  }

  /** Casts on demand. */
  use(): void {
    if (this.isReady && this._owner.canFire) this.checkTarget();
  }

  onReady(): void {
    this.mgr.onReady(this.id);
  }

  /** Starts a release if there is anybody to hit. */
  checkTarget(): void {
    const targets = this.targetList;
    if (targets.length > 0) this.excute(targets);
    else this.excuteEnd();
  }

  /** Starts a release: classes go on from here with their shots. */
  excute(targets: readonly Target[] = []): void {
    const { barrageNum, barrageCd, dur, animation } = this._cutVo;
    if (this.audioID) Manager.audio.playAudio(this.audioID);
    this.bulletTime = dur + (barrageNum - 1) * barrageCd;
    this.isExcuteIng = true;
    if (this._cutExcuteNum === 0) this.atkExcuteNum = 0;
    this._owner.node.emit(ListenID.Fight_OnSkill, this, targets);
    this.raise(Release.Start);
    if (animation) this.mySkeleton?.playQueue([animation, 'move']);
  }

  excuteEnd(): void {
    if (!this.isExcuteIng) return;
    this._cutExcuteNum++;
    if (this._cutExcuteNum < this._cutVo.releaseCount) this.releaseTime = this._cutVo.releaseCd;
    else this.setCoolingTime();
  }

  /** Ends the cast. */
  setCoolingTime(): void {
    this._cd = this.spare;
    this.spare = 0;
    this.isTold = false;
    this._cutExcuteNum = 0;
    this.isExcuteIng = false;
    this.raise(Release.SetCoolingTime);
    this._owner.node.emit(ListenID.Fight_EntityUseSkillEnd, this._cutVo);
    this.releasePoints.refill();
  }

  restartCooldown(): void {
    this._cd = 0;
  }

  private coolDown(dt: number): void {
    if (!this.isCool) {
      this.isTold = false;
      this._cd += dt;
      if (this.isCool) this.spare = Math.min(this._cd - this._cutVo.cd, MOST_SPARE);
    }
    // Also when a buff has made the cooldown shorter, or longer again.
    if (!this.isTold && this.isCool && this._cutVo.cd > 0) {
      this.isTold = true;
      this.onReady();
    }
    if (this.isAuto) this.use();
  }

  private raise(release: GameSeting.Release): void {
    this.checkSubSkill(release, { pos: this.launchPoint.clone() });
    this.excuteBuffToEnemy(this._owner, release);
  }

  // ── Targets

  get targetList(): Target[] {
    return findTargets(this);
  }

  /** Foes in reach, nearest first, in a list that the next query refills. */
  protected inReach(maxNum?: number): OrganismBase[] {
    return this.game.getTarget({ target: this._owner, radius: this.dis, maxNum });
  }

  /** Foes near a place, one a shot and nearest first, as places. */
  protected nearest(query: { pos: Point; ignoreID?: number[]; minRadius?: number }): Vec2[] {
    const { dis, game, _owner: owner } = this;
    const found = game.LatticeElementMap.seekByPos({ ...query, radius: dis, targetCamp: [owner.atkCamp] });
    return placesOf(found.slice(0, this._cutVo.barrageNum));
  }

  // ── Shots

  /** Damage of one shot, in the owner's one record: copy it at once. */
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

  /** The record of its next shot; what is given goes before the skill's own values. */
  getBulletVo(extra: BulletFields = {}): BulletVo {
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
      ...extra,
    });
    vo.startPos.addSelf(this.barrageOffset);
    this.atkExcuteNum++;
    if (this.atkExcuteNum === this.totalMagazineNum)
      vo.hurt.critRate += this.skillBuff.getor(GameatrDefine.lastAttackCrit, 0);
    return vo;
  }

  /** How its shots look. */
  private get bulletId(): number {
    return this.skillBuff.get(GameatrDefine.replaceBullet) || this._cutVo.bulletId || 0;
  }

  /** Brings a shot into the world. */
  protected shoot(extra: BulletFields, values: AnyFields = {}): Promise<BulletBase> {
    const vo = this.getBulletVo(extra);
    return this.game.spawnBullet(vo.bulletPath, vo, values);
  }

  /** From the launch point at a place. */
  protected shootAt(place: Point, extra: BulletFields = {}, values?: AnyFields): Promise<BulletBase> {
    const startPos = this.launchPoint;
    return this.shoot({ startPos, targetPos: place, shootDir: wayTo(startPos, place), ...extra }, values);
  }

  /** Runs for each of so many shots, one after the other, as long as the owner is there. */
  protected inTurn(count: number, run: (index: number) => void, delay = 0): void {
    for (let index = 0; index < count; index++) {
      this._owner.delayByGame(() => run(index), delay + index * this._cutVo.barrageCd);
    }
  }

  /** A shot without art, for what only hurts. */
  spawnBlankBullet(startPos: Point, extra: BulletFields = {}, kind = 'Blank'): Promise<BulletBase> {
    const vo = this.getBulletVo({ ...extra, startPos });
    return this.game.spawnBullet(bulletPath(`Bullet_${kind}`), vo);
  }

  /** Its living shots in the world. */
  get bulletNum(): number {
    const { bulletId } = this._cutVo;
    let living = 0;
    for (const bullet of this.game.bulletList)
      if (bullet.isActive && bullet.vo.bulletId === bulletId) living++;
    return living;
  }

  // ── Buffs and sub-skills at release points

  get subSkill(): SubSkill[] {
    return this.releasePoints.subSkills;
  }

  get curBuffId(): SkillValues['buffId'] {
    return this.releasePoints.buffs;
  }

  get subSkillId(): SkillValues['subId'] {
    return this.releasePoints.subRows;
  }

  excuteBuffToEnemy(target: OrganismBase, release: GameSeting.Release = Release.Hit): void {
    this.releasePoints.giveBuffs(target, release);
  }

  createBuffTo(target: OrganismBase | null | undefined, id: number): void {
    this.releasePoints.giveBuff(target, id);
  }

  resetSubSkill(): void {
    this.releasePoints.resetSubSkills();
  }

  checkSubSkill(release: GameSeting.Release, data: TriggerData = {}): void {
    this.releasePoints.fire(release, data);
  }

  /** What a sub-skill does when it is triggered. */
  fire(_data: Trigger): void {
    log.warn(`[${classNameOf(this)}][fire]未定义:`, this.id);
  }
}

registerClass('BaseSkill', BaseSkill);
