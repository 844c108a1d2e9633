import { director, log, nodeGroups, Rect } from '#engine';
import type { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { areTouching } from './areTouching';
import { CollisionDebugRenderer } from './CollisionDebugRenderer';
import type { FCollider } from './FCollider';
import { QuadTree } from './QuadTree';

type CollisionEvent = 'onCollisionEnter' | 'onCollisionStay' | 'onCollisionExit';

/**
 * Callbacks for collisions. They are called on the collider's entity or, if there is none, on all components of its
 * node.
 */
export type CollisionListener = { [event in CollisionEvent]?: (other: FCollider, own: FCollider) => unknown };

/** Notifies the owner of `own` about a contact with `other`. */
function notify(own: FCollider, other: FCollider, event: CollisionEvent): void {
  if (own.comp) {
    (own.comp as BaseEntity & CollisionListener)[event]?.(other, own);
    return;
  }
  for (const component of (own.listenCom ?? own.node).components) {
    (component as CollisionListener)[event]?.(other, own);
  }
}

/** Detects collisions. While it is enabled, it finds all touching colliders once per frame and notifies both sides. */
export class FColliderManager {
  private static _instance: FColliderManager | undefined;

  readonly colliders: FCollider[] = [];
  /** Area of the quadtree. It should contain most of the colliders. */
  readonly treeRect = new Rect(0, 0, director.windowSize.width, director.windowSize.height);
  private readonly quadTree = new QuadTree();
  private readonly debugRenderer = new CollisionDebugRenderer(this.colliders, this.quadTree);
  private pass = 0;
  private isCollisionPassRunning = false;
  private readonly collidersRemovedDuringPass: FCollider[] = [];
  private isEnabled = false;

  static get instance(): FColliderManager {
    FColliderManager._instance ??= new FColliderManager();
    return FColliderManager._instance;
  }

  get enable(): boolean {
    return this.isEnabled;
  }

  set enable(on: boolean) {
    this.isEnabled = on;
    if (on) director.addUpdatable(this);
  }

  addCollider(collider: FCollider): void {
    this.endContactsOf(collider);
    collider.initCollider();
    this.colliders.push(collider);
  }

  /**
   * Removes a collider and ends its contacts. During a collision pass, the contacts only end after the pass, so that
   * both sides are still notified.
   */
  removeCollider(collider: FCollider): void {
    collider.isActive = false;
    const index = this.colliders.lastIndexOf(collider);
    if (index >= 0) this.colliders.splice(index, 1);
    if (this.isCollisionPassRunning) this.collidersRemovedDuringPass.push(collider);
    else this.endContactsOf(collider);
  }

  update(_dt: number): void {
    if (this.isEnabled) this.oneTest();
  }

  /** Runs one collision pass. Colliders that were added last are tested and notified first. */
  oneTest(): void {
    this.pass++;
    this.rebuildTree();
    this.isCollisionPassRunning = true;
    this.quadTree.forEachOccupiedLeaf(this.testLeafColliders, this.canGroupsCollide);
    this.isCollisionPassRunning = false;
    this.endOutdatedContacts();
    this.debugRenderer.update();
  }

  shouldCollide(a: FCollider, b: FCollider): boolean {
    return a.node !== b.node && nodeGroups.canCollide(a.node.groupIndex, b.node.groupIndex);
  }

  /** Returns the colliders that were close to this one in the latest pass, regardless of their groups. */
  getColliderCompsInRange(collider: FCollider): FCollider[] {
    return this.quadTree.retrieve(collider).filter((other) => other !== collider);
  }

  /** Adds the colliders that touched this one in the latest pass to `found`. */
  checkCollider(collider: FCollider, found: FCollider[] = []): FCollider[] {
    for (const other of this.getColliderCompsInRange(collider)) {
      if (this.shouldCollide(collider, other) && areTouching(collider, other)) found.push(other);
    }
    return found;
  }

  /**
   * Clears the quadtree, which would otherwise keep the fighters and pictures of a finished fight in memory. Colliders
   * and contacts aren't affected.
   */
  clearMgr(): void {
    this.quadTree.release();
  }

  /** Whether to draw the outlines of the colliders. Used by the test panel. */
  get enableDebugDraw(): boolean {
    return this.debugRenderer.showsColliders;
  }

  set enableDebugDraw(on: boolean) {
    this.debugRenderer.showsColliders = on;
  }

  get enableQuadTreeDraw(): boolean {
    return this.debugRenderer.showsQuadTree;
  }

  set enableQuadTreeDraw(on: boolean) {
    this.debugRenderer.showsQuadTree = on;
  }

  updateCollideContact(a: FCollider, b: FCollider): void {
    this.updateContact(a, b);
    this.updateContact(b, a);
  }

  updateCollideExit(a: FCollider, b: FCollider): void {
    if (a.contactMap.delete(b)) this._doCollide(a, b, 'onCollisionExit');
    if (b.contactMap.delete(a)) this._doCollide(b, a, 'onCollisionExit');
  }

  /** Notifies one side of a contact. Errors are reported, so that a failing entity doesn't interrupt the pass. */
  _doCollide(own: FCollider, other: FCollider, event: CollisionEvent): void {
    try {
      notify(own, other, event);
    } catch (error) {
      log.report(`${own.node}, ${event}`, error);
    }
  }

  private updateContact(own: FCollider, other: FCollider): void {
    const isNew = !own.contactMap.has(other);
    own.contactMap.set(other, this.pass);
    this._doCollide(own, other, isNew ? 'onCollisionEnter' : 'onCollisionStay');
  }

  /** Updates the shapes of all colliders and adds them to the quadtree. */
  private rebuildTree(): void {
    const { colliders, quadTree } = this;
    nodeGroups.updateCollisionMasks();
    quadTree.clear(this.treeRect);
    for (let i = colliders.length - 1; i >= 0; i--) {
      const collider = colliders[i];
      if (!collider.isActive) continue;
      collider.updateShape();
      collider.groupBit = 1 << collider.node.groupIndex;
      quadTree.insert(collider);
    }
  }

  /** Whether any two of the groups in the bit mask can collide. */
  private readonly canGroupsCollide = (groupMask: number): boolean => {
    const { collisionMasks } = nodeGroups;
    for (let group = 0; group < collisionMasks.length; group++)
      if ((groupMask & (1 << group)) !== 0 && (groupMask & collisionMasks[group]) !== 0) return true;
    return false;
  };

  /**
   * Tests the colliders in a leaf against each other. In a crowded leaf, most colliders belong to the same group and
   * can't collide. The bit masks exclude such colliders without comparing their shapes.
   */
  private readonly testLeafColliders = (leaf: QuadTree): void => {
    const { children } = leaf;
    for (let i = 0; i < leaf.count; i++) {
      const first = children[i];
      const collisionMask = nodeGroups.collisionMasks[first.node.groupIndex];
      if ((collisionMask & leaf.colliderGroupMask) === 0) continue;
      for (let j = i + 1; j < leaf.count; j++) {
        const second = children[j];
        if ((collisionMask & second.groupBit) === 0 || !areTouching(first, second)) continue;
        // A callback may have switched off one of the two colliders.
        if (!first.isActive) break;
        if (second.isActive && first.node !== second.node && this.shouldReportContact(first, second, leaf)) {
          this.updateCollideContact(first, second);
        }
      }
    }
  };

  /**
   * Whether this leaf reports the contact of two colliders. If they share several leaves, only the leaf that contains
   * the lower left corner of their overlap does.
   */
  private shouldReportContact({ aabb: a }: FCollider, { aabb: b }: FCollider, leaf: QuadTree): boolean {
    return this.quadTree.getLeafAt(Math.max(a.x, b.x), Math.max(a.y, b.y)) === leaf;
  }

  private endContactsOf(collider: FCollider): void {
    for (const other of collider.contactMap.keys()) this.updateCollideExit(collider, other);
  }

  /** Ends all contacts that weren't detected again in the latest pass. */
  private endOutdatedContacts(): void {
    const { colliders, pass, collidersRemovedDuringPass } = this;
    for (const collider of collidersRemovedDuringPass) this.endContactsOf(collider);
    collidersRemovedDuringPass.length = 0;
    for (let i = colliders.length - 1; i >= 0; i--) {
      const collider = colliders[i];
      if (!collider?.isActive || collider.contactMap.size === 0) continue;
      for (const other of collider.contactMap.keys()) {
        if (collider.contactMap.get(other) !== pass) this.updateCollideExit(collider, other);
      }
    }
  }
}
