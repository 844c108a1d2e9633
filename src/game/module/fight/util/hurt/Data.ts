import { Vec2 } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { Type } from './Type';

export type HurtFields = Partial<
  Pick<
    Data,
    | 'baseVal'
    | 'critValRate'
    | 'critRate'
    | 'hurCd'
    | 'hitBack'
    | 'owner'
    | 'ownerSkill'
    | 'hasBehitEffect'
    | 'type'
    | 'bulletVo'
  >
>;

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

  constructor(fields?: HurtFields) {
    super();
    if (fields) this.set(fields);
  }

  get isSlash(): boolean {
    return this.type === Type.Slash;
  }

  /** Makes it a new hit; what is not given keeps its last value, but for the crit chance and the cooldown. */
  set(fields: HurtFields): this {
    this.critRate = 0;
    this.hurCd = 0;
    this.hasBehitEffect = true;
    this.type = Type.Default;
    Object.assign(this, fields);
    this.val = this.baseVal;
    this.hid = Data.HurtBaseID++;
    return this;
  }

  /** The same hit as the other's, for a record of its own. */
  clone(other: Data): this {
    return Object.assign(this, { hid: other.hid });
  }

  unuse(): void {}
  reuse(): void {}
  destroy(): void {}
}
