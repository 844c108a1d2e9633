import { type Point, registerClass, Vec2 } from '#engine';
import type { BulletEffectRow } from '#game/config/BulletEffectCfg';
import { Cfg } from '#game/config/Cfg';
import type { PoolItem, PoolSpawner } from '#game/framework/Pool';
import { CampType, EntityType } from '#game/module/fight/entity/BaseEntity';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { SkillValues } from '#game/module/fight/skill/SkillValues';
import { Hurt } from '#game/module/fight/util/Hurt';

export const bulletPath = (prefab: string | number): string => `entity/fight/Bullet/${prefab}`;

/** `object` of a skill: whom its shots hit. */
const OWN_CAMP = 2;
const EVERY_CAMP = 3;

/** From so many times its skill's own damage on a shot burns, and ever hotter. */
const HEATS = [1.7, 3, 6];

/** What a filler may say of a shot. */
export type BulletFields = Partial<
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

/** What one shot does. Records are reused: each begins with these values. */
export class BulletVo implements PoolItem {
  spawner: PoolSpawner | null = null;
  /** Its own for good: copies of a shot take over the figures and the identity of the hit, not the record. */
  readonly hurt = Hurt.Pool.pop();
  /** So many entities may be hurt before the shot ends; 900 and more: all. */
  crossNum = 0;
  /** Shots of one volley share it. */
  lotId = 0;
  belong = EntityType.Role;
  /** Ids of entities that it never hits. */
  readonly ignore: number[] = [];
  readonly atkCamp: CampType[] = [];
  readonly startPos = new Vec2();
  readonly targetPos = new Vec2();
  /** Zero: none. */
  readonly shootDir = new Vec2();
  /** Seconds left; below 0 it neither ages nor moves. */
  lifeTime = 2;
  isForever = false;
  speed = 500;
  scale = 1;
  /** Of the collider; 0 leaves the prefab's. */
  size = 0;
  /** How it looks; undefined: as its prefab. */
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

  /** Set after `belongSkill`, which says whom the shot hits. */
  get campType(): CampType {
    return this._campType;
  }

  set campType(camp: CampType) {
    this._campType = camp;
    this.ignore.length = this.atkCamp.length = 0;
    const { object } = this.skillCfg;
    if (object === EVERY_CAMP) {
      this.atkCamp.push(CampType.One, CampType.Two, CampType.Three);
      this.ignore.push(this.ower.ID);
    } else if (object === OWN_CAMP) this.atkCamp.push(camp);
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

  /** How hot the shots of the player's side burn, from 0 to 3: by what boosts have made of their damage. */
  get heat(): number {
    if (this.campType !== CampType.One) return 0;
    const plain = (this.ower.property?.base.atk ?? 0) * this.belongSkill.skillCfg.dam;
    const hottest = HEATS.findLastIndex((times) => this.hurt.baseVal >= times * plain);
    return plain > 0 ? hottest + 1 : 0;
  }

  /** Vectors and lists are copied into the record's own. */
  setAttribute(values: BulletFields): this {
    for (const key in values) {
      const own = this[key as keyof this];
      const value = values[key as keyof BulletFields];
      if (own instanceof Vec2) own.set(value as Point);
      else if (Array.isArray(own)) own.splice(0, own.length, ...(value as number[]));
      else this[key as keyof this] = value as never;
    }
    return this;
  }

  /** Becomes another shot of the same hit: whom one of them hurt is safe from the others for a while, too. */
  copy(other: BulletVo): this {
    const { spawner, hurt, ...values } = other;
    this.hurt.clone(hurt);
    this.hurt.bulletVo = this;
    return this.setAttribute(values);
  }

  reuse(): void {
    this.bulletId = this.crossNum = this.lotId = this.size = 0;
    this.ignore.length = this.atkCamp.length = 0;
    for (const place of [this.startPos, this.targetPos, this.shootDir]) place.set(Vec2.ZERO);
    this.lifeTime = 2;
    this.isForever = false;
    this.speed = 500;
    this.scale = 1;
  }

  unuse(): void {}

  destroy(): void {}
}

registerClass('BulletVo', BulletVo);
