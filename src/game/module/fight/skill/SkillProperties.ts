import { type Node, Vec2 } from '#engine';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { copyRow } from '#game/config/Cfg';
import type { AttributeMap, BuffItem } from '#game/module/fight/buff/BuffItem';
import { nullMap, type OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { getFanDirections, getRandomPositionsAround, getSpacedRandomAngles } from './directions';
import { applyBuffBonuses } from './gains';
import type { SkillManager } from './SkillManager';
import { type SkillValues, withDefaultSkillValues } from './SkillValues';
import { getSkillFamilyId } from './skillFamilies';

/** The owner and attributes of a skill, and the starting points and directions of its bullets. */
export abstract class SkillProperties {
  id = 0;
  skillMainID = 0;
  lv = 1;

  protected _owner!: OrganismBase;
  protected _skillCfg!: SkillValues;
  protected _cutVo!: SkillValues;
  private readonly _launchPoint = new Vec2();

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

  // ── Attributes of the skill

  protected setSkillRow(row: BagSkillRow): void {
    this.id = row.id;
    this.skillMainID = getSkillFamilyId(row.id);
    this.lv = row.lv;
    this._skillCfg = withDefaultSkillValues(copyRow(row));
    this._cutVo = { ...this._skillCfg, buffId: [...this._skillCfg.buffId], subId: [...this._skillCfg.subId] };
  }

  /** The current values, which are the skill's own values plus the bonuses of the owner's buffs. */
  get cutVo(): SkillValues {
    return this._cutVo;
  }

  protected get _param(): number[] {
    return this._skillCfg.param ?? [];
  }

  /** Number of bullets in a whole cast. */
  get totalMagazineNum(): number {
    return this._cutVo.barrageNum * this._cutVo.releaseCount;
  }

  /** The owner's active buffs that affect this skill's family. */
  get skillBuffItem(): BuffItem[] {
    return this._owner.buffMgr?.getSpecificBuff({ skillID: this.skillMainID }) ?? [];
  }

  /** The total bonus for each attribute, from the owner's active buffs that affect this skill's family. */
  get skillBuff(): AttributeMap {
    return this._owner.buffMgr?.getSpecificBuffAttr({ skillID: this.skillMainID }) ?? nullMap;
  }

  /** Range in world units. */
  get dis(): number {
    const { height } = GameUtil.getRealDesignSize();
    return (this._cutVo.dis / GameUtil.DESIGN_HEIGHT) * height + (this._owner.property?.cut.atkArea ?? 0);
  }

  /** The layer node that contains the skill's bullets. */
  get showTier(): Node {
    return this.game.getShowTier(this._cutVo.showTier);
  }

  applyBuffBonuses(): void {
    applyBuffBonuses(this._cutVo, this._skillCfg, this.skillBuff);
  }

  // ── Positions and directions of bullets

  /** The point where the skill's bullets start. The vector is reused, so clone it to keep it. */
  get launchPoint(): Vec2 {
    const { releasePos, skillFixedLaunch } = this._cutVo;
    const position = this._launchPoint.set(this._owner.position).addSelf(this.mgr.launchPoint);
    if (releasePos) position.setVal(position.x + (releasePos[0] || 0), position.y + (releasePos[1] || 0));
    return skillFixedLaunch ? position.setX(0) : position;
  }

  /** The direction in which the owner is facing. */
  get joytPos(): Vec2 {
    return this._owner.forwardDirection;
  }

  /** Returns a direction for each bullet. The directions form a fan around the given direction. */
  radioScattering(direction: Vec2 = this.joytPos.clone()): Vec2[] {
    return getFanDirections(direction, this._cutVo.barrageNum, this._cutVo.barrageAngle);
  }

  /** A small random offset for the starting point of a bullet. */
  get barrageOffset(): Vec2 {
    const { offSet, barrageAngle: max } = this._cutVo;
    if (offSet === 1 || !max) return new Vec2();
    return new Vec2(Game.random(-max, max), Game.random(-max, max));
  }

  /** A random angle for each bullet. The angles are never close to each other. */
  get radioAngle(): number[] {
    return getSpacedRandomAngles(this._cutVo.barrageNum);
  }

  /** An angle for each bullet, evenly distributed over the whole circle. */
  get bisectionAngle(): number[] {
    const { barrageNum } = this._cutVo;
    return Array.from({ length: barrageNum }, (_, k) => (k * 360) / barrageNum);
  }

  /** For each bullet, a random position that is in range of the owner. */
  get rangeRadio(): Vec2[] {
    const { position, radius } = this._owner;
    return getRandomPositionsAround(position, this._cutVo.barrageNum, radius, this.dis);
  }
}
