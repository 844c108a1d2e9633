import { Vec2 } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { Type } from './Type';

const MAX_HIT_ID = 5e10;

/** A hit: its attacker, its strength, and the result for its latest target. */
export class Data extends GameSeting.CompBase {
  private static HurtBaseID = 0;

  /** Hit points that the target loses. */
  val = 0;
  isCrit = false;
  /** Id of the hit, which is the same for all of its targets. Cooldowns are stored by this id. */
  hid = 1;
  /** Damage before bonuses. */
  baseVal = 0;
  extraVal = 0;
  critValRate = 1;
  critRate = 0;
  /** Seconds until the hit can damage the same target again; 0 for no cooldown. */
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
   * Turns the record into a new hit. Fields that aren't given keep their previous value, except for those that are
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
   * Copies the values and the id of another hit. A target that was damaged by one of the two records is therefore also
   * safe from the other until the cooldown is over.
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
