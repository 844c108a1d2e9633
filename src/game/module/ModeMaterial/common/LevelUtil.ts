import {
  Camera,
  Color,
  type Component,
  type EventCallback,
  instantiate,
  log,
  Node,
  type Point,
  type Prefab,
  Skeleton,
  type Vec2,
} from '#engine';
import { PhysicsCollider, RigidBody } from '#physics';

interface NodeTouchHandlers {
  node: Node;
  handlers: [string, EventCallback][];
}

const createLogStyle = (color: string): string => `color: #fff; background: ${color}; padding: 2px 6px`;
const LOG_TITLE_STYLE = createLogStyle('#35495E');
const LOG_TEXT_STYLE = createLogStyle('#409EFF');

/** Helpers for puzzle levels. */
export const LevelUtil = {
  isShowLog: true,
  /** Touch handlers, keyed by the ID of their node. */
  touchList: new Map<string, NodeTouchHandlers>(),
  /** Nodes that `getObj` can reuse, keyed by the `key` that was passed to `putObj`. */
  poolMap: new Map<string, Node[]>(),

  log(title: string, text?: string): void {
    if (!LevelUtil.isShowLog) return;
    if (text === undefined) log.info(`%c${title}`, LOG_TEXT_STYLE);
    else log.info(`%c${title}%c${text}`, LOG_TITLE_STYLE, LOG_TEXT_STYLE);
  },

  /** Changes the background colour, so that the things in front of it are easier to see during tests. */
  setProjectBg(color = new Color(128, 128, 128)): void {
    const camera = Camera.activeCameras.find(({ node }) => node.name === 'Main Camera');
    const background = camera?.node.parent?.getChildByName('Sprite Background');
    if (!background) return;
    background.color = color;
    if (LevelUtil.isShowLog) log.info('更改项目背景图 测试碰撞');
  },

  touchEvent(node: Node, sFunc?: EventCallback, mFunc?: EventCallback, eFunc?: EventCallback): void {
    addTouchHandlers(node, { touchstart: sFunc, touchmove: mFunc, touchend: eFunc, touchcancel: eFunc });
  },

  /** Calls `callback` when a touch starts or, if `atStart` is false, when a touch ends. */
  onClickEvent(node: Node, callback: EventCallback, atStart = true): void {
    addTouchHandlers(node, { [atStart ? 'touchstart' : 'touchend']: callback });
  },

  /** Removes the touch handlers of the node, or of all nodes if `all` is true. */
  clearEvent(node?: Node | null, all = false): void {
    if (!all && !node) log.warn('[LevelUtil.clearEvent] target为空');
    for (const [id, touched] of LevelUtil.touchList) {
      if (!all && touched.node !== node) continue;
      for (const [type, handler] of touched.handlers) touched.node.off(type, handler);
      LevelUtil.touchList.delete(id);
    }
  },

  /** Changes the type of the body in the next frame, because a body must not change during a physics step. */
  setRigidBodyType(target: Node | RigidBody | null, component: Component, isStatic = false): void {
    const body = target instanceof Node ? target.getComponent(RigidBody) : target;
    if (!body) return;
    component.scheduleOnce(() => {
      body.type = isStatic ? 'static' : 'dynamic';
    });
  },

  removePhysics(node: Node, component: Component): void {
    component.scheduleOnce(() => {
      node.getComponent(PhysicsCollider)?.destroy();
      node.getComponent(RigidBody)?.destroy();
    });
  },

  playSpineCallBack(
    target: Node | Skeleton | null,
    animation: string,
    loop = false,
    callback?: () => void,
  ): void {
    const skeleton = target instanceof Node ? target.getComponent(Skeleton) : target;
    if (!skeleton) return;
    skeleton.setCompletionListener((entry) => {
      if (entry.animation === animation) callback?.();
    });
    skeleton.setAnimation(0, animation, loop);
  },

  /** Returns the node's position relative to `covering`'s parent, so that `covering` can be placed on the node. */
  convertPosition: (node: Node, covering: Node): Vec2 => covering.parent!.worldToLocal(node.worldPosition),

  getWorldPos: (node: Node): Vec2 => node.worldPosition.clone(),

  getObj(key: string, template: Prefab | Node): Node {
    const node = LevelUtil.poolMap.get(key)?.pop() ?? instantiate(template);
    node.active = true;
    return node;
  },

  putObj(key: string, node: Node): void {
    node.active = false;
    node.removeFromParent();
    const pool = LevelUtil.poolMap.get(key);
    if (pool) pool.push(node);
    else LevelUtil.poolMap.set(key, [node]);
  },

  clearObj(): void {
    for (const node of [...LevelUtil.poolMap.values()].flat()) node.destroy();
    LevelUtil.poolMap.clear();
  },

  /** Spreads the calls of `create` over several frames, with `perFrame` calls in each frame. */
  loadByFrame(component: Component, create: (index: number) => void, perFrame: number, total: number): void {
    const load = (from: number): void => {
      const end = Math.min(from + Math.max(1, perFrame), total);
      for (let index = from; index < end; index++) create(index);
      if (end < total) component.scheduleOnce(() => load(end));
    };
    load(0);
  },

  /** Returns the angle of the line through both points in radians. Opposite directions have the same angle. */
  getAngle: (a: Point, b: Point): number => Math.atan((b.y - a.y) / (b.x - a.x)),

  angleToRadian: (degrees: number): number => (degrees * Math.PI) / 180,

  copyArray: <T>(list: readonly T[]): T[] => [...list],

  copy2DArray: <T>(lists: readonly (readonly T[])[]): T[][] => lists.map((list) => [...list]),

  isHex: (text: string): boolean => /^#([\da-f]{3}|[\da-f]{6}|[\da-f]{8})$/i.test(text),

  /** Returns the area of the polygon, which is positive if its points are in counter-clockwise order. */
  getAreaByPoints: (points: readonly Point[]): number =>
    points.reduce((sum, a, i) => {
      const b = points[(i + 1) % points.length];
      return sum + (a.x * b.y - b.x * a.y) / 2;
    }, 0),
};

function addTouchHandlers(node: Node, handlersByEvent: Record<string, EventCallback | undefined>): void {
  const handlers = Object.entries(handlersByEvent).filter(
    ([, handler]) => handler,
  ) as NodeTouchHandlers['handlers'];
  for (const [type, handler] of handlers) node.on(type, handler);
  LevelUtil.touchList.set(node.uuid, { node, handlers });
}
