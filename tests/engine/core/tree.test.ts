/*
 * Exercises the node tree and what is built on it: positions, copies and prefabs, child lists,
 * drawing order, collision groups, events, storage and the methods added to built-in types. A new
 * headless game is created for each test and ended after it, so nodes added to director.scene
 * belong to that game alone. Badge serves as the sample component wherever fields have to be
 * copied, filled from prefab data or found on a child. Several expectations depend on the frame:
 * destroyed children stay in their parent's list until the next one runs.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import {
  Camera,
  Component,
  component,
  director,
  EventEmitter,
  EventHandler,
  field,
  instantiate,
  log,
  Matrix,
  Node,
  nodeGroups,
  type Painter,
  Prefab,
  RenderComponent,
  ReusableNodePool,
  Size,
  storage,
  Vec2,
} from '#engine';
import { MaskEnd } from '#engine/core/drawOrder';
import { paintCameraView } from '#engine/core/paintCameraView';
import { HeadlessGame } from '#engine/headless/HeadlessGame';

let game: HeadlessGame;
beforeEach(() => {
  game = HeadlessGame.create();
});
afterEach(() => game.end());

/**
 * The registered name is what prefab data ("class": "Badge") and EventHandler use to find the
 * component. The fields cover the kinds that copying treats differently: plain values, vectors,
 * references to nodes and components, and handlers. clickArguments shows on which instance a
 * handler was called.
 */
@component('Badge')
class Badge extends Component {
  @field(String) text = '';
  @field(Vec2) offset = new Vec2();
  @field(Node) icon: Node | null = null;
  @field([Badge]) others: Badge[] = [];
  @field([EventHandler]) clicks: EventHandler[] = [];
  clickArguments: unknown[] = [];
  onClick(...args: unknown[]): void {
    this.clickArguments.push(...args);
  }
}

it('returns current world positions after any ancestor was moved', () => {
  const top = director.scene.addChild(new Node('top'));
  const arm = top.addChild(new Node('arm'));
  const hand = arm.addChild(new Node('hand'));
  hand.position = { x: 10, y: 0 };
  arm.angle = 90;
  top.scale = 2;
  // The hand's (10, 0) is turned by 90 degrees to (0, 10) and then doubled by the scale of "top",
  // giving (0, 20).
  expect(hand.worldPosition).toMatchObject({ x: expect.closeTo(0), y: expect.closeTo(20) });
  // Changes a component of the vector in place, without calling the position setter. The cached
  // world positions of all descendants must notice this as well.
  top.position.x = 5;
  expect(hand.worldPosition.x).toBeCloseTo(5);
  hand.worldPosition = { x: 7, y: 8 };
  expect(hand.localToWorld(Vec2.ZERO)).toMatchObject({ x: expect.closeTo(7), y: expect.closeTo(8) });
  // Reading worldPosition on any node overwrites the result of the previous read. Copy the values
  // before reading another node's position if both are needed.
  expect(hand.worldPosition, 'all nodes share one vector').toBe(top.worldPosition);
  hand.setContentSize(4, 2);
  // The size of 4 × 2 becomes 2 × 4 through the quarter turn, and 4 × 8 through the scale of 2.
  expect(hand.getWorldBounds()).toMatchObject({ width: expect.closeTo(4), height: expect.closeTo(8) });
});

it('inverts and applies matrices', () => {
  // The determinant is 2 · 3 - 1 · 0 = 6, so an inverse exists, and mapping a point there and back
  // has to return it.
  const matrix = Object.assign(new Matrix(), { a: 2, b: 1, c: 0, d: 3, tx: 4, ty: 5 });
  const mappedPoint = matrix.transformPoint({ x: 6, y: 7 });
  expect(matrix.getInverse()!.transformPoint(mappedPoint)).toMatchObject({
    x: expect.closeTo(6),
    y: expect.closeTo(7),
  });
  // With a = 0 the matrix flattens the plane to a line and can't be inverted. Callers have to
  // handle null here.
  expect(Object.assign(new Matrix(), { a: 0 }).getInverse()).toBeNull();
  // Vec2.ZERO is shared by everyone who uses it, so changing it must fail loudly. The cast only
  // gets past the type check.
  expect(() => (Vec2.ZERO as Vec2).setVal(1, 1)).toThrow();
});

it('assigns the world position of one node to another correctly, although all nodes return the same vector', () => {
  const from = director.scene.addChild(new Node('from'));
  from.position = { x: 3, y: 4 };
  class Reader extends Component {
    override onLoad(): void {
      // Reads the shared vector, which overwrites it with this node's own position, and then
      // shifts it by 100. If this runs while setAttribute is still assigning, a position that
      // wasn't copied beforehand would be lost.
      this.node.worldPosition.x += 100;
    }
  }
  const node = new Node('node');
  node.addComponent(Reader);
  node.setAttribute({ parent: director.scene, position: from.worldPosition });
  expect([node.x, node.y]).toEqual([3, 4]);
  node.position = { x: 0, y: 0 };
  // The same danger without a component: the setter receives the shared vector and must take its
  // values before any world position is read on the way.
  node.setAttribute({ worldPosition: from.worldPosition });
  expect([node.x, node.y]).toEqual([3, 4]);
});

it('copies a tree so that references within it point to the copied nodes', () => {
  const outside = new Node('outside');
  const source = new Node('source');
  const inner = source.addChild(new Node('inner'));
  // Inactive nodes have to be copied too, and the copy has to stay inactive.
  inner.active = false;
  const [badge, other] = [source.addComponent(Badge), inner.addComponent(Badge)];
  badge.offset.setVal(1, 2);
  badge.icon = inner;
  // Points outside the copied tree, so the copy must keep the reference to the very same node,
  // unlike badge.icon, which has to lead to the copied "inner".
  other.icon = outside;
  badge.others = [other, badge];
  // The handler's target is the source itself. If it weren't redirected, a click on the copy would
  // be recorded by the original badge.
  badge.clicks = [new EventHandler(source, 'Badge', 'onClick', 'data')];
  source.on('touchend', () => {});

  const copy = instantiate(source);
  const copiedBadge = copy.getComponent(Badge)!;
  // The offset is equal but not the same object, so moving one badge's offset leaves the other
  // alone.
  expect([copiedBadge.offset, copiedBadge.offset === badge.offset]).toEqual([{ x: 1, y: 2 }, false]);
  expect(copiedBadge.icon).toBe(copy.children[0]);
  expect(copy.children[0].active).toBe(false);
  expect(copiedBadge.others).toEqual([copy.children[0].getComponent(Badge), copiedBadge]);
  expect(copiedBadge.others[0].icon).toBe(outside);
  EventHandler.invokeAll(copiedBadge.clicks, 'event');
  // The handler passes the arguments of the event first and its own custom data last. The empty
  // second list shows that the original wasn't called.
  expect([copiedBadge.clickArguments, badge.clickArguments]).toEqual([['event', 'data'], []]);
  // A copy starts without a parent, and listeners registered with "on" aren't copied, only the
  // declared fields.
  expect([copy.parent, copy.hasListener('touchend')]).toEqual([null, false]);
});

it('creates nodes from a prefab, and throws an error that names the invalid part of a broken prefab', () => {
  const data: Prefab['data'] = {
    name: 'Card',
    root: {
      name: 'Card',
      fields: { width: 100, height: 50 },
      components: [
        { class: 'Badge', fields: { text: 'hi', icon: { $node: [0] }, offset: { $vec2: [3, 4] } } },
      ],
      children: [{ name: 'icon', fields: { opacity: 100 } }],
    },
  };
  const prefab = new Prefab(data);
  // Two instances of one prefab, to show that the path [0] is resolved within each tree: the icon
  // of the second badge is the second tree's own child.
  const [first, second] = [instantiate(prefab), instantiate(prefab)];
  const badge = second.getComponent(Badge)!;
  expect(badge).toMatchObject({ text: 'hi', offset: { x: 3, y: 4 }, icon: second.children[0] });
  expect([first.children[0].opacity, first.size]).toEqual([100, new Size(100, 50)]);

  const createBroken = (component: object) =>
    instantiate(new Prefab({ name: 'Bad', root: { name: 'Bad', components: [component as never] } }));
  expect(() => createBroken({ class: 'Nobody' })).toThrow(/"Bad".*"Nobody"/);
  // The root has no children, so the path [3] leads nowhere. The error has to name the prefab, the
  // component and the field, as that is all there is to find the mistake by in a large data file.
  expect(() => createBroken({ class: 'Badge', fields: { icon: { $node: [3] } } })).toThrow(
    /"Bad".*Badge.*"icon"/,
  );
});

it('finds, adds and removes children with the convenience methods of Node', () => {
  const list = director.scene.addChild(new Node('list'));
  for (const name of ['item', 'other', 'item']) list.addChild(new Node(name)).addComponent(Badge).text = name;
  expect(list.filterChild({ name: 'item' }).length).toBe(2);
  expect(list.getComByChild(Badge, 'other')!.text).toBe('other');
  expect(director.scene.getChildByPath('list/other')).toBe(list.children[1]);

  // Silences the expected warning and lets the test check that a wrong path is reported once and
  // then yields undefined rather than an exception.
  const warn = vi.spyOn(log, 'warn').mockImplementation(() => {});
  expect(list.getComByPath(Badge, 'missing/item')).toBeUndefined();
  expect(warn).toHaveBeenCalledExactlyOnceWith('请检查路径是否正确', 'missing/item');
  warn.mockRestore();

  const position = new Vec2(9, 9);
  // There is no child at index 7, so the new one goes to the end, at index 3. Its x stays 9 after
  // the change to "position" because the values are copied.
  const addedChild = list.findOrAddChild(7, { name: 'new', position });
  position.x = 0;
  expect([addedChild.getSiblingIndex(), addedChild.name, addedChild.x]).toEqual([3, 'new', 9]);
  // Asks for 10 children from index 2 on, but only 2 are left, and the surplus is ignored. Both
  // stay in the list as invalid nodes for the time being.
  list.spliceNode(2, 10);
  expect(list.children.map((child) => child.isValid)).toEqual([true, true, false, false]);
  expect(list.getComByChild(Badge, 'new'), 'a child that is being destroyed').toBeNull();
});

it('refills a list correctly in the frame in which it was shortened', async () => {
  const list = director.scene.addChild(new Node('list'));
  list.addChild(new Node('row'));
  // Writes the rows from index 0 and then removes the rest, 99 being more than there ever are. In
  // this test all fills happen in one frame, so the third meets rows that the second has just
  // destroyed and must not reuse them.
  const fill = (names: string[]) => {
    for (const [i, name] of names.entries()) list.findOrAddChild(i).name = name;
    list.spliceNode(names.length, 99);
  };
  fill(['a', 'b', 'c']);
  fill(['d']);
  fill(['e', 'f', 'g', 'h']);
  fill(['i', 'j', 'k']);
  await game.runFrame();
  // "h" is gone and no row is missing. Reusing a dying row would have made it vanish in this
  // frame.
  expect(list.children.map(({ name }) => name)).toEqual(['i', 'j', 'k']);
});

it('a node pool stores each node only once, and never returns destroyed nodes', () => {
  const pool = new ReusableNodePool();
  const [a, b] = [new Node('a'), new Node('b')];
  new Node().addChild(a);
  pool.put(a);
  // If the second put were accepted, two later callers would receive the same node.
  pool.put(a);
  pool.put(b);
  expect([pool.size(), a.parent, a.isValid]).toEqual([2, null, true]);
  // The pool isn't told about this. It has to leave out invalid nodes both when it counts and when
  // it hands one out.
  b.destroy();
  expect([pool.size(), pool.get(), pool.get()]).toEqual([1, a, null]);
});

it('draws nodes by camera, group and zIndex, with masks around their children', () => {
  class Shape extends RenderComponent {
    override draw(painter: Painter): void {
      // Uses the node's name as its material, so the fake painter receives the drawing order as a
      // list of names.
      painter.setMaterial(this.node.name as never);
    }
  }
  class Window extends Shape {
    override readonly maskEnd = new MaskEnd();
  }
  const add = (name: string, parent: Node, type: new () => Shape = Shape) => {
    const node = parent.addChild(new Node(name));
    node.addComponent(type);
    return node;
  };
  // Listed with the front camera first, so activeCameras has to sort by depth and can't rely on
  // the order in which the cameras were added.
  const cameras = [
    ['UICamera', ['UI'], 1],
    ['GameCamera', ['default', 'Role'], 0],
  ].map(([name, visibleGroups, depth]) => {
    const node = new Node(name as string);
    const camera = node.addComponent(Camera).setAttribute({ visibleGroups, depth });
    director.scene.addChild(node);
    return camera;
  });
  expect(Camera.activeCameras.map((camera) => camera.node.name)).toEqual(['GameCamera', 'UICamera']);
  const world = add('world', director.scene);
  const front = add('front', world);
  front.zIndex = 1;
  // "inside" is first added to "world" and then moved into "back", whose mask must stay open until
  // "inside" has been drawn.
  add('back', world, Window).addChild(add('inside', world));
  const view = add('view', director.scene);
  view.group = 'UI';
  // Its own group is never set. It is drawn by the UI camera because its parent belongs to "UI".
  add('button', view);
  add('unseen', view).opacity = 0;

  const paint = (camera: Camera): string => {
    const drawnNames: string[] = [];
    const painter = {
      setMaterial: (name: string) => drawnNames.push(name),
      popMask: () => drawnNames.push('pop'),
    };
    paintCameraView(camera, painter as unknown as Painter);
    return drawnNames.join(' ');
  };
  // The mask of "back" is popped right after "inside", before "front" follows with its higher
  // zIndex. The transparent "unseen" doesn't appear at all.
  expect(cameras.map(paint)).toEqual(['view button', 'world back inside pop front']);
  front.zIndex = -1;
  view.group = 'Role';
  expect(cameras.map(paint)).toEqual(['', 'world front back inside pop view button']);
  const { screenChangeCount } = director;
  // Painting alone must not count as a change to the picture, while moving a node by one unit
  // must.
  paint(cameras[0]);
  expect(director.screenChangeCount, 'an unchanged picture').toBe(screenChangeCount);
  front.x++;
  expect(director.screenChangeCount).toBeGreaterThan(screenChangeCount);
});

it('sorts a new child by its zIndex, even if all children had the same zIndex before', () => {
  const parent = director.scene.addChild(new Node('parent'));
  const [front, back] = [new Node('front'), new Node('back')];
  front.zIndex = 5;
  parent.addChild(front);
  // Reading the order here matters: with a single child there is nothing to sort, and that result
  // must not be kept once a child with another zIndex arrives.
  expect(parent.childrenInDrawOrder).toEqual([front]);
  parent.addChild(back);
  expect(parent.childrenInDrawOrder).toEqual([back, front]);
});

it('lets two groups collide if the collision matrix allows it in either direction', () => {
  const [role, monster] = ['Role', 'Monsetr'].map(nodeGroups.indexOf);
  expect(nodeGroups.canCollide(role, monster)).toBe(false);
  // The JSON round trip makes a deep copy, so the next line changes this copy and not the object
  // that was set before.
  nodeGroups.collisionMatrix = JSON.parse(JSON.stringify(nodeGroups.collisionMatrix));
  // Only the direction from monster to role is allowed, while the check asks from role to monster.
  nodeGroups.collisionMatrix[monster][role] = true;
  expect(nodeGroups.canCollide(role, monster)).toBe(true);
});

it('an event calls each listener once, except for listeners that are added or removed while the event is sent', () => {
  const emitter = new EventEmitter('test');
  const calls: string[] = [];
  const last = () => calls.push('last');
  const again = () => calls.push('again');
  emitter.once(7, () => {
    calls.push('once');
    emitter.off(7, last);
    emitter.on(7, () => calls.push('late'));
    // The nested event no longer finds the "once" listener, or it would recurse forever. It
    // reaches "again" and the new "late" listener. The outer event then goes on with "again", but
    // skips "last", which was removed, and "late", which was added after it began.
    emitter.emit(7);
  });
  emitter.on(7, again, emitter);
  // The same function with the same target a second time, which must not lead to two calls per
  // event.
  emitter.on(7, again, emitter);
  emitter.on(7, last);
  emitter.emit(7);
  expect(calls).toEqual(['once', 'again', 'late', 'again']);
  // Removes by target, so "again" goes, while "late", registered without one, stays.
  emitter.removeListenersOf(emitter);
  emitter.emit(7);
  expect(calls.slice(4)).toEqual(['late']);
});

it('storage returns numbers as numbers, and only lists and clears its own entries', () => {
  // Written straight to the underlying store, as other code on the same device might do. It must
  // neither be listed nor be deleted by clear.
  game.storedEntries.set('foreign', 'x');
  storage.setItem('a', 1.5);
  storage.setItem('b', '1.5');
  expect(storage.keys().map((key) => [key, storage.getItem(key)])).toEqual([
    ['a', 1.5],
    ['b', '1.5'],
  ]);
  storage.clear();
  expect([storage.getItem('a'), game.storedEntries.get('foreign')]).toEqual([null, 'x']);
});

it("methods that the engine adds to arrays, dates and numbers work and don't appear in loops", () => {
  const list = ['a', 'b', 'a'];
  // delete removes only the first match, in place, and returns whether it found one. The array in
  // the expectation is the list itself, so it shows the state after the calls.
  expect([list.delete('a'), list, list.delete('c')]).toEqual([true, ['b', 'a'], false]);
  expect([1, 2, 3, 4, 5].splitInPairs(2).map((pair) => pair.length)).toEqual([2, 2, 2]);
  expect([list.lastVal, [].lastVal]).toEqual(['a', undefined]);
  // Months count from 0 in the Date constructor, so 2 is March. The result has no leading zeros.
  expect(new Date(2026, 2, 7).getMonthDay()).toBe('3-7');
  // Rounds to two digits by default and returns a number, so 2.5 doesn't become the text "2.50".
  expect([(2.5).getFixed(), (1.006).getFixed(), (1).getFixed(0)]).toEqual([2.5, 1.01, 1]);
  const keys: string[] = [];
  for (const key in list) keys.push(key);
  // A for-in loop also visits enumerable inherited properties. Seeing only the indexes shows that
  // the added methods are not enumerable.
  expect(keys).toEqual(['0', '1']);
});
