import {
  Camera,
  Color,
  type Component,
  type Handler,
  instantiate,
  log,
  Node,
  type Point,
  type Prefab,
  Skeleton,
  type Vec2,
} from '#engine';
import { PhysicsCollider, RigidBody } from '#physics';

interface Touched {
  node: Node;
  handlers: [string, Handler][];
}

const badge = (colour: string): string => `color: #fff; background: ${colour}; padding: 2px 6px`;
const TITLE = badge('#35495E');
const TEXT = badge('#409EFF');

/** What puzzle levels share. */
export const LevelUtil = {
  isShowLog: true,
  /** By the node's id. */
  touchList: new Map<string, Touched>(),
  /** Idle nodes. */
  poolMap: new Map<string, Node[]>(),

  log(title: string, text?: string): void {
    if (!LevelUtil.isShowLog) return;
    if (text === undefined) log.info(`%c${title}`, TEXT);
    else log.info(`%c${title}%c${text}`, TITLE, TEXT);
  },

  /** Colours the background behind the main camera, to see what lies before it. */
  setProjectBg(color = new Color(128, 128, 128)): void {
    const camera = Camera.all.find(({ node }) => node.name === 'Main Camera');
    const background = camera?.node.parent?.getChildByName('Sprite Background');
    if (!background) return;
    background.color = color;
    if (LevelUtil.isShowLog) log.info('更改项目背景图 测试碰撞');
  },

  touchEvent(node: Node, sFunc?: Handler, mFunc?: Handler, eFunc?: Handler): void {
    listen(node, { touchstart: sFunc, touchmove: mFunc, touchend: eFunc, touchcancel: eFunc });
  },

  /** At the touch's start, or at its end. */
  onClickEvent(node: Node, callback: Handler, atStart = true): void {
    listen(node, { [atStart ? 'touchstart' : 'touchend']: callback });
  },

  /** Of the node, or of all. */
  clearEvent(node?: Node | null, all = false): void {
    if (!all && !node) log.warn('[LevelUtil.clearEvent] target为空');
    for (const [id, touched] of LevelUtil.touchList) {
      if (!all && touched.node !== node) continue;
      for (const [type, handler] of touched.handlers) touched.node.off(type, handler);
      LevelUtil.touchList.delete(id);
    }
  },

  /** In the next frame: never within a step. */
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
    skeleton.setCompleteListener((entry) => {
      if (entry.animation === animation) callback?.();
    });
    skeleton.setAnimation(0, animation, loop);
  },

  /** Where `covering` must stand to cover the node. */
  convertPosition: (node: Node, covering: Node): Vec2 => covering.parent!.toLocal(node.worldPosition),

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

  /** Spreads many calls over the frames. */
  loadByFrame(component: Component, create: (index: number) => void, perFrame: number, total: number): void {
    const load = (from: number): void => {
      const end = Math.min(from + Math.max(1, perFrame), total);
      for (let index = from; index < end; index++) create(index);
      if (end < total) component.scheduleOnce(() => load(end));
    };
    load(0);
  },

  /** Of the line through both, in radians: opposite directions give the same. */
  getAngle: (a: Point, b: Point): number => Math.atan((b.y - a.y) / (b.x - a.x)),

  angleToRadian: (degrees: number): number => (degrees * Math.PI) / 180,

  copyArray: <T>(list: readonly T[]): T[] => [...list],

  copy2DArray: <T>(lists: readonly (readonly T[])[]): T[][] => lists.map((list) => [...list]),

  isHex: (text: string): boolean => /^#([\da-f]{3}|[\da-f]{6}|[\da-f]{8})$/i.test(text),

  /** Positive for points in counter-clockwise order. */
  getAreaByPoints: (points: readonly Point[]): number =>
    points.reduce((sum, a, i) => {
      const b = points[(i + 1) % points.length];
      return sum + (a.x * b.y - b.x * a.y) / 2;
    }, 0),
};

function listen(node: Node, wanted: Record<string, Handler | undefined>): void {
  const handlers = Object.entries(wanted).filter(([, handler]) => handler) as Touched['handlers'];
  for (const [type, handler] of handlers) node.on(type, handler);
  LevelUtil.touchList.set(node.uuid, { node, handlers });
}
