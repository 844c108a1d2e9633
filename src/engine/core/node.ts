import type { Component, ComponentClass } from './component';
import { copyTree } from './copy';
import { moveInOrder, Place } from './drawOrder';
import { EventHub, type Handler } from './events';
import { groups } from './groups';
import { log } from './log';
import { NodeMembers } from './nodeMembers';
import { picture } from './picture';
import { classByName, classNameOf, optionsOf } from './registry';
import type { RenderComponent } from './renderComponent';
import type { Point } from './vec2';

type NewComponent<T extends Component = Component> = new () => T;

/** Destroyed nodes leave together near the end of the frame. */
const leavingNodes: Node[] = [];
/** Lists for (de)activating trees, reused because pools do it all the time. */
const spareLists: Component[][] = [];
let count = 0;

/** One thing in the scene tree: a place, a look, components and children. */
export class Node extends NodeMembers {
  static readonly MAX_ZINDEX = 2 ** 15 - 1;

  name: string;
  readonly components: readonly Component[] = [];
  /** In the drawing order. */
  readonly place = new Place(this);
  /** The component that draws the node. */
  renderer: RenderComponent | null = null;
  /** False: touches on this node also reach the nodes beneath it. */
  swallowTouches = true;
  /** Keeps touches from everything beneath, and from its ancestors. */
  blocksTouches = false;
  /** Fingers that come down from now on meet what lies beneath it and all that it holds. */
  letsTouchesThrough = false;
  /** It, or an ancestor, was destroyed in this frame: nothing runs on it any more. */
  isLeaving = false;
  /** While the tree is copied: the node's copy. */
  twin: Node | null = null;

  private readonly id = ++count;
  private _isValid = true;
  private _active = true;
  private isSwitchingOff = false;
  private _zIndex = 0;
  private _groupIndex = 0;
  private sorted: Node[] | null = null;
  private isOrderStale = false;
  private hub: EventHub | null = null;
  private captureHub: EventHub | null = null;

  constructor(name = '') {
    super();
    this.name = name;
  }

  get uuid(): string {
    return `node-${this.id}`;
  }

  /** False as soon as the node is destroyed. */
  get isValid(): boolean {
    return this._isValid;
  }

  /** Names from the top down, for messages. */
  get path(): string {
    const above = this._parent?.path;
    return above ? `${above}/${this.name}` : this.name;
  }

  override toString(): string {
    return this.path;
  }

  // ── Tree

  get childrenCount(): number {
    return this.children.length;
  }

  get parent(): Node | null {
    return this._parent;
  }

  /** Appends the node to the new parent's children and keeps its local position. */
  set parent(parent: Node | null) {
    if (parent !== this._parent) this.moveTo(parent);
  }

  addChild(child: Node): Node {
    child.parent = this;
    return child;
  }

  insertChild(child: Node, index: number): void {
    if (child._parent === this) child.setSiblingIndex(index);
    else child.moveTo(this, index);
  }

  removeFromParent(): void {
    this.parent = null;
  }

  removeAllChildren(): void {
    for (const child of [...this.children]) if (child._parent === this) child.parent = null;
  }

  getSiblingIndex(): number {
    return this._parent ? this._parent.children.indexOf(this) : 0;
  }

  setSiblingIndex(index: number): void {
    const siblings = this._parent?.children;
    if (!siblings) return;
    siblings.splice(siblings.indexOf(this), 1);
    siblings.splice(index < 0 ? siblings.length : index, 0, this);
    this._parent!.isOrderStale = true;
    this.restructured();
  }

  /** True for the node itself, too. */
  isChildOf(node: Node): boolean {
    for (let at: Node | null = this; at; at = at._parent) if (at === node) return true;
    return false;
  }

  /** First child of that name that was not destroyed. */
  getChildByName(name: string): Node | null {
    for (const child of this.children) if (child.name === name && child._isValid) return child;
    return null;
  }

  /** Order among siblings; equal ones keep the order of the list. */
  get zIndex(): number {
    return this._zIndex;
  }

  set zIndex(value: number) {
    if (value === this._zIndex) return;
    this._zIndex = value;
    if (this._parent) this._parent.isOrderStale = true;
    this.restructured();
  }

  /** For game code that reordered `children` itself. */
  refreshDrawOrder(): void {
    this.isOrderStale = true;
    this.restructured();
  }

  /** Children as they are drawn, hit and laid out. */
  get orderedChildren(): readonly Node[] {
    if (this.isOrderStale) this.sortChildren();
    return this.sorted ?? this.children;
  }

  private sortChildren(): void {
    this.isOrderStale = false;
    const { children } = this;
    if (children.every((child) => child._zIndex === children[0]._zIndex)) {
      this.sorted = null;
      return;
    }
    this.sorted ??= [];
    this.sorted.length = children.length;
    for (let i = 0; i < children.length; i++) this.sorted[i] = children[i];
    this.sorted.sort((a, b) => a._zIndex - b._zIndex);
  }

  /** It may be drawn at another place in the order, or by another camera. */
  restructured(): void {
    if (!this._activeInHierarchy) return;
    moveInOrder(this);
    picture.version++;
  }

  private moveTo(parent: Node | null, index?: number): void {
    if (parent?.isChildOf(this)) throw new Error(`"${this}" cannot move below itself to "${parent}"`);
    // While the old place still reads as before.
    if (!this.isActiveBelow(parent)) this.deactivate();
    this.leaveSiblings();
    this._parent = parent;
    if (parent) {
      if (parent.sorted || parent.children[0]?._zIndex !== this._zIndex) parent.isOrderStale = true;
      parent.children.splice(index ?? parent.children.length, 0, this);
    }
    const isLeaving = !this._isValid || (parent?.isLeaving ?? false);
    if (isLeaving !== this.isLeaving) this.markLeaving(isLeaving);
    this.moved();
    // Asked anew: hooks may have switched or moved either of the two.
    if (!this.isActiveBelow(parent)) this.deactivate();
    else if (this._activeInHierarchy) this.restructured();
    else this.activate();
  }

  private isActiveBelow(parent: Node | null): boolean {
    return this._active && parent?._activeInHierarchy === true;
  }

  private leaveSiblings(): void {
    const old = this._parent;
    if (!old) return;
    old.children.splice(old.children.indexOf(this), 1);
    if (old.sorted) old.isOrderStale = true;
    this._parent = null;
  }

  protected override reshaped(): void {
    super.reshaped();
    this.renderer?.reshaped();
  }

  // ── Group

  get groupIndex(): number {
    return this._groupIndex;
  }

  set groupIndex(index: number) {
    if (index === this._groupIndex) return;
    this._groupIndex = index;
    this.restructured();
  }

  get group(): string {
    return groups.names[this._groupIndex];
  }

  set group(name: string) {
    const index = groups.indexOf(name);
    if (index < 0) log.error(`"${this}": there is no group "${name}"`);
    else this.groupIndex = index;
  }

  /** The group by which a camera draws the node: its own, else that of the nearest ancestor with one. */
  get drawnGroup(): number {
    let node: Node = this;
    while (node._groupIndex === 0 && node._parent) node = node._parent;
    return node._groupIndex;
  }

  // ── Activity

  get active(): boolean {
    return this._active;
  }

  set active(on: boolean) {
    if (on === this._active) return;
    this._active = on;
    if (on) {
      if (this._parent?._activeInHierarchy) this.activate();
    } else {
      this.isSwitchingOff = true;
      this.deactivate();
      this.isSwitchingOff = false;
    }
  }

  /** Active with all ancestors, in the running scene. */
  get activeInHierarchy(): boolean {
    return this._activeInHierarchy;
  }

  /** Every `onLoad` of the tree runs, then every `onEnable`, parents first. */
  private activate(): void {
    const list = spareLists.pop() ?? [];
    this.enterScene(list);
    this.restructured();
    for (let i = 0; i < list.length; i++) list[i].engineLife.load();
    for (let i = 0; i < list.length; i++) list[i].engineLife.enable();
    list.length = 0;
    spareLists.push(list);
  }

  private deactivate(): void {
    if (!this._activeInHierarchy) return;
    const list = spareLists.pop() ?? [];
    this.leaveScene(list);
    // A hook may have brought part of the tree back.
    for (let i = 0; i < list.length; i++) if (!list[i].node._activeInHierarchy) list[i].engineLife.disable();
    list.length = 0;
    spareLists.push(list);
  }

  private enterScene(components: Component[]): void {
    this._activeInHierarchy = true;
    for (const component of this.components) components.push(component);
    for (const child of this.children) {
      if (child._active && !child._activeInHierarchy) child.enterScene(components);
    }
  }

  private leaveScene(components: Component[]): void {
    this._activeInHierarchy = false;
    this.place.leave();
    for (const component of this.components) components.push(component);
    for (const child of this.children) if (child._activeInHierarchy) child.leaveScene(components);
  }

  // ── End

  /** Invalid at once; its hooks run and it leaves its parent near the end of the frame. */
  destroy(): void {
    if (!this._isValid) return;
    this._isValid = false;
    this.markLeaving(true);
    leavingNodes.push(this);
  }

  destroyAllChildren(): void {
    for (const child of this.children) child.destroy();
  }

  /** What the destroyed nodes still hold leaves with them. */
  static removeDestroyed(): void {
    for (let i = 0; i < leavingNodes.length; i++) {
      const node = leavingNodes[i];
      node.deactivate();
      node.endTree();
      node.leaveSiblings();
    }
    leavingNodes.length = 0;
  }

  private endTree(): void {
    this._isValid = false;
    for (const component of [...this.components]) component.engineLife.end();
    for (const child of [...this.children]) if (child._parent === this) child.endTree();
  }

  private markLeaving(on: boolean): void {
    this.isLeaving = on;
    for (const child of this.children) child.markLeaving(on || !child._isValid);
  }

  // ── Components

  /** Adds what the class requires along with it; on an active node its hooks run within this call. */
  addComponent<T extends Component>(type: NewComponent<T> | string): T {
    const found: NewComponent<T> | undefined = typeof type === 'string' ? classByName<T>(type) : type;
    if (!found) throw new Error(`"${this}": there is no component class "${type}"`);
    const { single, requires = [] } = optionsOf(found);
    if (single && this.getComponent(found)) {
      throw new Error(`"${this}" has a ${classNameOf(found)} already`);
    }
    for (const required of requires) if (!this.getComponent(required)) this.addComponent(required);
    const component = this.attach(new found());
    component.engineLife.load();
    component.engineLife.enable();
    return component;
  }

  /** Puts a component on the node and runs nothing. */
  attach<T extends Component>(component: T): T {
    component.engineLife.node = this;
    (this.components as Component[]).push(component);
    return component;
  }

  dropComponent(component: Component): void {
    const list = this.components as Component[];
    list.splice(list.indexOf(component), 1);
  }

  /** Answers subclasses, too. */
  getComponent<T extends Component>(type: ComponentClass<T>): T | null;
  getComponent(type: string): Component | null;
  getComponent(type: ComponentClass | string): Component | null {
    const wanted = typeof type === 'string' ? classByName(type) : type;
    if (!wanted) return null;
    const { components } = this;
    for (let i = 0; i < components.length; i++) if (components[i] instanceof wanted) return components[i];
    return null;
  }

  getComponents<T extends Component>(type: ComponentClass<T>): T[] {
    return this.components.filter((component): component is T => component instanceof type);
  }

  /** Depth first, this node included, inactive ones too. */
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

  // ── Events

  on(type: string | number, handler: Handler, target?: object, useCapture = false): void {
    this.hubFor(useCapture).on(type, handler, target);
  }

  once(type: string | number, handler: Handler, target?: object): void {
    this.hubFor(false).once(type, handler, target);
  }

  off(type: string | number, handler?: Handler, target?: object, useCapture = false): void {
    (useCapture ? this.captureHub : this.hub)?.off(type, handler, target);
  }

  offTarget(target: object): void {
    this.hub?.offTarget(target);
    this.captureHub?.offTarget(target);
  }

  /** Does not bubble. */
  emit(type: string | number, ...args: unknown[]): void {
    this.hub?.emit(type, ...args);
  }

  /** To the listeners that hear a touch before the node that was hit. */
  emitCapture(type: string, ...args: unknown[]): void {
    this.captureHub?.emit(type, ...args);
  }

  /** Whether anybody listens on this node itself. */
  hears(type: string): boolean {
    return (this.hub?.has(type) || this.captureHub?.has(type)) ?? false;
  }

  private hubFor(useCapture: boolean): EventHub {
    if (useCapture) {
      this.captureHub ??= new EventHub(this);
      return this.captureHub;
    }
    this.hub ??= new EventHub(this);
    return this.hub;
  }

  /** On the node's rectangle and inside every mask above it. */
  hitTest(world: Point): boolean {
    if (!this.covers(world)) return false;
    for (let node = this._parent; node; node = node._parent) {
      if (node.renderer?.maskEnd && !node.renderer.containsPoint(world)) return false;
    }
    return true;
  }

  // ── Copies

  /** Deep copy without parent, listeners, tweens and timers; no hook runs before it is parented. */
  copy(): Node {
    return copyTree(this);
  }

  /** Takes over everything of the node itself, not its components and children. */
  copyFrom(source: Node): void {
    this.copyLook(source);
    this.name = source.name;
    this._zIndex = source._zIndex;
    this._groupIndex = source._groupIndex;
    this.swallowTouches = source.swallowTouches;
    // A copy made while the original is being switched off lives on in its place.
    this._active = source._active || source.isSwitchingOff;
  }

  protected make(name: string): Node {
    return new Node(name);
  }
}

/** False for nothing, and for nodes, components and assets that are gone. */
export function isValid(thing: unknown): boolean {
  return Boolean(thing) && (thing as { isValid?: boolean }).isValid !== false;
}
