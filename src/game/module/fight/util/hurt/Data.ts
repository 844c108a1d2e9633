import { Vec2 } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { Type } from './Type';

const MAX_HIT_ID = 5e10;

/**
 * A hit, with its attacker and strength. A hit can have several targets, and this object stores the result for the
 * latest one.
 */
export class Data extends GameSeting.CompBase {
  private static HurtBaseID = 0;

  /** Hit points that the target loses. */
  val = 0;
  isCrit = false;
  /** ID of the hit, which is the same for all of its targets. Cooldowns are keyed by this ID. */
  hid = 1;
  /** Damage before bonuses. */
  baseVal = 0;
  extraVal = 0;
  critValRate = 1;
  critRate = 0;
  /** Seconds until the hit can damage the same target again. 0 means no cooldown. */
  hurCd = 0;
  hitBack = 0;
  owner: OrganismBase | null = null;
  ownerSkill: BaseSkill | null = null;
  hasBehitEffect = true;
  hitPos = new Vec2();
  type = Type.Default;
  bulletVo: BulletVo | null = null;

  constructor(fields?: Partial<Data>) {
    super();
    if (fields) this.set(fields);
  }

  get isSlash(): boolean {
    return this.type === Type.Slash;
  }

  /**
   * Turns this object into a new hit. Fields that aren't given keep their previous value, except for those that are
   * reset here.
   */
  set(fields: Partial<Data>): this {
    this.critRate = 0;
    this.hurCd = 0;
    this.hasBehitEffect = true;
    this.type = Type.Default;
    Object.assign(this, fields);
    this.val = this.baseVal;
    this.hid = Data.HurtBaseID++;
    if (Data.HurtBaseID > MAX_HIT_ID) Data.HurtBaseID = 1;
    return this;
  }

  /**
   * Copies the values and the ID of another hit. Both hits then share their cooldowns, so a target that was damaged by
   * one of them is also safe from the other for a while.
   */
  clone(other: Data): this {
    this.hid = other.hid;
    this.baseVal = other.baseVal;
    this.critRate = other.critRate;
    this.critValRate = other.critValRate;
    this.hurCd = other.hurCd;
    this.hitBack = other.hitBack;
    this.owner = other.owner;
    this.ownerSkill = other.ownerSkill;
    return this;
  }

  unuse(): void {}
  reuse(): void {}
  destroy(): void {}
}
