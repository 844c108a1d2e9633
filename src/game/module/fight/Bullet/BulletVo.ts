import { type Point, registerClass, Vec2 } from '#engine';
import { SkillTargetCamp } from '#game/config/BagSkillCfg';
import type { BulletEffectRow } from '#game/config/BulletEffectCfg';
import { Cfg } from '#game/config/Cfg';
import type { PoolItem, PoolSpawner } from '#game/framework/Pool';
import { CampType, EntityType } from '#game/module/fight/entity/BaseEntity';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { SkillValues } from '#game/module/fight/skill/SkillValues';
import { Hurt } from '#game/module/fight/util/Hurt';

export const bulletPath = (prefab: string | number): string => `entity/fight/Bullet/${prefab}`;

/** Minimum damage for flame levels 1, 2 and 3, as a multiple of the skill's basic damage. */
const MIN_DAMAGE_FACTORS_BY_FLAME_LEVEL = [1.7, 3, 6];

/** Fields that can be set when a bullet is fired. */
export type BulletOptions = Partial<
  Pick<
    BulletVo,
    | 'crossNum'
    | 'lotId'
    | 'bulletId'
    | 'belong'
    | 'ignore'
    | 'lifeTime'
    | 'isForever'
    | 'speed'
    | 'scale'
    | 'size'
  >
> & { startPos?: Point; targetPos?: Point; shootDir?: Point };

/** Data of one bullet. The objects are pooled, and `reuse` resets them. */
export class BulletVo implements PoolItem {
  spawner: PoolSpawner | null = null;
  /** The bullet's hit data. `copy` never replaces this object. Instead, it overwrites the values and the hit ID. */
  readonly hurt = Hurt.Pool.pop();
  /** Number of entities that the bullet can damage before it ends, or `UNLIMITED_PIERCE_COUNT`. */
  crossNum = 0;
  /** ID that all bullets of a volley (a single shot) share. */
  lotId = 0;
  belong = EntityType.Role;
  /** IDs of entities that the bullet passes through. If its skill has a duration, it still damages them. */
  readonly ignore: number[] = [];
  readonly atkCamp: CampType[] = [];
  readonly startPos = new Vec2();
  readonly targetPos = new Vec2();
  /** Direction of flight as a unit vector, or (0, 0) for none. */
  readonly shootDir = new Vec2();
  /** Seconds until the bullet ends. A bullet with a negative value stays where it is and doesn't end by itself. */
  lifeTime = 2;
  isForever = false;
  speed = 500;
  scale = 1;
  /** Width and height of the collider, or 0 to use the prefab's size. */
  size = 0;
  /** Table row with the bullet's look and its hit sound. Undefined if the prefab is used as it is. */
  cfg: BulletEffectRow | undefined;
  belongSkill!: BaseSkill;
  private _bulletId = 0;
  private _campType = CampType.Not;

  get bulletId(): number {
    return this._bulletId;
  }

  set bulletId(id: number) {
    this._bulletId = id;
    this.cfg = id ? Cfg.BulletEffect.get(id) : undefined;
  }

  /** The camp of the bullet's owner. Set it after `belongSkill`, which defines which camps the bullet hits. */
  get campType(): CampType {
    return this._campType;
  }

  set campType(camp: CampType) {
    this._campType = camp;
    this.ignore.length = this.atkCamp.length = 0;
    const { object } = this.skillCfg;
    if (object === SkillTargetCamp.All) {
      this.atkCamp.push(CampType.One, CampType.Two, CampType.Three);
      this.ignore.push(this.ower.ID);
    } else if (object === SkillTargetCamp.Own) this.atkCamp.push(camp);
    else this.atkCamp.push(camp === CampType.One ? CampType.Two : CampType.One);
  }

  get bulletPath(): string {
    return bulletPath(this.cfg?.prefab ?? this.belongSkill.skillMainID);
  }

  get hitAudioId(): number | undefined {
    return this.cfg?.soundhitId;
  }

  get skillCfg(): SkillValues {
    return this.belongSkill.cutVo;
  }

  get ower(): OrganismBase {
    return this.belongSkill.getOwner();
  }

  /**
   * Strength of the bullet's flames, from 0 to 3. It depends on how much upgrades have increased the bullet's damage.
   * Enemy bullets always have 0.
   */
  get flameLevel(): number {
    if (this.campType !== CampType.One) return 0;
    const basicDamage = (this.ower.property?.base.atk ?? 0) * this.belongSkill.skillCfg.dam;
    const highestReached = MIN_DAMAGE_FACTORS_BY_FLAME_LEVEL.findLastIndex(
      (factor) => this.hurt.baseVal >= factor * basicDamage,
    );
    return basicDamage > 0 ? highestReached + 1 : 0;
  }

  /** Sets the given fields. Vectors and arrays are copied into the existing objects. */
  setAttribute(values: BulletOptions): this {
    for (const key in values) {
      const currentValue = this[key as keyof this];
      const value = values[key as keyof BulletOptions];
      if (currentValue instanceof Vec2) currentValue.set(value as Point);
      else if (Array.isArray(currentValue))
        currentValue.splice(0, currentValue.length, ...(value as number[]));
      else this[key as keyof this] = value as never;
    }
    return this;
  }

  /**
   * Copies another bullet's data, including the ID of its hit. A target that was damaged by one of the two bullets is
   * therefore also safe from the other bullet until the hit's cooldown is over.
   */
  copy(other: BulletVo): this {
    const { spawner, hurt, ...values } = other;
    this.hurt.clone(hurt);
    this.hurt.bulletVo = this;
    return this.setAttribute(values);
  }

  reuse(): void {
    this.bulletId = this.crossNum = this.lotId = this.size = 0;
    this.ignore.length = this.atkCamp.length = 0;
    for (const vector of [this.startPos, this.targetPos, this.shootDir]) vector.set(Vec2.ZERO);
    this.lifeTime = 2;
    this.isForever = false;
    this.speed = 500;
    this.scale = 1;
  }

  unuse(): void {}

  destroy(): void {}
}

registerClass('BulletVo', BulletVo);
