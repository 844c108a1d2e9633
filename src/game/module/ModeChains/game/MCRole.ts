import { component, type Point, type Size, Vec2 } from '#engine';
import type { GameSkeleton } from '#game/component/GameSkeleton';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { Cfg } from '#game/config/Cfg';
import { BuffId, RoleId } from '#game/config/ids';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import { Role } from '#game/module/fight/entity/Role';
import { wearSkeleton } from '#game/module/fight/entity/wearSkeleton';
import { ModeCfg } from '#game/module/fight/Game';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GameUtil } from '#game/util/GameUtil';
import type { ChainsWorld } from './ChainsWorld';
import { touchOf } from './contact';
import { PassType, RoundStatus } from './kinds';
import { KNOCK_OUT, knockOut, standUp } from './knockOut';

/** Share of the hit points in high difficulty. */
const FRAIL = 0.2;
/** A buff with this `object` is meant for the dragons. */
const FOR_ENEMIES = 1;
const LAVA_SERPENT = 12;
const TWINKLE = 0.1;
const ANYWHERE = [-Infinity, Infinity, -Infinity, Infinity];

/** Weapons that stand beside the hero, by their skill. */
const WEAPON_STANDS: Record<number, string> = {
  9040: 'build05e',
  9060: 'build03e',
  9100: 'buildjg',
  91200: 'kpbl',
  91220: 'kpbl',
  91240: 'kpbl',
  91260: 'kpbl',
  91600: 'sdkpbl',
  91620: 'sdkpbl',
  91640: 'sdkpbl',
  91660: 'sdkpbl',
};

/** The hero of a chapter. He fires by himself; the player moves or turns him. */
@component('MCRole')
export class MCRole extends Role {
  /** Revives that are left. */
  reliveNum = Manager.vo.switchVo.dragonRevive;
  attackAmList = ['attack', 'attack2', 'attack3'];
  /** What each skill has dealt in this fight. */
  readonly damagePanel: Record<number, number> = {};
  /** Where he may go: [left, right, bottom, top]. */
  limitSize: [left: number, right: number, bottom: number, top: number] | null = null;
  /** How far he has swayed. */
  private _time = 0;

  override get game(): ChainsWorld {
    return super.game as ChainsWorld;
  }

  override get settingScale(): number {
    return this.property?.base.Scale ?? 1;
  }

  override get canFire(): boolean {
    return this.game.bronMonsterMgr?.cutStatus === RoundStatus.BATTLE;
  }

  /** Where he can't walk, drops come from everywhere. */
  override get Picking(): number {
    return this.game.passType === PassType.D360 ? Number.POSITIVE_INFINITY : super.Picking;
  }

  get attackAm(): string {
    if (this.game.passType === PassType.ForwardMoveExtend) return 'attack';
    return GameUtil.randomArr(this.attackAmList) ?? 'attack';
  }

  // ── Start

  override init(): void {
    super.init();
    this.reliveNum = Manager.vo.switchVo.dragonRevive;
    this.limitSize = null;
    this._time = 0;
    for (const skill in this.damagePanel) delete this.damagePanel[skill];
    for (const figure of KNOCK_OUT) Manager.loader.preloadRes(figure);
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.node.changeListener(on, ListenID.Fight_SpawnHurt, this.onSpawnHurt, this);
  }

  /** The level says who he is. */
  override setRole(): void {
    const { game } = this;
    const roleId = game.pathData.roleId ?? RoleId.ChapterHero;
    this.roleId = roleId;
    this.myData = Cfg.RoleUnlock.get(roleId) ?? null;
    this.property ??= new Property.Vo(this);
    this.property.set(ModeCfg.Role.find({ roleId }));
    if (game.passParam.isHighDiff) this.property.set({ hp: FRAIL * this.property.base.hp });
    this.updateProperty();
    const { startSkill, startBuff } = this.myData ?? {};
    if (startSkill) this.addSkill(startSkill, true, true);
    if (startBuff) this.addBuff(startBuff);
    this.forwardDirection.setVal(0, 1);
    this.initHp();
    void this.showLife();
  }

  private async showLife(): Promise<void> {
    const { game } = this;
    const bar = await game.createLifeBar(this);
    bar.isPermanent = game.passType === PassType.Move;
    if (game.miniGameCfg.type !== LAVA_SERPENT) return;
    bar.posType = 2;
    bar.offset = new Vec2(0, -0.8 * this.radius);
    bar.node.scale = 1.5;
  }

  // ── Look

  override get myData(): Readonly<RoleUnlockRow> | null {
    return this._myData;
  }

  override set myData(row: Readonly<RoleUnlockRow> | null) {
    this._myData = row;
    if (row?.spine) void this.wear(row.spine, row.skin);
  }

  private async wear(spine: string, skin?: string): Promise<void> {
    const skeleton = this.mySkeleton;
    if (!skeleton || !(await wearSkeleton(skeleton, spine)) || !this.isActive) return;
    this.attackAmList = skeleton.animationNames.filter((name) => name.includes('attack'));
    this.setAnimation('idle', true);
    if (this.isSeenFromAbove) {
      this.forwardDirection.setVal(0, -1);
      skeleton.setSkin('f');
    } else if (skin) skeleton.setSkin(skin);
    this.onNewSize(this.roleNode!.size);
  }

  private get isSeenFromAbove(): boolean {
    return this.game.passType === PassType.D360;
  }

  /** Seen from above, his middle is where he stands. */
  override onNewSize(size: Size): void {
    this.fitTo(size);
    const { collider, node, game } = this;
    this._haedPosition.y *= this.drawn;
    game.lineNode.setPosition(node.x, node.y);
    if (!this.isSeenFromAbove) return;
    collider?.offset.setVal(0, 0);
    this._haedPosition.y *= 0.7;
    this._bodyPosition.setVal(0, 0);
    this.skillMgr?.launchPoint.setVal(0, 0);
    this.botEffectBox?.setPosition(0, 0);
    this.topEffectBox?.setPosition(0, 0);
  }

  /** How many times his size he is drawn. */
  private get drawn(): number {
    return this.roleNode!.scaleY;
  }

  /** Where the dragons strike: they take him for as large as he is, not as he is drawn. */
  get crown(): Vec2 {
    return this.position.add(new Vec2(0, this._haedPosition.y / this.drawn));
  }

  override materialTwinkle(): void {
    this._mals?.setProperty('setwhite', 0.6);
    this.delayByGame(() => this._mals?.setProperty('setwhite', 0), TWINKLE);
  }

  // ── Movement

  override setPosition(place: Point): void {
    const [left, right, bottom, top] = this.limitSize ?? ANYWHERE;
    const x = GameUtil.clampf(place.x, left, right);
    super.setPosition({ x, y: GameUtil.clampf(place.y, bottom, top) });
  }

  override setJoyStickPos(direction: Point): void {
    if (!this.isDead) this.toMove(direction);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.game?.passType === PassType.Breakout && this.isActive) this.sway(dt);
  }

  /** From side to side, but not while he shoots. */
  private sway(dt: number): void {
    if (this.firstSkill?.isExcuteIng) return;
    this._time += (dt * this.maxSpeed) / 100;
    this.node.x = Math.sin(this._time) * this.game.scenceSize[1];
  }

  // ── Hits

  protected override bearHit(hurt: Hurt.Data): void {
    this.game.showDamageDisplay(hurt, this.haedPosition);
    if (this.curHp > 0) return;
    this.toDead();
    quorinSdk.vibrate(0);
  }

  onCollisionEnter(other: FCollider): void {
    const hurt = touchOf(other.comp, true);
    if (hurt) this.behit(hurt);
  }

  onCollisionStay(other: FCollider): void {
    const hurt = touchOf(other.comp, false);
    if (hurt) this.behit(hurt);
  }

  // ── Death

  override toDead(): void {
    if (this.isDead) return;
    this.node.emit(ListenID.Fight_Dead);
    this.isDead = true;
    this.game.sendEvent('BatchFail');
    this.playAction('die');
    Manager.audio.playAudio(SoundDefine.skill_hqhit);
    this.isCanRelive = this.reliveNum > 0 && !this.game.passParam.isHighDiff;
    if (this.isCanRelive) {
      this.reliveNum--;
      Notifier.send(ListenID.Fight_OpenReliveView);
    } else Notifier.send(ListenID.Fight_End, false);
    knockOut(this, this.game);
  }

  override relive(): void {
    Manager.audio.playAudio(SoundDefine.gamerevive);
    this.game.clearAllBullet();
    this.buffMgr?.clearDebuff();
    this.isDead = false;
    standUp(this, this.game);
    this.setAnimation('idle', true);
    this.initHp();
    this.addBuff(BuffId.Safe);
    this.materialTwinkle();
    void this.showLife();
    Notifier.send(ListenID.Fight_SetPause, false);
  }

  // ── Buffs and skills

  /** Some cards weaken the dragons. */
  override addBuff(id: number, layers = 1): BuffItem | undefined {
    const row = ModeCfg.Buff.get(id);
    if (row?.object !== FOR_ENEMIES) return super.addBuff(id, layers);
    for (const dragon of this.game.chainsList) dragon.addBuffByData(row, layers);
    return undefined;
  }

  /** As strong as the player's equipment. */
  override addSkill(id: number, isAuto = true, isStart = false): BaseSkill | undefined {
    const row = ModeBackpackHeroModel.instance.userEquipPack.getSkillCfg(id);
    return row && this.addSkillByData(row, isAuto, isStart);
  }

  override addSkillByData(row: BagSkillRow, isAuto = true, isStart = false): BaseSkill | undefined {
    const isByHand = this.game.passType === PassType.Breakout;
    const skill = super.addSkillByData(row, isAuto && !isByHand, isStart);
    if (!skill) return undefined;
    if (WEAPON_STANDS[row.id]) void this.placeWeapon(skill);
    this.damagePanel[row.id] ??= 0;
    return skill;
  }

  private async placeWeapon(skill: BaseSkill): Promise<void> {
    const [x = 0, y = 0] = skill.skillCfg.releasePos ?? [];
    const weapon: GameSkeleton = await Manager.loader.loadSpineNode(
      `bones/role/${WEAPON_STANDS[skill.id]}`,
      { nodeAttr: { parent: this.node, x, y }, spAttr: { defaultAnimation: 'idle', loop: true } },
      this.node,
    );
    skill.mySkeleton = weapon;
  }

  override onSkill(skill: BaseSkill): void {
    const figure = WEAPON_STANDS[skill.id] ? skill.mySkeleton : this.mySkeleton;
    figure?.playQueue([this.attackAm, 'idle']);
  }

  /** Counts what each skill deals; a skill that another one fired counts for that one. */
  onSpawnHurt({ ownerSkill, val }: Hurt.Data): void {
    if (!ownerSkill) return;
    const id = ownerSkill.belongSkillID || ownerSkill.id;
    this.damagePanel[id] = (this.damagePanel[id] ?? 0) + val;
  }

  /** A card brings another hero to his side. */
  override addPetList(roleId: number): void {
    this.game.createRolePet(roleId, this);
  }
}
