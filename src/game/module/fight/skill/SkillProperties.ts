import { type Node, Vec2 } from '#engine';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { copyRow } from '#game/config/Cfg';
import type { AttrMap, BuffItem } from '#game/module/fight/buff/BuffItem';
import { nullMap, type OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { getFanDirections, getRandomPositionsAround, getScatteredAngles } from './directions';
import { applyBuffGains } from './gains';
import type { SkillManager } from './SkillManager';
import { type SkillValues, withDefaults } from './SkillValues';
import { getSkillFamily } from './skillFamilies';

const DESIGN_HEIGHT = 1334;

/** The values of a skill: its owner, its attributes, and where its bullets start and in which directions they fly. */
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

  // ── Values

  protected applyRow(row: BagSkillRow): void {
    this.id = row.id;
    this.skillMainID = getSkillFamily(row.id);
    this.lv = row.lv;
    this._skillCfg = withDefaults(copyRow(row));
    this._cutVo = { ...this._skillCfg, buffId: [...this._skillCfg.buffId], subId: [...this._skillCfg.subId] };
  }

  /** The current values: the skill's own values plus the bonuses of the owner's buffs. */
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

  /** The owner's active buffs for this skill family. `skillBuff` contains their sums. */
  get skillBuffItem(): BuffItem[] {
    return this._owner.buffMgr?.getSpecificBuff({ skillID: this.skillMainID }) ?? [];
  }

  get skillBuff(): AttrMap {
    return this._owner.buffMgr?.getSpecificBuffAttr({ skillID: this.skillMainID }) ?? nullMap;
  }

  /** Range in world units. */
  get dis(): number {
    const { height } = GameUtil.getRealDesignSize();
    return (this._cutVo.dis / DESIGN_HEIGHT) * height + (this._owner.property?.cut.atkArea ?? 0);
  }

  /** The layer that contains the skill's bullets. */
  get showTier(): Node {
    return this.game.getShowTier(this._cutVo.showTier);
  }

  applyBuffGains(): void {
    applyBuffGains(this._cutVo, this._skillCfg, this.skillBuff);
  }

  // ── Positions and directions

  /** Where the skill's bullets start. The vector is reused, so clone it to keep it. */
  get launchPoint(): Vec2 {
    const { releasePos, skillFixedLaunch } = this._cutVo;
    const position = this._launchPoint.set(this._owner.position).addSelf(this.mgr.launchPoint);
    if (releasePos) position.setVal(position.x + (releasePos[0] || 0), position.y + (releasePos[1] || 0));
    return skillFixedLaunch ? position.setX(0) : position;
  }

  /** The direction that the owner faces. */
  get joytPos(): Vec2 {
    return this._owner.forwardDirection;
  }

  /** Returns a direction for each bullet. They form a fan around the given direction. */
  radioScattering(direction: Vec2 = this.joytPos.clone()): Vec2[] {
    return getFanDirections(direction, this._cutVo.barrageNum, this._cutVo.barrageAngle);
  }

  /** A small random offset for the starting point of a bullet. */
  get barrageOffset(): Vec2 {
    const { offSet, barrageAngle: max } = this._cutVo;
    if (offSet === 1 || !max) return new Vec2();
    return new Vec2(Game.random(-max, max), Game.random(-max, max));
  }

  /** A random angle for each bullet, with some space between them. */
  get radioAngle(): number[] {
    return getScatteredAngles(this._cutVo.barrageNum);
  }

  /** An angle for each bullet, evenly distributed over the whole circle. */
  get bisectionAngle(): number[] {
    const { barrageNum } = this._cutVo;
    return Array.from({ length: barrageNum }, (_, k) => (k * 360) / barrageNum);
  }

  /** A random position in range of the owner for each bullet. */
  get rangeRadio(): Vec2[] {
    const { position, radius } = this._owner;
    return getRandomPositionsAround(position, this._cutVo.barrageNum, radius, this.dis);
  }
}
