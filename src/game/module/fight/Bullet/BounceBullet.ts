import { component, Vec2 } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { getDirection } from '#game/module/fight/skill/directions';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

const TARGET_SEARCH_RADIUS = 1000;

/** A bullet that jumps from target to target. No prefab uses it. */
@component('BounceBullet')
export class BounceBullet extends Bullet {
  private readonly direction = new Vec2();
  private _killNum = 0;
  private _killMax = 5;
  /** ID of the entity that the bullet is flying to. */
  private targetID = 0;
  /** ID of the last entity that the bullet hit. */
  private lastHitTargetID = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.direction.set(Vec2.ZERO);
    this._killNum = this.targetID = this.lastHitTargetID = 0;
    this._killMax = 5;
  }

  setTarget(target: OrganismBase, maxHits: number): void {
    this._killNum = 0;
    this._killMax = maxHits;
    this.aimAt(target);
  }

  protected override updateMovement(dt: number): void {
    super.updateMovement(dt);
    const { node, direction, maxSpeed } = this;
    node.setPosition(node.x + direction.x * maxSpeed * dt, node.y + direction.y * maxSpeed * dt);
  }

  override onCollisionEnter(other: FCollider, own: FCollider): boolean {
    const hitID = other.comp?.ID;
    if (hitID === this.lastHitTargetID || !super.onCollisionEnter(other, own)) return false;
    const [next] = this.game!.LatticeElementMap.seekByPos({
      pos: this.node.position,
      radius: TARGET_SEARCH_RADIUS,
      maxNum: 1,
      targetCamp: this.vo.atkCamp,
      ignoreID: [this.targetID],
    });
    if (next) this.aimAt(next);
    this.lastHitTargetID = hitID!;
    this._killNum++;
    if (this._killNum >= this._killMax) this.expire();
    return true;
  }

  private aimAt(target: OrganismBase): void {
    this.targetID = target.ID;
    getDirection(this.node.position, target.position, this.direction);
  }
}
