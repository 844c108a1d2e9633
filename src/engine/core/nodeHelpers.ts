import { assignField } from './assignField';
import { Camera } from './camera';
import type { AnyFields, Component, ComponentClass } from './component';
import type { EventCallback } from './events';
import { log } from './log';
import type { Node } from './node';
import { findClass } from './registry';
import type { RenderComponent } from './renderComponent';
import { screenMetrics } from './screenMetrics';
import { Transform } from './transform';
import { type Point, Vec2 } from './vec2';

/**
 * The vector that `worldPosition`, `uiWordPos` and `sceneToUiPos` return. Reading any of these properties overwrites
 * it.
 */
const reusedScreenPosition = new Vec2();

declare module './vec2' {
  interface Vec2 {
    /**
     * Where the fight's camera displays this point, relative to the centre of the screen. The returned vector is
     * reused, so clone it to keep it.
     */
    readonly sceneToUiPos: Vec2;
  }
}

Object.defineProperty(Vec2.prototype, 'sceneToUiPos', {
  get(this: Vec2): Vec2 {
    const camera = Camera.activeCameras.find((candidate) => candidate.node.name === 'GameCamera');
    reusedScreenPosition.set(this);
    return camera
      ? reusedScreenPosition.subSelf(camera.node.position).mulSelf(camera.zoomRatio)
      : reusedScreenPosition;
  },
});

/** Convenience methods that game code uses on nodes. */
export abstract class NodeHelpers extends Transform {
  abstract active: boolean;
  abstract getChildByName(name: string): Node | null;
  abstract getComponent<T extends Component>(type: ComponentClass<T>): T | null;
  abstract getComponentsInChildren<T extends Component>(type: ComponentClass<T>): T[];
  abstract addComponent<T extends Component>(type: new () => T): T;
  abstract addChild(child: Node): Node;
  abstract on(type: string | number, handler: EventCallback, target?: object, useCapture?: boolean): void;
  abstract off(type: string | number, handler?: EventCallback, target?: object, useCapture?: boolean): void;
  protected abstract createNode(name: string): Node;

  /**
   * The node's position in world space. The returned vector is reused, so clone it to keep it. Assigning a position
   * moves the node.
   */
  get worldPosition(): Vec2 {
    const { tx, ty } = this.worldMatrix;
    return reusedScreenPosition.setVal(tx, ty);
  }

  set worldPosition(p: Point) {
    this.position = this._parent ? this._parent.worldToLocal(p, reusedScreenPosition) : p;
  }

  /**
   * The node's world position relative to the centre of the screen. The returned vector is reused, so clone it to keep
   * it.
   */
  get uiWordPos(): Vec2 {
    return this.worldPosition.subSelf(screenMetrics.center);
  }

  /** The node's world position relative to the centre of the screen, as a new vector. */
  get uiToScenePos(): Vec2 {
    return this.uiWordPos.clone();
  }

  /**
   * Where the fight's camera displays the node's local position, relative to the centre of the screen. The returned
   * vector is reused, so clone it to keep it.
   */
  get sceneToUiPos(): Vec2 {
    return this.position.sceneToUiPos;
  }

  /**
   * Returns the first component of this type on a direct child. If a name is given, only children with that name are
   * searched.
   */
  getComByChild<T extends Component>(type: ComponentClass<T>, name?: string): T | null {
    for (const child of this.children) {
      const isMatch = child.isValid && (name === undefined || child.name === name);
      const found = isMatch && child.getComponent(type);
      if (found) return found;
    }
    return null;
  }

  getChildByPath(path: string): Node | null {
    let node = this as unknown as Node | null;
    for (const name of path.split('/')) node = node && name !== '' ? node.getChildByName(name) : node;
    return node;
  }

  /** Returns the component on the node at this path. If there is none, logs a warning and returns undefined. */
  getComByPath<T extends Component>(type: ComponentClass<T>, path: string): T | undefined {
    const found = this.getChildByPath(path)?.getComponent(type);
    if (!found) log.warn('请检查路径是否正确', path);
    return found ?? undefined;
  }

  getORaddComponent<T extends Component>(type: new () => T): T {
    return this.getComponent(type) ?? this.addComponent(type);
  }

  getORaddChildByName(name: string): Node {
    return this.getChildByName(name) ?? this.addChild(this.createNode(name));
  }

  /** Returns the direct children whose fields have all the given values. */
  filterChild(fields: AnyFields): Node[] {
    const entries = Object.entries(fields);
    return this.getValidChildren().filter((child) =>
      entries.every(([key, value]) => (child as AnyFields)[key] === value),
    );
  }

  /**
   * Returns the child at this index. If there is none, copies the first child, assigns the fields to the copy, and adds
   * it.
   */
  findOrAddChild(index: number, fields: AnyFields = {}): Node {
    const children = this.getValidChildren();
    if (children[index]) return children[index];
    const template = children[0] ?? this.children[0];
    if (!template) throw new Error(`"${this}" has no child to copy`);
    return this.addChild(template.copy().setAttribute(fields));
  }

  hideAllChildren(): this {
    for (const child of [...this.children]) child.setActive(false);
    return this;
  }

  /** Destroys `count` children, starting at index `start`. */
  spliceNode(start: number, count: number): this {
    for (const child of this.getValidChildren().slice(start, start + count)) child.destroy();
    return this;
  }

  /**
   * Returns the children that haven't been destroyed. Destroyed nodes stay in `children` until the end of the frame,
   * which matters if a list is filled twice in one frame.
   */
  private getValidChildren(): Node[] {
    return this.children.filter((child) => child.isValid);
  }

  setActive(on: boolean): this {
    if (this.active !== on) this.active = on;
    return this;
  }

  /** Assigns the fields in the given order. Vectors are copied. */
  setAttribute(fields: AnyFields): this {
    // One of the values may be `reusedScreenPosition`. Clone it first, because hooks that run during the assignments
    // may change it.
    const sharedCopy = reusedScreenPosition.clone();
    for (const key in fields)
      assignField(this, key, fields[key] === reusedScreenPosition ? sharedCopy : fields[key]);
    return this;
  }

  setGray(gray = false, type = getSpriteClass()): void {
    const renderer = this.getComponent(type);
    if (renderer) renderer.grayscaleStrength = gray ? 1 : 0;
  }

  /** Turns all components of this type grey on the node and its descendants, or restores their colours. */
  setGrayAllChild(gray = false, type = getSpriteClass()): void {
    for (const renderer of this.getComponentsInChildren(type)) renderer.grayscaleStrength = gray ? 1 : 0;
  }

  changeListener(
    on: boolean,
    type: string | number,
    handler: EventCallback,
    target?: object,
    useCapture?: boolean,
  ): this {
    if (on) this.on(type, handler, target, useCapture);
    else this.off(type, handler, target, useCapture);
    return this;
  }
}

/** Looks up the sprite class by name, because importing it here would create a circular import. */
function getSpriteClass(): ComponentClass<RenderComponent> {
  return findClass<RenderComponent>('Sprite')!;
}
