import { component } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { copyRow } from '#game/config/Cfg';
import type { EquipLvRow } from '#game/config/EquipLvCfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { BuffId, MergeId } from '#game/config/ids';
import type { MonsterRow } from '#game/config/MonsterCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { ListenID } from '#game/ListenID';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import { BuffManager } from '#game/module/fight/buff/BuffManager';
import { CampType } from '#game/module/fight/entity/CampType';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { wearSkeleton } from '#game/module/fight/entity/wearSkeleton';
import { Game, ModeCfg } from '#game/module/fight/Game';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { SkillManager } from '#game/module/fight/skill/SkillManager';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import type { BackpackHeroHome } from './BackpackHeroHome';
import type { M20Prop_Equip } from './items/M20Prop_Equip';
import type { PackWorld } from './PackWorld';

/** Armour that acts keeps nobody waiting, and the home doesn't swing for it. */
const QUIET = [1001, 1006, 1009];
/** The art of the one piece that is seen beside the home. */
const AXE_FIGURE = 'bones/skill/fx_axe6';
/** Buffs for this skill are for everybody. */
const ANY_SKILL = 13001;
const FOR_HOME = 1;
/** Pieces of a kind don't shoot in step. */
const SPEED_SPREAD = 100;

/**
 * Fights for a piece of equipment in the pack during one wave, from the home's spot. Attributes, skills and buffs are
 * those of the piece, and so are its hit points: what heals or shields it goes to the home.
 */
@component('BackHeroProp')
export class BackHeroProp extends OrganismBase {
  protected override readonly _logicTime = 0.03;
  master!: M20Prop_Equip;

  override get game(): PackWorld {
    return super.game as PackWorld;
  }

  get heroHome(): BackpackHeroHome {
    return this.game.mainRole!;
  }

  get roleCfg(): Readonly<RoleUnlockRow> {
    return this.master.roleCfg;
  }

  get equipCfg(): Readonly<EquipLvRow> {
    return this.master.equipCfg;
  }

  get mergeCfg(): Readonly<EquipMergeLvRow> {
    return this.master.mergeCfg;
  }

  get extraProperty(): M20Prop_Equip['extraProperty'] {
    return this.master.extraProperty;
  }

  override get curHp(): number {
    return this.master?.curHp ?? 0;
  }

  override set curHp(hp: number) {
    if (this.master) this.master.curHp = hp;
  }

  override get haedPosition(): BackpackHeroHome['haedPosition'] {
    return this.heroHome.haedPosition;
  }

  override get bodyPosition(): BackpackHeroHome['bodyPosition'] {
    return this.heroHome.bodyPosition;
  }

  /** Its turn has come. */
  override get canFire(): boolean {
    return this.game.turns.current === this;
  }

  override init(): void {
    super.init();
    this.buffMgr ??= new BuffManager(this);
    this.skillMgr ??= new SkillManager(this);
    this.skillMgr.onReady = (id) => this.game.turns.enter(this.skillMgr!.get(id)!);
    this.property ??= new Property.Vo(this);
    this.entityType = EntityType.Pet;
    this.campType = CampType.One;
  }

  /** Takes over what the piece can do now. */
  set(piece: M20Prop_Equip): void {
    this.master = piece;
    this.property!.set(piece.property?.cut);
    this.skillMgr!.clearAll();
    this.buffMgr!.clearBuff();
    this.forwardDirection.setVal(0, 1);
    this.dress();
    for (const { id } of piece.skillMgr?.skills ?? []) this.learn(id);
    for (const id of this.equipCfg.buff ?? []) super.addBuff(id);
    for (const { buffMgr } of [this.heroHome, piece]) {
      for (const { cutVo, buffLayer } of buffMgr?.bufflist ?? [])
        this.addBuffByData(copyRow(cutVo), buffLayer);
    }
    const shield = this.buffMgr!.get(BuffId.ArmourAtStart)?.attrMap.get(GameatrDefine.addshieldper);
    if (shield) this.heroHome.addArmor(this.maxAllHp * shield, false);
  }

  private learn(id: number): void {
    const skill = this.addSkill(id);
    if (!skill) return;
    const { bulletId } = this.mergeCfg;
    if (bulletId) {
      skill.skillCfg.bulletId = skill.cutVo.bulletId = bulletId;
      skill.preload();
    }
    skill.skillCfg.barrangeSpeed = (skill.skillCfg.barrangeSpeed ?? 0) + Game.random(0, SPEED_SPREAD);
    skill.checkGain();
  }

  private dress(): void {
    const figure = this.mySkeleton!;
    figure.node.setActive(this.mergeCfg.id === MergeId.SeenAxe);
    if (this.mergeCfg.id !== MergeId.SeenAxe) return;
    void wearSkeleton(figure, AXE_FIGURE).then((isWorn) => isWorn && this.setAnimation('idle', true));
  }

  // ── Buffs

  override addBuff(id: number, layers = 1): BuffItem | undefined {
    const row = ModeCfg.Buff.tryGet(id)[1];
    return row && this.addBuffByData(row, layers);
  }

  override addBuffByData(row: BuffRow, layers = 1): BuffItem | undefined {
    return this.checkBuffCanAdd(row) ? super.addBuffByData(row, layers) : undefined;
  }

  /** Some are meant for the home alone, some for other weapons. */
  checkBuffCanAdd({ trialObject, skillId }: BuffRow): boolean {
    if (trialObject === FOR_HOME) return false;
    return !skillId || skillId.some((id) => id === ANY_SKILL || this.skillMgr!.skillIDs.includes(id));
  }

  // ── For the home

  override treat(hurt: Hurt.Data): void {
    this.heroHome.treat(hurt);
  }

  override addArmor(value: number, isScaled = true): void {
    this.heroHome.addArmor(value, isScaled);
  }

  override onSkill(skill: BaseSkill): void {
    if (QUIET.includes(this.equipCfg.equipId)) return;
    this.heroHome.onSkill(skill);
    this.game.turns.hold(this);
    if (this.mergeCfg.id === MergeId.SeenAxe) this.throwAxe();
  }

  private throwAxe(): void {
    Game.tween(this.mySkeleton!.node)
      .to(0.1, { scale: 1.1 })
      .set({ opacity: 0 })
      .delay(1)
      .to(0.1, { scale: 1, opacity: 255 })
      .start();
  }

  override onKill(kind: MonsterRow): void {
    this.node.emit(ListenID.Fight_Kill, kind);
    this.heroHome.onKill(kind);
  }
}
