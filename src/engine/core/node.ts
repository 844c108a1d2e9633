import type { Component, ComponentClass } from './component';
import { type CopiesByOriginal, copyComponentFields } from './copyComponentFields';
import { type DrawOrderItem, markDrawOrderChanged, removeFromDrawOrder } from './drawOrder';
import { type EventCallback, EventEmitter } from './events';
import { nodeGroups } from './groups';
import { log } from './log';
import { NodeHelpers } from './nodeHelpers';
import { findClass, getClassName, getComponentOptions } from './registry';
import type { RenderComponent } from './renderComponent';
import { screenChangeCounter } from './screenChangeCounter';
import type { Point } from './vec2';

type ComponentConstructor<T extends Component = Component> = new () => T;

/** Nodes that were destroyed in this frame. They are removed from the scene at the end of the frame. */
const destroyedNodes: Node[] = [];
/**
 * Spare arrays for activating and deactivating nodes. They are reused to avoid garbage, because pooled nodes are
 * activated all the time.
 */
const componentListPool: Component[][] = [];
let createdNodeCount = 0;

/** An element of the scene tree. It has a position, components and children. */
export class Node extends NodeHelpers {
  static readonly MAX_Z_INDEX = 2 ** 15 - 1;

  name: string;
  readonly components: readonly Component[] = [];
  /** The component that draws the node. */
  renderer: RenderComponent | null = null;
  /** The part of the drawing order that contains the node, or null if the node isn't drawn. */
  drawOrderSection: DrawOrderItem[] | null = null;
  /** Index of the group that decided which cameras draw the node when the drawing order was last updated. */
  drawnGroupIndex = 0;
  /** If false, touches on this node also reach the nodes beneath it. */
  blocksTouchesBeneath = true;
  /**
   * If true, touches on this node reach neither the nodes beneath it nor its ancestors, except for the ancestors'
   * capture listeners.
   */
  consumesTouches = false;
  /** Whether the node or one of its ancestors was destroyed in this frame. Its components are no longer updated. */
  isBeingDestroyed = false;

  private readonly id = ++createdNodeCount;
  private _isValid = true;
  private _active = true;
  private isDeactivating = false;
  private _zIndex = 0;
  private _groupIndex = 0;
  private sortedChildren: Node[] | null = null;
  private isChildOrderStale = false;
  private bubblePhaseListeners: EventEmitter | null = null;
  private capturePhaseListeners: EventEmitter | null = null;

  constructor(name = '') {
    super();
    this.name = name;
  }

  get uuid(): string {
    return `node-${this.id}`;
  }

  /** False as soon as `destroy` has been called, although the node is only removed at the end of the frame. */
  get isValid(): boolean {
    return this._isValid;
  }

  /** The names of all ancestors and of the node itself, separated by slashes. Used in error messages. */
  get path(): string {
    const parentPath = this._parent?.path;
    return parentPath ? `${parentPath}/${this.name}` : this.name;
  }

  override toString(): string {
    return this.path;
  }

  // ── Parent and children

  get childCount(): number {
    return this.children.length;
  }

  get parent(): Node | null {
    return this._parent;
  }

  /** Moves the node to the end of the new parent's children. Its local position stays the same. */
  set parent(parent: Node | null) {
    if (parent !== this._parent) this.reparent(parent);
  }

  addChild(child: Node): Node {
    child.parent = this;
    return child;
  }

  insertChild(child: Node, index: number): void {
    if (child._parent === this) child.setSiblingIndex(index);
    else child.reparent(this, index);
  }

  removeFromParent(): void {
    this.parent = null;
  }

  getSiblingIndex(): number {
    return this._parent ? this._parent.children.indexOf(this) : 0;
  }

  setSiblingIndex(index: number): void {
    const siblings = this._parent?.children;
    if (!siblings) return;
    siblings.splice(siblings.indexOf(this), 1);
    siblings.splice(index < 0 ? siblings.length : index, 0, this);
    this._parent!.isChildOrderStale = true;
    this.invalidateDrawOrder();
  }

  /** Whether this node is the given node or one of its descendants. */
  isSelfOrDescendantOf(node: Node): boolean {
    for (let ancestor: Node | null = this; ancestor; ancestor = ancestor._parent)
      if (ancestor === node) return true;
    return false;
  }

  /** Returns the first child with this name that hasn't been destroyed. */
  getChildByName(name: string): Node | null {
    for (const child of this.children) if (child.name === name && child._isValid) return child;
    return null;
  }

  /** Drawing order among siblings. Nodes with the same value are drawn in the order of `children`. */
  get zIndex(): number {
    return this._zIndex;
  }

  set zIndex(value: number) {
    if (value === this._zIndex) return;
    this._zIndex = value;
    if (this._parent) this._parent.isChildOrderStale = true;
    this.invalidateDrawOrder();
  }

  /** Must be called after game code has reordered `children` directly. */
  invalidateChildOrder(): void {
    this.isChildOrderStale = true;
    this.invalidateDrawOrder();
  }

  /** The children in drawing order, which is also the order for touches and layouts. */
  get childrenInDrawOrder(): readonly Node[] {
    if (this.isChildOrderStale) this.sortChildren();
    return this.sortedChildren ?? this.children;
  }

  private sortChildren(): void {
    this.isChildOrderStale = false;
    const { children } = this;
    if (children.every((child) => child._zIndex === children[0]._zIndex)) {
      this.sortedChildren = null;
      return;
    }
    this.sortedChildren ??= [];
    this.sortedChildren.length = children.length;
    for (let i = 0; i < children.length; i++) this.sortedChildren[i] = children[i];
    this.sortedChildren.sort((a, b) => a._zIndex - b._zIndex);
  }

  /** Must be called when the node's group or its position in the drawing order may have changed. */
  invalidateDrawOrder(): void {
    if (!this._activeInHierarchy) return;
    markDrawOrderChanged(this);
    screenChangeCounter.count++;
  }

  private reparent(parent: Node | null, index?: number): void {
    if (parent?.isSelfOrDescendantOf(this))
      throw new Error(`"${this}" cannot move into itself or its descendant "${parent}"`);
    // Deactivate the node before it moves, so that its hooks still see the old parent.
    if (!this.wouldBeActiveUnder(parent)) this.deactivate();
    this.detachFromParent();
    this._parent = parent;
    if (parent) {
      if (parent.sortedChildren || parent.children[0]?._zIndex !== this._zIndex)
        parent.isChildOrderStale = true;
      parent.children.splice(index ?? parent.children.length, 0, this);
    }
    const isLeaving = !this._isValid || (parent?.isBeingDestroyed ?? false);
    if (isLeaving !== this.isBeingDestroyed) this.setIsBeingDestroyed(isLeaving);
    this.onTransformChanged();
    // Check again, because hooks may have moved, activated or deactivated the node or its parent.
    if (!this.wouldBeActiveUnder(parent)) this.deactivate();
    else if (this._activeInHierarchy) this.invalidateDrawOrder();
    else this.activate();
  }

  private wouldBeActiveUnder(parent: Node | null): boolean {
    return this._active && parent?._activeInHierarchy === true;
  }

  private detachFromParent(): void {
    const oldParent = this._parent;
    if (!oldParent) return;
    oldParent.children.splice(oldParent.children.indexOf(this), 1);
    if (oldParent.sortedChildren) oldParent.isChildOrderStale = true;
    this._parent = null;
  }

  protected override onBoundsChanged(): void {
    super.onBoundsChanged();
    this.renderer?.onBoundsChanged();
  }

  // ── Groups for cameras and collisions

  get groupIndex(): number {
    return this._groupIndex;
  }

  set groupIndex(index: number) {
    if (index === this._groupIndex) return;
    this._groupIndex = index;
    this.invalidateDrawOrder();
  }

  get group(): string {
    return nodeGroups.names[this._groupIndex];
  }

  set group(name: string) {
    const index = nodeGroups.indexOf(name);
    if (index < 0) log.error(`"${this}": there is no group "${name}"`);
    else this.groupIndex = index;
  }

  /**
   * Index of the group that decides which cameras draw the node. A node without a group uses the group of its nearest
   * ancestor that has one.
   */
  get cameraGroupIndex(): number {
    let node: Node = this;
    while (node._groupIndex === 0 && node._parent) node = node._parent;
    return node._groupIndex;
  }

  // ── Activation and deactivation

  get active(): boolean {
    return this._active;
  }

  set active(isActive: boolean) {
    if (isActive === this._active) return;
    this._active = isActive;
    if (isActive) {
      if (this._parent?._activeInHierarchy) this.activate();
    } else {
      this.isDeactivating = true;
      this.deactivate();
      this.isDeactivating = false;
    }
  }

  /** Whether the node and all its ancestors are active and part of the current scene. */
  get activeInHierarchy(): boolean {
    return this._activeInHierarchy;
  }

  /** Calls `onLoad` on all components in the tree, then `onEnable` on all of them. Parents come first. */
  private activate(): void {
    const list = componentListPool.pop() ?? [];
    this.activateWithDescendants(list);
    this.invalidateDrawOrder();
    for (let i = 0; i < list.length; i++) list[i].lifecycle.load();
    for (let i = 0; i < list.length; i++) list[i].lifecycle.enable();
    list.length = 0;
    componentListPool.push(list);
  }

  private deactivate(): void {
    if (!this._activeInHierarchy) return;
    const list = componentListPool.pop() ?? [];
    this.deactivateTree(list);
    // Skip nodes that a hook has reactivated in the meantime.
    for (let i = 0; i < list.length; i++) if (!list[i].node._activeInHierarchy) list[i].lifecycle.disable();
    list.length = 0;
    componentListPool.push(list);
  }

  private activateWithDescendants(components: Component[]): void {
    this._activeInHierarchy = true;
    for (const component of this.components) components.push(component);
    for (const child of this.children) {
      if (child._active && !child._activeInHierarchy) child.activateWithDescendants(components);
    }
  }

  private deactivateTree(components: Component[]): void {
    this._activeInHierarchy = false;
    removeFromDrawOrder(this);
    for (const component of this.components) components.push(component);
    for (const child of this.children) if (child._activeInHierarchy) child.deactivateTree(components);
  }

  // ── Destroying nodes

  /** Marks the node as invalid immediately. It is removed at the end of the frame, and only then do its hooks run. */
  destroy(): void {
    if (!this._isValid) return;
    this._isValid = false;
    this.setIsBeingDestroyed(true);
    destroyedNodes.push(this);
  }

  destroyAllChildren(): void {
    for (const child of this.children) child.destroy();
  }

  /** Removes the nodes that were destroyed in this frame, along with their remaining children. */
  static removeDestroyedNodes(): void {
    for (let i = 0; i < destroyedNodes.length; i++) {
      const node = destroyedNodes[i];
      node.deactivate();
      node.destroyWithDescendants();
      node.detachFromParent();
      // A hook may have activated the node again, for example by showing its parent.
      node.deactivate();
    }
    destroyedNodes.length = 0;
  }

  private destroyWithDescendants(): void {
    this._isValid = false;
    for (const component of [...this.components]) component.lifecycle.destroy();
    for (const child of [...this.children]) if (child._parent === this) child.destroyWithDescendants();
  }

  private setIsBeingDestroyed(isBeingDestroyed: boolean): void {
    this.isBeingDestroyed = isBeingDestroyed;
    for (const child of this.children) child.setIsBeingDestroyed(isBeingDestroyed || !child._isValid);
  }

  // ── Adding and finding components

  /**
   * Adds a component, along with the components that its class requires. On an active node, the hooks run immediately.
   */
  addComponent<T extends Component>(type: ComponentConstructor<T> | string): T {
    const componentClass: ComponentConstructor<T> | undefined =
      typeof type === 'string' ? findClass<T>(type) : type;
    if (!componentClass) throw new Error(`"${this}": there is no component class "${type}"`);
    const { isUniquePerNode, requiredComponents = [] } = getComponentOptions(componentClass);
    if (isUniquePerNode && this.getComponent(componentClass)) {
      throw new Error(`"${this}" already has a ${getClassName(componentClass)}`);
    }
    for (const required of requiredComponents) if (!this.getComponent(required)) this.addComponent(required);
    const component = this.attachComponent(new componentClass());
    component.lifecycle.load();
    component.lifecycle.enable();
    return component;
  }

  /** Adds an existing component without running its hooks. */
  attachComponent<T extends Component>(component: T): T {
    (component as { node: Node }).node = this;
    (this.components as Component[]).push(component);
    return component;
  }

  detachComponent(component: Component): void {
    const list = this.components as Component[];
    list.splice(list.indexOf(component), 1);
  }

  /** Returns the first component of this class or a subclass of it, or null if there is none. */
  getComponent<T extends Component>(type: ComponentClass<T>): T | null;
  getComponent(type: string): Component | null;
  getComponent(type: ComponentClass | string): Component | null {
    const componentClass = typeof type === 'string' ? findClass(type) : type;
    if (!componentClass) return null;
    const { components } = this;
    for (let i = 0; i < components.length; i++)
      if (components[i] instanceof componentClass) return components[i];
    return null;
  }

  getComponents<T extends Component>(type: ComponentClass<T>): T[] {
    return this.components.filter((component): component is T => component instanceof type);
  }

  /** Searches this node and then its descendants, depth first. Inactive nodes are included. */
  getComponentInChildren<T extends Component>(type: ComponentClass<T>): T | null {
    let found = this.getComponent(type);
    for (let i = 0; !found && i < this.children.length; i++) {
      found = this.children[i].getComponentInChildren(type);
    }
    return found;
  }

  getComponentsInChildren<T extends Component>(type: ComponentClass<T>): T[] {
    return [
      ...this.getComponents(type),
      ...this.children.flatMap((child) => child.getComponentsInChildren(type)),
    ];
  }

  // ── Event listeners

  on(type: string | number, handler: EventCallback, target?: object, useCapture = false): void {
    this.getOrCreateEmitter(useCapture).on(type, handler, target);
  }

  once(type: string | number, handler: EventCallback, target?: object): void {
    this.getOrCreateEmitter(false).once(type, handler, target);
  }

  off(type: string | number, handler?: EventCallback, target?: object, useCapture = false): void {
    (useCapture ? this.capturePhaseListeners : this.bubblePhaseListeners)?.off(type, handler, target);
  }

  removeListenersOf(target: object): void {
    this.bubblePhaseListeners?.removeListenersOf(target);
    this.capturePhaseListeners?.removeListenersOf(target);
  }

  /** Calls the listeners on this node. The event doesn't bubble to its ancestors. */
  emit(type: string | number, ...args: unknown[]): void {
    this.bubblePhaseListeners?.emit(type, ...args);
  }

  /** Calls the capture listeners. They receive a touch before the listeners of the node that was hit. */
  emitToCaptureListeners(type: string, ...args: unknown[]): void {
    this.capturePhaseListeners?.emit(type, ...args);
  }

  /** Whether this node itself has a listener for the event type. */
  hasListener(type: string): boolean {
    return (this.bubblePhaseListeners?.has(type) || this.capturePhaseListeners?.has(type)) ?? false;
  }

  private getOrCreateEmitter(useCapture: boolean): EventEmitter {
    if (useCapture) {
      this.capturePhaseListeners ??= new EventEmitter(this);
      return this.capturePhaseListeners;
    }
    this.bubblePhaseListeners ??= new EventEmitter(this);
    return this.bubblePhaseListeners;
  }

  /** Whether a world point is inside the node's touch area and inside the masks of all its ancestors. */
  hitTest(world: Point): boolean {
    if (!this.containsWorldPoint(world)) return false;
    for (let node = this._parent; node; node = node._parent) {
      if (node.renderer?.maskEnd && !node.renderer.containsPoint(world)) return false;
    }
    return true;
  }

  // ── Copying nodes

  /**
   * Creates a deep copy without a parent, listeners, tweens or timers. The copy's hooks only run when it is added to
   * the scene.
   */
  copy(): Node {
    const copies: CopiesByOriginal = new Map();
    const copy = this.copyTree(copies);
    copyComponentFields(this, copies);
    return copy;
  }

  /** Copies the nodes, and adds new components of the same classes to the copies. */
  private copyTree(copies: CopiesByOriginal): Node {
    const copy = new Node();
    copies.set(this, copy);
    copy.copyFrom(this);
    for (const component of this.components) {
      const componentClass = component.constructor as ComponentConstructor;
      copies.set(component, copy.attachComponent(new componentClass()));
    }
    for (const child of this.children) if (child._isValid) copy.addChild(child.copyTree(copies));
    return copy;
  }

  /** Copies the properties of the node itself, but not its components and children. */
  copyFrom(source: Node): void {
    this.copyTransform(source);
    this.name = source.name;
    this._zIndex = source._zIndex;
    this._groupIndex = source._groupIndex;
    this.blocksTouchesBeneath = source.blocksTouchesBeneath;
    // If a hook copies a node that is being deactivated, the copy replaces the node, so it has to be active.
    this._active = source._active || source.isDeactivating;
  }

  protected createNode(name: string): Node {
    return new Node(name);
  }
}

/** False for null, undefined, destroyed nodes and components, and assets that have been freed. */
export function isValid(thing: unknown): boolean {
  return Boolean(thing) && (thing as { isValid?: boolean }).isValid !== false;
}
