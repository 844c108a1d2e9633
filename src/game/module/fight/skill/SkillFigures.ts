import { type Node, Vec2 } from '#engine';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { copyRow } from '#game/config/Cfg';
import type { AttrMap, BuffItem } from '#game/module/fight/buff/BuffItem';
import { nullMap, type OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { familyOf } from './families';
import { applyGains } from './gains';
import type { SkillManager } from './SkillManager';
import { type SkillValues, withDefaults } from './SkillValues';
import { fan, placesAround, scatter } from './spread';

const DESIGN_HEIGHT = 1334;

/** What a skill reads before it acts: its owner, its values, where its shots start and which ways they go. */
export abstract class SkillFigures {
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

  protected takeRow(row: BagSkillRow): void {
    this.id = row.id;
    this.skillMainID = familyOf(row.id);
    this.lv = row.lv;
    this._skillCfg = withDefaults(copyRow(row));
    this._cutVo = { ...this._skillCfg, buffId: [...this._skillCfg.buffId], subId: [...this._skillCfg.subId] };
  }

  /** The values at work: its own, raised by the owner's buffs. */
  get cutVo(): SkillValues {
    return this._cutVo;
  }

  protected get _param(): number[] {
    return this._skillCfg.param ?? [];
  }

  /** Shots of a whole cast. */
  get totalMagazineNum(): number {
    return this._cutVo.barrageNum * this._cutVo.releaseCount;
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

  applyGains(): void {
    applyGains(this._cutVo, this._skillCfg, this.skillBuff);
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
    return scatter(this._cutVo.barrageNum);
  }

  /** One angle a shot, evenly all around. */
  get bisectionAngle(): number[] {
    const { barrageNum } = this._cutVo;
    return Array.from({ length: barrageNum }, (_, k) => (k * 360) / barrageNum);
  }

  /** One place a shot, somewhere in reach of the owner. */
  get rangeRadio(): Vec2[] {
    const { position, radius } = this._owner;
    return placesAround(position, this._cutVo.barrageNum, radius, this.dis);
  }
}
