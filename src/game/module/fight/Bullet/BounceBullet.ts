import { component, Vec2 } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { wayTo } from '#game/module/fight/skill/spread';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

const REACH = 1000;

/** Leaps from one target to the next. */
@component('BounceBullet')
export class BounceBullet extends Bullet {
  private readonly chase = new Vec2();
  private _killNum = 0;
  private _killMax = 5;
  /** Whom it flies to, and whom it hit last: ids. */
  private targetID = 0;
  private lastHitID = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.chase.set(Vec2.ZERO);
    this._killNum = this.targetID = this.lastHitID = 0;
    this._killMax = 5;
  }

  setTarget(target: OrganismBase, most: number): void {
    this._killNum = 0;
    this._killMax = most;
    this.flyTo(target);
  }

  protected override fly(dt: number): void {
    super.fly(dt);
    const { node, chase, maxSpeed } = this;
    node.setPosition(node.x + chase.x * maxSpeed * dt, node.y + chase.y * maxSpeed * dt);
  }

  override onCollisionEnter(other: FCollider, own: FCollider): boolean {
    const hitID = other.comp?.ID;
    if (hitID === this.lastHitID || !super.onCollisionEnter(other, own)) return false;
    const [next] = this.game!.LatticeElementMap.seekByPos({
      pos: this.node.position,
      radius: REACH,
      maxNum: 1,
      targetCamp: this.vo.atkCamp,
      ignoreID: [this.targetID],
    });
    if (next) this.flyTo(next);
    this.lastHitID = hitID!;
    this._killNum++;
    if (this._killNum >= this._killMax) this.expire();
    return true;
  }

  private flyTo(target: OrganismBase): void {
    this.targetID = target.ID;
    wayTo(this.node.position, target.position, this.chase);
  }
}
