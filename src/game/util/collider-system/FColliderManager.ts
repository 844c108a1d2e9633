import { director } from '#engine';
import type { FCollider } from './FCollider';

export type CollisionEvent = 'onCollisionEnter' | 'onCollisionStay' | 'onCollisionExit';

/** Tells whoever `self` belongs to of its contact with `other`. */
export type TellCollision = (self: FCollider, other: FCollider, event: CollisionEvent) => void;

/** A collision world: once a frame it finds out who touches whom, and tells both. */
export class FColliderManager {
  private static _instance: FColliderManager | undefined;

  readonly colliders: FCollider[] = [];
  /** The leaves of the last pass. */
  readonly tempList: FCollider[][] = [];
  enableDebugDraw = false;
  enableQuadTreeDraw = false;
  private _enable = false;

  /** Fights tell the entities; small games with colliders of their own may tell others. */
  constructor(readonly tell: TellCollision = () => {}) {}

  /** That of the fights. */
  static get instance(): FColliderManager {
    FColliderManager._instance ??= new FColliderManager();
    return FColliderManager._instance;
  }

  get enable(): boolean {
    return this._enable;
  }

  set enable(on: boolean) {
    this._enable = on;
    if (on) director.addPerFrame(this);
  }

  addCollider(collider: FCollider): void {
    collider.initCollider();
    this.colliders.push(collider);
  }

  removeCollider(collider: FCollider): void {
    this.colliders.delete(collider);
  }

  update(_dt: number): void {
    if (this._enable) this.oneTest();
  }

  /** One pass. */
  oneTest(): void {}

  /** Everybody who shared a leaf with it in the last pass. */
  getColliderCompsInRange(_collider: FCollider): FCollider[] {
    return [];
  }

  /** Everybody who touches it now. */
  checkCollider(_collider: FCollider, found: FCollider[] = []): FCollider[] {
    return found;
  }

  clearMgr(): void {
    this.tempList.length = 0;
  }
}
