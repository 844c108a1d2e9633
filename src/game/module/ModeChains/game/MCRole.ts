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
import { loadSkeletonData } from '#game/module/fight/entity/loadSkeletonData';
import { Role } from '#game/module/fight/entity/Role';
import { ModeCfg } from '#game/module/fight/Game';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GameUtil } from '#game/util/GameUtil';
import { LAVA_SERPENT_LEVEL_TYPE } from '../levelInfo';
import type { ChapterWorld } from './ChapterWorld';
import { PassType, RoundStatus } from './enums';
import { KNOCKOUT_ASSET_PATHS, knockOut, standUp } from './knockOut';
import { takeContactHit } from './takeContactHit';

/** Fraction of the usual hit points that the hero has at high difficulty. */
const HERO_HP_FACTOR_AT_HIGH_DIFFICULTY = 0.2;
/** Buffs with this value in the `object` column affect the dragons. */
const BUFF_TARGET_TYPE_ENEMIES = 1;
const HIT_FLASH_SECONDS = 0.1;
const NO_MOVEMENT_LIMITS = [-Infinity, Infinity, -Infinity, Infinity];

/** Skeletons of the weapons that are placed next to the hero, by skill ID. */
const WEAPON_SKELETON_NAME_BY_SKILL_ID: Record<number, string> = {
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

/** The hero of a chapter, who shoots automatically. The player moves or turns him. */
@component('MCRole')
export class MCRole extends Role {
  /** Number of remaining revives. */
  reliveNum = Manager.vo.switchVo.dragonRevive;
  attackAmList = ['attack', 'attack2', 'attack3'];
  /** Damage dealt in this fight, by skill ID. */
  readonly damagePanel: Record<number, number> = {};
  /** Area where the hero can move: [left, right, bottom, top]. Null if there are no limits. */
  limitSize: [left: number, right: number, bottom: number, top: number] | null = null;
  /** Phase of the hero's movement from side to side, in radians. */
  private _time = 0;

  override get game(): ChapterWorld {
    return super.game as ChapterWorld;
  }

  override get settingScale(): number {
    return this.property?.base.Scale ?? 1;
  }

  override get canFire(): boolean {
    return this.game.bronMonsterMgr?.cutStatus === RoundStatus.BATTLE;
  }

  /** In levels where the hero can't walk, pickups fly to him from any distance. */
  override get Picking(): number {
    return this.game.passType === PassType.D360 ? Number.POSITIVE_INFINITY : super.Picking;
  }

  get attackAm(): string {
    if (this.game.passType === PassType.ForwardMoveExtend) return 'attack';
    return GameUtil.randomArr(this.attackAmList) ?? 'attack';
  }

  // ── Setting up the hero

  override init(): void {
    super.init();
    this.reliveNum = Manager.vo.switchVo.dragonRevive;
    this.limitSize = null;
    this._time = 0;
    for (const skill in this.damagePanel) delete this.damagePanel[skill];
    for (const skeleton of KNOCKOUT_ASSET_PATHS) Manager.loader.preloadRes(skeleton);
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.node.changeListener(on, ListenID.Fight_SpawnHurt, this.onSpawnHurt, this);
  }

  /** Sets up the hero that the level's table row defines. */
  override setRole(): void {
    const { game } = this;
    const roleId = game.pathData.roleId ?? RoleId.ChapterHero;
    this.roleId = roleId;
    this.myData = Cfg.RoleUnlock.get(roleId) ?? null;
    this.property ??= new Property.Vo(this);
    this.property.set(ModeCfg.Role.find({ roleId }));
    if (game.passParam.isHighDiff)
      this.property.set({ hp: HERO_HP_FACTOR_AT_HIGH_DIFFICULTY * this.property.base.hp });
    this.updateProperty();
    this.addStartingSkillAndBuff(this.myData);
    this.forwardDirection.setVal(0, 1);
    this.initHp();
    void this.showLifeBar();
  }

  private async showLifeBar(): Promise<void> {
    const { game } = this;
    const bar = await game.createLifeBar(this);
    bar.isPermanent = game.passType === PassType.Move;
    if (game.miniGameCfg.type !== LAVA_SERPENT_LEVEL_TYPE) return;
    bar.posType = 2;
    bar.offset = new Vec2(0, -0.8 * this.radius);
    bar.node.scale = 1.5;
  }

  // ── Displaying the hero

  override get myData(): Readonly<RoleUnlockRow> | null {
    return this.heroConfig;
  }

  override set myData(row: Readonly<RoleUnlockRow> | null) {
    this.heroConfig = row;
    if (row?.spine) void this.loadHeroSkeleton(row.spine, row.skin);
  }

  private async loadHeroSkeleton(spine: string, skin?: string): Promise<void> {
    const skeleton = this.mySkeleton;
    if (!skeleton || !(await loadSkeletonData(skeleton, spine)) || !this.isActive) return;
    this.attackAmList = skeleton.animationNames.filter((name) => name.includes('attack'));
    this.setAnimation('idle', true);
    if (this.isTopDown) {
      this.forwardDirection.setVal(0, -1);
      skeleton.setSkin('f');
    } else if (skin) skeleton.setSkin(skin);
    this.onNewSize(this.roleNode!.size);
  }

  private get isTopDown(): boolean {
    return this.game.passType === PassType.D360;
  }

  /**
   * Adapts the hero to the size of the art. If the hero is seen from above, the centre of the body is at the node's
   * position.
   */
  override onNewSize(size: Size): void {
    this.fitColliderToArt(size);
    const { collider, node, game } = this;
    this._haedPosition.y *= this.heroNodeScale;
    game.lineNode.setPosition(node.x, node.y);
    if (!this.isTopDown) return;
    collider?.offset.setVal(0, 0);
    this._haedPosition.y *= 0.7;
    this._bodyPosition.setVal(0, 0);
    this.skillMgr?.launchPoint.setVal(0, 0);
    this.botEffectBox?.setPosition(0, 0);
    this.topEffectBox?.setPosition(0, 0);
  }

  /** Displayed scale of the hero, relative to his actual size. */
  private get heroNodeScale(): number {
    return this.roleNode!.scaleY;
  }

  /**
   * Top of the hero's head, where the dragons attack. It depends on the hero's actual size, not on his displayed size.
   */
  get topOfHead(): Vec2 {
    return this.position.add(new Vec2(0, this._haedPosition.y / this.heroNodeScale));
  }

  override materialTwinkle(): void {
    this._mals?.setProperty('setwhite', 0.6);
    this.delayByGame(() => this._mals?.setProperty('setwhite', 0), HIT_FLASH_SECONDS);
  }

  // ── Moving the hero

  override setPosition(position: Point): void {
    const [left, right, bottom, top] = this.limitSize ?? NO_MOVEMENT_LIMITS;
    const x = GameUtil.clampf(position.x, left, right);
    super.setPosition({ x, y: GameUtil.clampf(position.y, bottom, top) });
  }

  override setJoyStickPos(direction: Point): void {
    if (!this.isDead) this.toMove(direction);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.game?.passType === PassType.Breakout && this.isActive) this.swaySideways(dt);
  }

  /** Moves the hero from side to side, except while the hero is shooting. */
  private swaySideways(dt: number): void {
    if (this.firstSkill?.isExcuteIng) return;
    this._time += (dt * this.maxSpeed) / 100;
    this.node.x = Math.sin(this._time) * this.game.scenceSize[1];
  }

  // ── Taking hits

  protected override onDamageTaken(hurt: Hurt.Data): void {
    this.game.showDamageDisplay(hurt, this.haedPosition);
    if (this.curHp > 0) return;
    this.toDead();
    quorinSdk.vibrate(0);
  }

  onCollisionEnter({ comp }: FCollider): void {
    takeContactHit(this, comp, true);
  }

  onCollisionStay({ comp }: FCollider): void {
    takeContactHit(this, comp, false);
  }

  // ── Death and revival

  override toDead(): void {
    // A bullet that is still flying can't turn the victory into a defeat.
    if (this.isDead || this.game.bronMonsterMgr?.isVictoryShown) return;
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
    this.addBuff(BuffId.ShortInvulnerability);
    this.materialTwinkle();
    void this.showLifeBar();
    Notifier.send(ListenID.Fight_SetPause, false);
  }

  // ── Adding buffs and skills

  /** Adds a buff to the hero, or to all dragons if the buff is meant for them. */
  override addBuff(id: number, stacks = 1): BuffItem | undefined {
    const row = ModeCfg.Buff.get(id);
    if (row?.object !== BUFF_TARGET_TYPE_ENEMIES) return super.addBuff(id, stacks);
    for (const dragon of this.game.chainsList) dragon.addBuffByData(row, stacks);
    return undefined;
  }

  /** Adds a skill at the level that the player's equipment defines. */
  override addSkill(id: number, isAuto = true, isStart = false): BaseSkill | undefined {
    const row = ModeBackpackHeroModel.instance.userEquipPack.getSkillCfg(id);
    return row && this.addSkillByData(row, isAuto, isStart);
  }

  override addSkillByData(row: BagSkillRow, isAuto = true, isStart = false): BaseSkill | undefined {
    const isByHand = this.game.passType === PassType.Breakout;
    const skill = super.addSkillByData(row, isAuto && !isByHand, isStart);
    if (!skill) return undefined;
    if (WEAPON_SKELETON_NAME_BY_SKILL_ID[row.id]) void this.showWeapon(skill);
    this.damagePanel[row.id] ??= 0;
    return skill;
  }

  private async showWeapon(skill: BaseSkill): Promise<void> {
    const [x = 0, y = 0] = skill.skillCfg.releasePos ?? [];
    const weapon: GameSkeleton = await Manager.loader.loadSpineNode(
      `bones/role/${WEAPON_SKELETON_NAME_BY_SKILL_ID[skill.id]}`,
      { nodeAttr: { parent: this.node, x, y }, spAttr: { defaultAnimation: 'idle', loop: true } },
      this.node,
    );
    skill.mySkeleton = weapon;
  }

  override onSkill(skill: BaseSkill): void {
    const skeleton = WEAPON_SKELETON_NAME_BY_SKILL_ID[skill.id] ? skill.mySkeleton : this.mySkeleton;
    skeleton?.playQueue([this.attackAm, 'idle']);
  }

  /** Adds up the damage of each skill. The damage of a sub-skill counts towards the skill that triggered it. */
  onSpawnHurt({ ownerSkill, val }: Hurt.Data): void {
    if (!ownerSkill) return;
    const id = ownerSkill.belongSkillID || ownerSkill.id;
    this.damagePanel[id] = (this.damagePanel[id] ?? 0) + val;
  }

  /** Adds another hero as a helper. Called by buffs from pickups. */
  override addPetList(roleId: number): void {
    this.game.createRolePet(roleId, this);
  }
}
