import { component } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { copyRow } from '#game/config/Cfg';
import type { EquipLvRow } from '#game/config/EquipLvCfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { BackpackItemId, BuffId } from '#game/config/ids';
import type { MonsterRow } from '#game/config/MonsterCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { ListenID } from '#game/ListenID';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import { BuffManager } from '#game/module/fight/buff/BuffManager';
import { CampType } from '#game/module/fight/entity/CampType';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { loadSkeletonData } from '#game/module/fight/entity/loadSkeletonData';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game, ModeCfg } from '#game/module/fight/Game';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { SkillManager } from '#game/module/fight/skill/SkillManager';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import type { BackpackHeroHome } from './BackpackHeroHome';
import type { BackpackWorld } from './BackpackWorld';
import type { M20Prop_Equip } from './items/M20Prop_Equip';

/** IDs of armour whose skills neither delay other equipment nor make the hero play an attack animation. */
const PASSIVE_ARMOR_IDS = [1001, 1006, 1009];
/** Skeleton of the axe, which is the only piece of equipment that is visible beside the hero. */
const AXE_SKELETON_PATH = 'bones/skill/fx_axe6';
/** A buff with this ID in its `skillId` applies to all equipment. */
const SKILL_ID_MEANING_ALL_EQUIPMENT = 13001;
const BUFF_TARGET_TYPE_HERO_ONLY = 1;
/** Maximum random bullet speed bonus. It prevents weapons of the same type from firing in unison. */
const MAX_RANDOM_BULLET_SPEED_BONUS = 100;

/**
 * A fighter that represents a piece of equipment from the backpack during one wave. It is at the hero's position and
 * has the equipment's stats, skills, buffs and hit points. It passes healing and armour on to the hero.
 */
@component('BackHeroProp')
export class BackHeroProp extends OrganismBase {
  protected override readonly _logicTime = 0.03;
  master!: M20Prop_Equip;

  override get game(): BackpackWorld {
    return super.game as BackpackWorld;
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

  /** Fighters can only fire when it is their turn. */
  override get canFire(): boolean {
    return this.game.turnOrder.current === this;
  }

  override init(): void {
    super.init();
    this.buffMgr ??= new BuffManager(this);
    this.skillMgr ??= new SkillManager(this);
    this.skillMgr.onReady = (id) => {
      const skill = this.skillMgr!.get(id);
      // `get` doesn't find sub-skills. They don't need a turn, because other skills trigger them.
      if (skill) this.game.turnOrder.add(skill);
    };
    this.property ??= new Property.Vo(this);
    this.entityType = EntityType.Pet;
    this.campType = CampType.One;
  }

  /** Copies the current stats, skills and buffs of the equipment. */
  set(equipment: M20Prop_Equip): void {
    this.master = equipment;
    this.property!.set(equipment.property?.cut);
    this.skillMgr!.clearAll();
    this.buffMgr!.clearBuff();
    this.forwardDirection.setVal(0, 1);
    this.updateAxeSkeleton();
    for (const { id } of equipment.skillMgr?.skills ?? []) this.addEquipmentSkill(id);
    for (const id of this.equipCfg.buff ?? []) super.addBuff(id);
    for (const { buffMgr } of [this.heroHome, equipment]) {
      for (const { ID, cutVo, buffLayer } of buffMgr?.bufflist ?? []) {
        // The hero and the equipment may have the same buff, because some cards are also prizes of the greedy gem's wheel.
        const heroStacks = this.buffMgr!.get(ID)?.buffLayer;
        const stacks = heroStacks ? Math.min(heroStacks + buffLayer, cutVo.isOverlay) : buffLayer;
        this.addBuffByData(copyRow(cutVo), stacks);
      }
    }
    const shield = this.buffMgr!.get(BuffId.ArmorAtWaveStart)?.attrMap.get(GameatrDefine.addshieldper);
    if (shield) this.heroHome.addArmor(this.maxAllHp * shield, false);
  }

  private addEquipmentSkill(id: number): void {
    const skill = this.addSkill(id);
    if (!skill) return;
    const { bulletId } = this.mergeCfg;
    if (bulletId) {
      skill.skillCfg.bulletId = skill.cutVo.bulletId = bulletId;
      skill.preloadAssets();
    }
    skill.skillCfg.barrangeSpeed =
      (skill.skillCfg.barrangeSpeed ?? 0) + Game.random(0, MAX_RANDOM_BULLET_SPEED_BONUS);
    skill.checkGain();
  }

  private get isVisibleAxe(): boolean {
    return this.mergeCfg.id === BackpackItemId.VisibleAxe;
  }

  private updateAxeSkeleton(): void {
    const skeleton = this.mySkeleton!;
    skeleton.node.setActive(this.isVisibleAxe);
    if (!this.isVisibleAxe) return;
    void loadSkeletonData(skeleton, AXE_SKELETON_PATH).then(
      (isLoaded) => isLoaded && this.setAnimation('idle', true),
    );
  }

  // ── Adding buffs

  override addBuff(id: number, layers = 1): BuffItem | undefined {
    const row = ModeCfg.Buff.tryGet(id)[1];
    return row && this.addBuffByData(row, layers);
  }

  override addBuffByData(row: BuffRow, layers = 1): BuffItem | undefined {
    return this.checkBuffCanAdd(row) ? super.addBuffByData(row, layers) : undefined;
  }

  /** Returns false for buffs that are only meant for the hero or for other equipment. */
  checkBuffCanAdd({ trialObject, skillId }: BuffRow): boolean {
    if (trialObject === BUFF_TARGET_TYPE_HERO_ONLY) return false;
    return (
      !skillId ||
      skillId.some((id) => id === SKILL_ID_MEANING_ALL_EQUIPMENT || this.skillMgr!.skillIDs.includes(id))
    );
  }

  // ── Events that are passed on to the hero

  override treat(hurt: Hurt.Data): void {
    this.heroHome.treat(hurt);
  }

  override addArmor(value: number, isScaled = true): void {
    this.heroHome.addArmor(value, isScaled);
  }

  override onSkill(skill: BaseSkill): void {
    if (PASSIVE_ARMOR_IDS.includes(this.equipCfg.equipId)) return;
    this.heroHome.onSkill(skill);
    this.game.turnOrder.onSkillStarted(this);
    if (this.isVisibleAxe) this.playAxeThrowAnimation();
  }

  private playAxeThrowAnimation(): void {
    Game.tween(this.mySkeleton!.node)
      .to(0.1, { scale: 1.1 })
      .set({ opacity: 0 })
      .delay(1)
      .to(0.1, { scale: 1, opacity: 255 })
      .start();
  }

  override onKill(row: MonsterRow): void {
    this.node.emit(ListenID.Fight_Kill, row);
    this.heroHome.onKill(row);
  }
}
