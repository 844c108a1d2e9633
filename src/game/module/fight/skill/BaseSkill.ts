import {
  type AnyFields,
  classNameOf,
  log,
  type Node,
  type Point,
  registerClass,
  type Skeleton,
  Vec2,
} from '#engine';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { Cfg, copyRow } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import { type BulletFields, type BulletVo, bulletPath } from '#game/module/fight/Bullet/BulletVo';
import { BulletVoPool } from '#game/module/fight/Bullet/BulletVoPool';
import type { AttrMap, BuffItem } from '#game/module/fight/buff/BuffItem';
import { nullMap, type OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game, ModeCfg } from '#game/module/fight/Game';
import type { BulletMagazine } from '#game/module/fight/ui/BulletMagazine';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { GameUtil } from '#game/util/GameUtil';
import { familyOf } from './families';
import { applyGains } from './gains';
import type { SkillManager } from './SkillManager';
import { type SkillValues, withDefaults } from './SkillValues';
import type { Data as SubSkill } from './Sub';
import { fan, wayTo } from './spread';
import type { Trigger, TriggerData } from './TriggerData';
import { findTargets, placesOf, type Target } from './targets';

const { Release, SpawningPos } = GameSeting;

const DESIGN_HEIGHT = 1334;
const MAGAZINE = 'ui/fight/BulletMagazine';
const SPREAD_ANGLES = [0, 30, 50, 80, 120, 160, 200, 240, 290, 330];

/** A skill of a fighter. It casts on its cooldown; its class says what a release spawns. */
export class BaseSkill {
  id = 0;
  skillMainID = 0;
  lv = 1;
  /** Place in its owner's list when it was added. */
  index = -1;
  /** It casts by itself when it is ready. */
  isAuto = false;
  isStartSkill = false;
  isExcuteIng = false;
  protected isLoaded = false;
  subSkill: SubSkill[] = [];
  /** Shots and figures that it keeps, and that go with it. */
  readonly cutBullet: BulletBase[] = [];
  readonly cutEffect: Node[] = [];
  /** Sound of its releases and its shots: the class's own unless the row names one. */
  audioID: number | undefined;
  /** Of a sub-skill: the skill that fired it last, which the damage is counted for. */
  belongSkillID: number | undefined;
  magazineUI: BulletMagazine | undefined;

  /** The figure that it moves: its owner's, or a weapon of its own. */
  mySkeleton: Skeleton | null = null;
  /** Seconds until the first shot from a magazine. */
  protected magazineReloadTime = 0.3;
  /** Releases done in this cast. */
  protected _cutExcuteNum = 0;
  private readonly _launchPoint = new Vec2();
  private _owner!: OrganismBase;
  private _skillCfg!: SkillValues;
  private _cutVo!: SkillValues;
  private _cd = 0;
  /** Seconds left of this release, and until the next one. */
  private bulletTime = 0;
  private releaseTime = 0;
  /** Shots of a whole cast, and those made so far. */
  private atkNum = 0;
  private atkExcuteNum = 0;
  private _cutMagazineNum = 1;

  setOwner(owner: OrganismBase): void {
    this._owner = owner;
  }

  getOwner(): OrganismBase {
    return this._owner;
  }

  get game(): NonNullable<typeof Game.mgr> {
    return Game.mgr!;
  }

  get mgr(): SkillManager {
    return this._owner.skillMgr!;
  }

  // ── Values

  /** Its own values: modes may change them, and call `checkGain` then. */
  get skillCfg(): SkillValues {
    return this._skillCfg;
  }

  set skillCfg(row: BagSkillRow) {
    this.id = row.id;
    this.skillMainID = familyOf(row.id);
    this._skillCfg = withDefaults(copyRow(row));
    this._cutVo = { ...this._skillCfg, buffId: [...this._skillCfg.buffId], subId: [...this._skillCfg.subId] };
    // One that fires itself would build copies of itself without end; its gains come with the next buff.
    if (!this._skillCfg.subId.some(([id]) => id === row.id)) this.checkGain();
    this.lv = row.lv;
    this.audioID = row.soundId || this.audioID;
  }

  /** The values at work: its own, raised by the owner's buffs. */
  get cutVo(): SkillValues {
    return this._cutVo;
  }

  protected get _param(): number[] {
    return this._skillCfg.param ?? [];
  }

  checkGain(): void {
    this.applyGains();
    this.resetSubSkill();
    this._cutVo.buffId = this.curBuffId;
    this.atkNum = this.totalMagazineNum;
  }

  /** The owner's buffs have changed. */
  onBuff(_change?: unknown): void {
    this.checkGain();
  }

  /** The owner's active buffs that are bound to this family, and what they add up to. */
  get skillBuffItem(): BuffItem[] {
    return this._owner.buffMgr?.getSpecificBuff({ skillID: this.skillMainID }) ?? [];
  }

  get skillBuff(): AttrMap {
    return this._owner.buffMgr?.getSpecificBuffAttr({ skillID: this.skillMainID }) ?? nullMap;
  }

  /** Reach in world units. */
  get dis(): number {
    const { height } = GameUtil.getRealDesignSize();
    return (this._cutVo.dis / DESIGN_HEIGHT) * height + (this._owner.property?.cut.atkArea ?? 0);
  }

  /** The layer of its shots. */
  get showTier(): Node {
    return this.game.getShowTier(this._cutVo.showTier);
  }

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

  private applyGains(): void {
    applyGains(this._cutVo, this._skillCfg, this.skillBuff);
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

  /** What its first cast will need. */
  private preload(): void {
    const look = this.bulletId ? Cfg.BulletEffect.get(this.bulletId) : undefined;
    if (look) Manager.loader.preloadRes(bulletPath(look.prefab));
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
    if (this.cutMagazineNum === 0) this.cutMagazineNum = this.totalMagazineNum;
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
    this.raise(GameSeting.Release.Start);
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
    this.restartCooldown();
    this._cutExcuteNum = 0;
    this.isExcuteIng = false;
    this.raise(GameSeting.Release.SetCoolingTime);
    this._owner.node.emit(ListenID.Fight_EntityUseSkillEnd, this._cutVo);
    this.refillSubSkills();
  }

  restartCooldown(): void {
    this._cd = 0;
  }

  private coolDown(dt: number): void {
    if (!this.isCool) {
      this._cd += dt;
      if (this.isCool) this.onReady();
    }
    if (this.isAuto) this.use();
  }

  private raise(release: GameSeting.Release): void {
    this.checkSubSkill(release, { pos: this.launchPoint.clone() });
    this.excuteBuffToEnemy(this._owner, release);
  }

  // ── Places and directions

  /** Where its shots start, in one vector: copy what you keep. */
  get launchPoint(): Vec2 {
    const { releasePos, skillFixedLaunch } = this._cutVo;
    const place = this._launchPoint.set(this._owner.position).addSelf(this.mgr.launchPoint);
    if (releasePos) place.setVal(place.x + (releasePos[0] || 0), place.y + (releasePos[1] || 0));
    return skillFixedLaunch ? place.setX(0) : place;
  }

  /** The way that the owner faces. */
  get joytPos(): Vec2 {
    return this._owner.forwardDirection;
  }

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

  /** One direction a shot, fanned around the given one. */
  radioScattering(direction: Vec2 = this.joytPos.clone()): Vec2[] {
    return fan(direction, this._cutVo.barrageNum, this._cutVo.barrageAngle);
  }

  /** A small random shift of each shot's start. */
  get barrageOffset(): Vec2 {
    const { offSet, barrageAngle: most } = this._cutVo;
    if (offSet === 1 || !most) return new Vec2();
    return new Vec2(Game.random(-most, most), Game.random(-most, most));
  }

  /** One angle a shot, apart from each other, turned by chance. */
  get radioAngle(): number[] {
    const turn = Game.random(1, 360);
    return GameUtil.getRandomInArray(SPREAD_ANGLES, this._cutVo.barrageNum).map((angle) => angle + turn);
  }

  /** One angle a shot, evenly all around. */
  get bisectionAngle(): number[] {
    const { barrageNum } = this._cutVo;
    return Array.from({ length: barrageNum }, (_, k) => (k * 360) / barrageNum);
  }

  /** One place a shot, somewhere in reach of the owner. */
  get rangeRadio(): Vec2[] {
    const { dis } = this;
    const { position, radius } = this._owner;
    return Array.from({ length: this._cutVo.barrageNum }, () =>
      GameUtil.AngleAndLenToPos(Game.random(0, 360), Game.random(radius, dis)).add(position),
    );
  }

  // ── Shots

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
    if (this.atkExcuteNum === this.atkNum)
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

  // ── Magazine

  get totalMagazineNum(): number {
    return this._cutVo.barrageNum * this._cutVo.releaseCount;
  }

  get cutMagazineNum(): number {
    return this._cutMagazineNum;
  }

  set cutMagazineNum(left: number) {
    this._cutMagazineNum = left;
    this.magazineUI?.resetState(left, this.totalMagazineNum);
  }

  /** Shows the cartridges, by default over the owner's head. */
  protected loadBulletMagazine(attributes: AnyFields = {}): void {
    const { game, _owner: owner } = this;
    void Manager.loader.loadPrefab(MAGAZINE).then((node) => {
      if (Game.mgr !== game || !this.isLoaded) {
        node.destroy();
        return;
      }
      const parent = owner.topEffectBox ?? owner.node;
      node.setAttribute({ parent, position: owner.haedPosition.subSelf(owner.position), ...attributes });
      this.cutEffect.push(node);
      this.magazineUI = node.getComponent('BulletMagazine') as BulletMagazine;
      this.cutMagazineNum = this.totalMagazineNum;
    });
  }

  // ── Buffs and sub-skills at release points

  /** The row's buffs, and those that buffs of the owner add by chance. */
  get curBuffId(): SkillValues['buffId'] {
    const added = this.addedBy(GameatrDefine.buffEffect).filter(({ buff }) => buff.isWeight);
    return [...this._skillCfg.buffId, ...added.map(({ data }) => data as SkillValues['buffId'][number])];
  }

  get subSkillId(): SkillValues['subId'] {
    const { subId } = this._skillCfg;
    const added = this.addedBy(GameatrDefine.buffSubSkill).map(({ data }) => data as (typeof subId)[number]);
    // What a buff brings to every skill is not for those that it brings.
    return added.some(([id]) => id === this.id) ? subId : [...subId, ...added];
  }

  /** Rows that the owner's buffs hold for this very skill. */
  private addedBy(attribute: GameatrDefine): { buff: BuffItem; data: number[] }[] {
    const buffs = this._owner.buffMgr?.getSpecificBuff({ skillID: this.id }) ?? [];
    return buffs.flatMap((buff) =>
      buff.specialMap.filter(({ type }) => type === attribute).map(({ data }) => ({ buff, data })),
    );
  }

  /** Gives the buffs of a release point to whom they are meant for. */
  excuteBuffToEnemy(target: OrganismBase, release: GameSeting.Release = Release.Hit): void {
    for (const [id, when, whom] of this._cutVo.buffId) {
      if (when !== release) continue;
      if (whom === SpawningPos.Self) this.createBuffTo(this._owner, id);
      else if (whom === SpawningPos.ToParent) this.createBuffTo(this._owner.parent, id);
      else this.createBuffTo(target, id);
    }
  }

  createBuffTo(target: OrganismBase | null | undefined, id: number): void {
    const row = ModeCfg.Buff.get(id);
    if (!row || !target || (row.weight && !Game.weightFloat(row.weight))) return;
    const buff = target.addBuffByData(row, 1);
    if (!buff) return;
    buff.checkGain(undefined, undefined, this._owner.buffMgr?.getSpecificBuffAttr({ buffID: id }) ?? nullMap);
    buff.setCaster(this._owner);
  }

  resetSubSkill(): void {
    this.subSkill = this.mgr.analysisData(this.subSkillId, this._owner);
    for (const { ID, skill } of this.subSkill) {
      if (!skill) continue;
      skill.skillCfg.dam = this._skillCfg.dam * (ModeCfg.Skill.get(ID)?.dam ?? 0);
      skill.applyGains();
    }
    this.refillSubSkills();
  }

  private refillSubSkills(): void {
    const { subRelease } = this._cutVo;
    for (const entry of this.subSkill) entry.canFireNum = subRelease;
  }

  /** Fires the sub-skills of a release point. */
  checkSubSkill(release: GameSeting.Release, data: TriggerData = {}): void {
    for (const entry of this.subSkill) {
      if (entry.release === release) entry.use({ ...data, belongSkillID: this.id });
    }
  }

  /** What a sub-skill does when it is triggered. */
  fire(_data: Trigger): void {
    log.warn(`[${classNameOf(this)}][fire]未定义:`, this.id);
  }
}

registerClass('BaseSkill', BaseSkill);
