import { assignField } from './assignField';
import { Camera } from './camera';
import type { AnyFields, Component, ComponentClass } from './component';
import type { Handler } from './events';
import { log } from './log';
import type { Node } from './node';
import { classByName } from './registry';
import type { RenderComponent } from './renderComponent';
import { screenSize } from './screenSize';
import { Transform } from './transform';
import { type Point, Vec2 } from './vec2';

/** Read by `worldPosition` and `uiWordPos`: valid until the next of these reads. */
const shared = new Vec2();

declare module './vec2' {
  interface Vec2 {
    /** Where the fight's camera shows this place, in the vector that `worldPosition` is read into. */
    readonly sceneToUiPos: Vec2;
  }
}

Object.defineProperty(Vec2.prototype, 'sceneToUiPos', {
  get(this: Vec2): Vec2 {
    const camera = Camera.all.find((one) => one.node.name === 'GameCamera');
    shared.set(this);
    return camera ? shared.subSelf(camera.node.position).mulSelf(camera.zoomRatio) : shared;
  },
});

/** Short ways for what game code does with nodes all the time. */
export abstract class NodeMembers extends Transform {
  abstract active: boolean;
  abstract getChildByName(name: string): Node | null;
  abstract getComponent<T extends Component>(type: ComponentClass<T>): T | null;
  abstract getComponentsInChildren<T extends Component>(type: ComponentClass<T>): T[];
  abstract addComponent<T extends Component>(type: new () => T): T;
  abstract addChild(child: Node): Node;
  abstract on(type: string | number, handler: Handler, target?: object, useCapture?: boolean): void;
  abstract off(type: string | number, handler?: Handler, target?: object, useCapture?: boolean): void;
  protected abstract make(name: string): Node;

  /** The origin in world space, in one shared vector: copy what you keep. Writing puts the origin there. */
  get worldPosition(): Vec2 {
    const { tx, ty } = this.worldMatrix;
    return shared.setVal(tx, ty);
  }

  set worldPosition(p: Point) {
    this.position = this._parent ? this._parent.toLocal(p, shared) : p;
  }

  /** World position from the screen's centre, in the same shared vector. */
  get uiWordPos(): Vec2 {
    return this.worldPosition.subSelf(screenSize.center);
  }

  /** The same as a vector of its own. */
  get uiToScenePos(): Vec2 {
    return this.uiWordPos.clone();
  }

  /** Where the fight's camera shows the node's local position, in the same shared vector. */
  get sceneToUiPos(): Vec2 {
    return this.position.sceneToUiPos;
  }

  /** First component of the type on a direct child; with a name only children of that name count. */
  getComByChild<T extends Component>(type: ComponentClass<T>, name?: string): T | null {
    for (const child of this.children) {
      const counts = child.isValid && (name === undefined || child.name === name);
      const found = counts && child.getComponent(type);
      if (found) return found;
    }
    return null;
  }

  getChildByPath(path: string): Node | null {
    let node = this as unknown as Node | null;
    for (const name of path.split('/')) node = node && name !== '' ? node.getChildByName(name) : node;
    return node;
  }

  /** Warns when there is none. */
  getComByPath<T extends Component>(type: ComponentClass<T>, path: string): T | undefined {
    const found = this.getChildByPath(path)?.getComponent(type);
    if (!found) log.warn('请检查路径是否正确', path);
    return found ?? undefined;
  }

  getORaddComponent<T extends Component>(type: new () => T): T {
    return this.getComponent(type) ?? this.addComponent(type);
  }

  getORaddChildByName(name: string): Node {
    return this.getChildByName(name) ?? this.addChild(this.make(name));
  }

  /** Direct children that have all these values. */
  filterChild(fields: AnyFields): Node[] {
    const wanted = Object.entries(fields);
    return this.standing().filter((child) =>
      wanted.every(([key, value]) => (child as AnyFields)[key] === value),
    );
  }

  /** The child at the index, or a copy of child 0 with these values. */
  findOrAddChild(index: number, fields: AnyFields = {}): Node {
    const rows = this.standing();
    if (rows[index]) return rows[index];
    const template = rows[0] ?? this.children[0];
    if (!template) throw new Error(`"${this}" has no child 0 to copy`);
    return this.addChild(template.copy().setAttribute(fields));
  }

  hideAllChildren(): this {
    for (const child of [...this.children]) child.setActive(false);
    return this;
  }

  /** Destroys the children from `start` on. */
  spliceNode(start: number, count: number): this {
    for (const child of this.standing().slice(start, start + count)) child.destroy();
    return this;
  }

  /** A list may be filled twice in a frame: rows that the first time removed are children until it ends. */
  private standing(): Node[] {
    return this.children.filter((child) => child.isValid);
  }

  setActive(on: boolean): this {
    if (this.active !== on) this.active = on;
    return this;
  }

  /** Assigns each entry in its order; vectors are copied into the node's own. */
  setAttribute(fields: AnyFields): this {
    // Hooks that run meanwhile may read positions into the shared vector.
    const place = shared.clone();
    for (const key in fields) assignField(this, key, fields[key] === shared ? place : fields[key]);
    return this;
  }

  setGray(gray = false, type = spriteClass()): void {
    const renderer = this.getComponent(type);
    if (renderer) renderer.grey = gray ? 1 : 0;
  }

  /** The node's own components of the type and those of all its descendants. */
  setGrayAllChild(gray = false, type = spriteClass()): void {
    for (const renderer of this.getComponentsInChildren(type)) renderer.grey = gray ? 1 : 0;
  }

  changeListener(
    on: boolean,
    type: string | number,
    handler: Handler,
    target?: object,
    useCapture?: boolean,
  ): this {
    if (on) this.on(type, handler, target, useCapture);
    else this.off(type, handler, target, useCapture);
    return this;
  }
}

/** By name, since sprites are built upon nodes. */
function spriteClass(): ComponentClass<RenderComponent> {
  return classByName<RenderComponent>('Sprite')!;
}
