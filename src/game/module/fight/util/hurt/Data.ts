import { Vec2 } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { Type } from './Type';

const MOST_IDENTITIES = 5e10;

/** One hit: who deals it, how strong it is, and what became of it on its latest target. */
export class Data extends GameSeting.CompBase {
  private static HurtBaseID = 0;

  /** Damage that the target loses. */
  val = 0;
  isCrit = false;
  /** The same for all targets of a hit; their cooldown goes by it. */
  hid = 1;
  /** Damage before bonuses. */
  baseVal = 0;
  extraVal = 0;
  critValRate = 1;
  critRate = 0;
  /** Seconds before it can hit the same target again; 0 = at once. */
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

  /** Makes it a new hit. What is not given keeps its last value, but for what is written here. */
  set(fields: Partial<Data>): this {
    this.critRate = 0;
    this.hurCd = 0;
    this.hasBehitEffect = true;
    this.type = Type.Default;
    Object.assign(this, fields);
    this.val = this.baseVal;
    this.hid = Data.HurtBaseID++;
    if (Data.HurtBaseID > MOST_IDENTITIES) Data.HurtBaseID = 1;
    return this;
  }

  /** Becomes the same hit as another record: whom one of them hurt is safe from both for a while. */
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
