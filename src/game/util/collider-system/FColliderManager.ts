import { director, groups, log, Rect } from '#engine';
import type { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { CollisionDrawing } from './CollisionDrawing';
import type { FCollider } from './FCollider';
import { QuadTree } from './QuadTree';
import { areTouching } from './touching';

export type CollisionEvent = 'onCollisionEnter' | 'onCollisionStay' | 'onCollisionExit';

/** What entities may do about their contacts, and the components of nodes that have none. */
export type CollisionHearer = { [event in CollisionEvent]?: (other: FCollider, own: FCollider) => unknown };

/** Tells whomever `own` belongs to of its contact with `other`. */
function tell(own: FCollider, other: FCollider, event: CollisionEvent): void {
  if (own.comp) {
    (own.comp as BaseEntity & CollisionHearer)[event]?.(other, own);
    return;
  }
  for (const component of (own.listenCom ?? own.node).components) {
    (component as CollisionHearer)[event]?.(other, own);
  }
}

/** A collision world: once a frame, while it is on, it finds out who touches whom, and tells both. */
export class FColliderManager {
  private static _instance: FColliderManager | undefined;

  readonly colliders: FCollider[] = [];
  /** Where most of them are: the tree is cut into quarters from here on. */
  readonly treeRect = new Rect(0, 0, director.windowSize.width, director.windowSize.height);
  private readonly tree = new QuadTree();
  private readonly drawing = new CollisionDrawing(this.colliders, this.tree);
  /** By group: a bit for each group that it may meet. */
  private readonly meets: number[] = [];
  private pass = 0;
  private isTesting = false;
  /** Colliders that left within the pass. */
  private readonly gone: FCollider[] = [];
  private _enable = false;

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
    this.leaveAll(collider);
    collider.initCollider();
    this.colliders.push(collider);
  }

  /** Its contacts end at once; within a pass, when both sides of its last one have heard of it. */
  removeCollider(collider: FCollider): void {
    collider.isActive = false;
    const at = this.colliders.lastIndexOf(collider);
    if (at >= 0) this.colliders.splice(at, 1);
    if (this.isTesting) this.gone.push(collider);
    else this.leaveAll(collider);
  }

  update(_dt: number): void {
    if (this._enable) this.oneTest();
  }

  /** One pass. Those that came last are asked first, and told first. */
  oneTest(): void {
    this.pass++;
    this.sortIn();
    this.isTesting = true;
    this.tree.forEachLeaf(this.testLeaf);
    this.isTesting = false;
    this.endContacts();
    this.drawing.update();
  }

  shouldCollide(a: FCollider, b: FCollider): boolean {
    return a.node !== b.node && groups.mayMeet(a.node.groupIndex, b.node.groupIndex);
  }

  /** Those that were near it in the latest pass, whoever they are. */
  getColliderCompsInRange(collider: FCollider): FCollider[] {
    return this.tree.retrieve(collider).filter((other) => other !== collider);
  }

  /** Adds those that it touched in the latest pass. */
  checkCollider(collider: FCollider, found: FCollider[] = []): FCollider[] {
    for (const other of this.getColliderCompsInRange(collider)) {
      if (this.shouldCollide(collider, other) && areTouching(collider, other)) found.push(other);
    }
    return found;
  }

  /** Forgets the latest pass; colliders and contacts stay. */
  clearMgr(): void {
    this.tree.clear(this.treeRect);
  }

  /** Outlines of the colliders, for the test panel. */
  get enableDebugDraw(): boolean {
    return this.drawing.showsColliders;
  }

  set enableDebugDraw(on: boolean) {
    this.drawing.showsColliders = on;
  }

  get enableQuadTreeDraw(): boolean {
    return this.drawing.showsTree;
  }

  set enableQuadTreeDraw(on: boolean) {
    this.drawing.showsTree = on;
  }

  updateCollideContact(a: FCollider, b: FCollider): void {
    this.touch(a, b);
    this.touch(b, a);
  }

  updateCollideExit(a: FCollider, b: FCollider): void {
    if (a.contactMap.delete(b)) this._doCollide(a, b, 'onCollisionExit');
    if (b.contactMap.delete(a)) this._doCollide(b, a, 'onCollisionExit');
  }

  /** What fails in one entity must not end the pass. */
  _doCollide(own: FCollider, other: FCollider, event: CollisionEvent): void {
    try {
      tell(own, other, event);
    } catch (error) {
      log.report(`${own.node}, ${event}`, error);
    }
  }

  private touch(own: FCollider, other: FCollider): void {
    const isNew = !own.contactMap.has(other);
    own.contactMap.set(other, this.pass);
    this._doCollide(own, other, isNew ? 'onCollisionEnter' : 'onCollisionStay');
  }

  /** Finds out where everybody stands. */
  private sortIn(): void {
    const { colliders, tree, meets } = this;
    const count = groups.names.length;
    for (let a = 0; a < count; a++) {
      meets[a] = 0;
      for (let b = 0; b < count; b++) if (groups.mayMeet(a, b)) meets[a] |= 1 << b;
    }
    tree.clear(this.treeRect);
    for (let i = colliders.length - 1; i >= 0; i--) {
      const collider = colliders[i];
      if (!collider.isActive) continue;
      collider.updateShape();
      tree.insert(collider);
    }
  }

  /** A crowded leaf is mostly one group: the bits leave out everybody who meets nobody there. */
  private readonly testLeaf = (leaf: QuadTree): void => {
    const { children } = leaf;
    for (let i = 0; i < leaf.count; i++) {
      const first = children[i];
      const meets = this.meets[first.node.groupIndex];
      if ((meets & leaf.groups) === 0) continue;
      for (let j = i + 1; j < leaf.count; j++) {
        const second = children[j];
        if ((meets & (1 << second.node.groupIndex)) === 0 || !areTouching(first, second)) continue;
        // A callback may have switched one of them off.
        if (!first.isActive) break;
        if (second.isActive && first.node !== second.node && this.isPlaceOf(first, second, leaf)) {
          this.updateCollideContact(first, second);
        }
      }
    }
  };

  /** Two that share several leaves count in the one that holds the lower left corner of what they share. */
  private isPlaceOf({ aabb: a }: FCollider, { aabb: b }: FCollider, leaf: QuadTree): boolean {
    return this.tree.leafAt(Math.max(a.x, b.x), Math.max(a.y, b.y)) === leaf;
  }

  private leaveAll(collider: FCollider): void {
    for (const other of collider.contactMap.keys()) this.updateCollideExit(collider, other);
  }

  /** Whoever was not seen touching in this pass has parted. */
  private endContacts(): void {
    const { colliders, pass, gone } = this;
    for (const collider of gone) this.leaveAll(collider);
    gone.length = 0;
    for (let i = colliders.length - 1; i >= 0; i--) {
      const collider = colliders[i];
      if (!collider?.isActive || collider.contactMap.size === 0) continue;
      for (const other of collider.contactMap.keys()) {
        if (collider.contactMap.get(other) !== pass) this.updateCollideExit(collider, other);
      }
    }
  }
}
