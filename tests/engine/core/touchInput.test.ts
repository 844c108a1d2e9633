/*
 * Plays touches in a headless game and compares the exact order in which nodes hear them. Recorder
 * squares append short entries such as "a.start" to the shared touchEvents list, and takeTouchLog
 * returns and empties it, so an expected string covers only what has happened since the previous
 * check. The game's own helpers drive the first finger, while touchInput is called directly with
 * id 1 for a second one. Moves wait until a frame runs or the touch ends, so a test that needs a
 * move delivered in between awaits a frame.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { Button, Camera, director, type GameTouchEvent, Node, TouchBlocker, touchInput } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';

let game: HeadlessGame;
let touchEvents: string[];

beforeEach(() => {
  game = HeadlessGame.create();
  touchEvents = [];
});
afterEach(() => game.end());

const TOUCH_EVENT_TYPES = ['touchstart', 'touchmove', 'touchend', 'touchcancel'];

/** Adds a square of 100 × 100 units that records its touch events. */
function addTouchRecorder(name: string, x: number, parent = director.scene): Node {
  const node = new Node(name);
  node.setContentSize(100, 100);
  node.x = x;
  node.parent = parent;
  // slice(5) cuts off "touch", so "touchstart" on node "a" is logged as "a.start". These listeners
  // are registered before those that a test adds, so a test's own listener on the same node can
  // stop an event without hiding it from this node's log.
  for (const type of TOUCH_EVENT_TYPES) node.on(type, () => touchEvents.push(`${name}.${type.slice(5)}`));
  return node;
}

/**
 * splice(0) empties the array in place. Replacing it with a plain join would make each later
 * expectation contain the earlier events too.
 */
function takeTouchLog(): string {
  return touchEvents.splice(0).join(' ');
}

it('sends a touch to the topmost listener and its ancestors, but not to nodes beneath', () => {
  addTouchRecorder('beneath', 0);
  const parent = addTouchRecorder('parent', 0);
  const child = addTouchRecorder('child', 0, parent);
  // The last argument registers a capture listener. It runs on the way down to the child, so
  // "capture" is logged before "child.start" although it belongs to the parent.
  parent.on('touchstart', () => touchEvents.push('capture'), undefined, true);
  game.startTouch(10, 10);
  game.endTouch();
  expect(takeTouchLog()).toBe('capture child.start parent.start child.end parent.end');

  child.on('touchstart', (event: GameTouchEvent) => event.stopPropagation());
  game.startTouch(10, 10);
  game.endTouch();
  expect(takeTouchLog(), "a listener that missed the start doesn't receive the end").toBe(
    'capture child.start child.end',
  );
});

it("passes touches on through a node that doesn't swallow them, and calls each listener only once", () => {
  addTouchRecorder('beneath', 0);
  const parent = addTouchRecorder('parent', 0);
  const child = addTouchRecorder('child', 0, parent);
  // Both nodes have to let touches through: the parent lies under the same point and would
  // otherwise keep the touch from "beneath" itself. The parent is also reached in two ways, as an
  // ancestor of the child and as a node under the finger, yet it must be called once.
  child.blocksTouchesBeneath = false;
  parent.blocksTouchesBeneath = false;
  parent.on('touchstart', () => touchEvents.push('capture'), undefined, true);
  game.startTouch(10, 10);
  expect(takeTouchLog()).toBe('capture child.start parent.start beneath.start');
});

it("hides a touch on a TouchBlocker from nodes beneath and from ancestors, but not from the ancestors' capture listeners", () => {
  addTouchRecorder('beneath', 0);
  const view = addTouchRecorder('view', 0);
  view.on('touchstart', () => touchEvents.push('capture'), undefined, true);
  const panel = new Node('panel');
  panel.setContentSize(50, 50);
  panel.addComponent(TouchBlocker);
  view.addChild(panel);
  // The panel covers -25 to 25 around the centre of the view, and the view -50 to 50. So (10, 10)
  // hits the panel, while (40, 40) further down misses it and reaches the view.
  game.startTouch(10, 10);
  expect(takeTouchLog()).toBe('capture');
  game.endTouch();
  game.startTouch(40, 40);
  expect(takeTouchLog()).toBe('capture view.start');
});

it('ends a touch only once, as touchend inside the node and as touchcancel outside', () => {
  addTouchRecorder('a', 0);
  game.startTouch(10, 10);
  // Lifting at a new position first delivers a move to that position. At x = 300 the finger is far
  // outside the square, which ends at 50, hence the cancel. The second call finds no touch left to
  // end.
  game.endTouch(300, 10);
  game.endTouch(300, 10);
  expect(takeTouchLog()).toBe('a.start a.move a.cancel');
});

it('combines all moves of a frame into one event, and sends the last move before the touch ends', async () => {
  const node = addTouchRecorder('a', 0);
  const deltas: number[] = [];
  node.on('touchmove', (event: GameTouchEvent) => deltas.push(event.delta.x));
  game.startTouch(10, 10);
  game.moveTouch(20, 10);
  game.moveTouch(25, 10);
  // The first frame merges 10 → 20 → 25 into a single delta of 15. The second frame has nothing to
  // send, so it adds no event. The later move to 30 gives 5 and is delivered by endTouch without
  // waiting for a frame.
  await game.runFrames(2);
  game.moveTouch(30, 10);
  game.endTouch();
  expect(deltas).toEqual([15, 5]);
  expect(takeTouchLog()).toBe('a.start a.move a.move a.end');
});

it('keeps sending a touch to a node that gets a new parent during touchstart, but not to a deactivated node', async () => {
  const dragged = addTouchRecorder('dragged', 0, addTouchRecorder('box', 0));
  const layer = new Node('layer');
  director.scene.addChild(layer);
  // The receivers are settled when the touch starts. The old parent "box" therefore still hears
  // the start, and the moves after it, although it is no longer an ancestor of the dragged node.
  dragged.once('touchstart', () => {
    dragged.parent = layer;
  });
  game.startTouch(10, 10);
  game.moveTouch(600, 600);
  await game.runFrame();
  expect(takeTouchLog()).toBe('dragged.start box.start dragged.move box.move');
  dragged.active = false;
  // The finger is still at (600, 600), outside "box", so the box gets a cancel and not an end. The
  // deactivated node gets neither.
  game.endTouch();
  expect(takeTouchLog()).toBe('box.cancel');
});

it('lets a list take a touch over from its children', async () => {
  const list = addTouchRecorder('list', 0);
  addTouchRecorder('row', 0, list);
  const outcomes: boolean[] = [];
  list.children[0].on('touchcancel', (event: GameTouchEvent) => outcomes.push(event.takenByScroll));
  list.on(
    'touchmove',
    (event: GameTouchEvent) => event.delta.y > 10 && event.takeOverTouch(),
    undefined,
    true,
  );
  game.startTouch(10, 10);
  game.moveTouch(10, 30);
  await game.runFrame();
  game.moveTouch(10, 35);
  game.endTouch();
  expect(takeTouchLog()).toBe('row.start list.start row.cancel list.move list.end');
  expect(outcomes).toEqual([true]);
});

it('hides a touch on a TouchBlocker from a list, even if the list tries to take the touch over', async () => {
  const list = addTouchRecorder('list', 0);
  const panel = list.addChild(new Node('panel'));
  panel.setContentSize(50, 50);
  panel.addComponent(TouchBlocker);
  // This capture listener still runs for a touch on the blocker. Taking the touch over must not
  // turn the list into a receiver, or its recorder would log a move or an end.
  list.on('touchmove', (event: GameTouchEvent) => event.takeOverTouch(), undefined, true);
  game.startTouch(10, 10);
  game.moveTouch(10, 30);
  await game.runFrame();
  game.endTouch();
  expect(takeTouchLog()).toBe('');
});

it('hits nodes where a moved and zoomed camera shows them', () => {
  const cameraNode = new Node('GameCamera');
  cameraNode.position = { x: 100, y: 0 };
  const camera = cameraNode.addComponent(Camera);
  camera.visibleGroups = ['default'];
  camera.zoomRatio = 2;
  director.scene.addChild(cameraNode);
  addTouchRecorder('a', 100);
  const { x, y } = director.screenCenter;
  // The camera centres x = 100, where the square is, and doubles its half size from 50 to 100 on
  // the screen. An offset of 95 is 47.5 units in the scene and hits, 105 is 52.5 and misses.
  game.startTouch(x + 95, y + 95);
  game.endTouch();
  expect(takeTouchLog()).toBe('a.start a.end');
  game.startTouch(x + 105, y);
  expect(takeTouchLog()).toBe('');
});

it('ignores a second finger until the first is lifted, and then lets it drag but not click', async () => {
  const field = addTouchRecorder('field', 0);
  const button = field.addChild(new Node('button'));
  button.x = 30;
  button.addComponent(Button);
  button.on('click', () => touchEvents.push('click'));
  game.startTouch(-40, 10);
  touchInput.start(1, 20, 10);
  touchInput.move(1, 30, 10);
  await game.runFrame();
  expect(takeTouchLog()).toBe('field.start');
  game.endTouch();
  // From here on the second finger may drag. It is lifted at x = 40, still inside the field, which
  // reaches to 50, and nevertheless ends with a cancel so that a late finger can't count as a tap.
  touchInput.move(1, 40, 10);
  touchInput.end(1, 40, 10);
  expect(takeTouchLog()).toBe('field.end field.start field.move field.cancel');
});

it('lets a second finger use a view that has opened above what the first one touches', () => {
  addTouchRecorder('field', 0);
  game.startTouch(10, 10);
  // Added after the first touch has started, so it lies above the field without having taken part
  // in that touch. The first finger keeps the field, which is why no "field.end" appears.
  addTouchRecorder('view', 0);
  touchInput.start(1, 20, 10);
  touchInput.end(1, 20, 10);
  expect(takeTouchLog()).toBe('field.start view.start view.end');
});

it('ignores a second finger while the first one scrolls a list', async () => {
  const list = addTouchRecorder('list', 0);
  addTouchRecorder('row', 0, list);
  list.on('touchmove', (event: GameTouchEvent) => event.takeOverTouch(), undefined, true);
  game.startTouch(10, 10);
  game.moveTouch(10, 30);
  await game.runFrame();
  // Discards the start, the cancel of the row and the takeover, so that the last check shows only
  // what the second finger causes.
  takeTouchLog();
  touchInput.start(1, 20, 10);
  expect(takeTouchLog()).toBe('');
});

it('lets a finger on a closing view drag the nodes beneath it, unless another finger is already dragging them', () => {
  addTouchRecorder('field', 0);
  game.startTouch(10, 10);
  const view = addTouchRecorder('view', 0);
  touchInput.start(1, 20, 10);
  // The view has to be inactive before handleClosedView looks for what lies beneath, or it would
  // still be in the way. Being inactive, it also gets no cancel.
  view.active = false;
  touchInput.handleClosedView(view);
  expect(takeTouchLog()).toBe('field.start view.start');
  // Lifting the first finger frees the field, and the waiting second finger starts on it at once,
  // without any further movement.
  game.endTouch();
  expect(takeTouchLog()).toBe('field.end field.start');
});

it('lets a finger on a closing view drag the nodes beneath it, even if something transparent is above the view', () => {
  addTouchRecorder('field', 0);
  const view = addTouchRecorder('view', 0);
  addTouchRecorder('overlay', 0).blocksTouchesBeneath = false;
  game.startTouch(10, 10);
  expect(takeTouchLog()).toBe('overlay.start view.start');
  view.active = false;
  touchInput.handleClosedView(view);
  // The overlay was already touched, so it gets a cancel before the touch starts again. That keeps
  // each start paired with an ending, even for a node that stays where it is.
  expect(takeTouchLog()).toBe('overlay.cancel overlay.start field.start');
});

it("doesn't start a touch twice if the view that has closed had let it pass through", () => {
  addTouchRecorder('field', 0);
  const hint = addTouchRecorder('hint', 0);
  hint.blocksTouchesBeneath = false;
  game.startTouch(10, 10);
  hint.active = false;
  // The field has been receiving this touch since its start, so closing the hint neither cancels
  // nor restarts anything.
  touchInput.handleClosedView(hint);
  expect(takeTouchLog()).toBe('hint.start field.start');
});

it('ignores a second tap on a view that closes slowly, but reacts once the player can have seen what is beneath', async () => {
  const [beneath, view] = ['beneath', 'view'].map((name) => {
    const node = new Node(name);
    node.setContentSize(100, 100);
    node.parent = director.scene;
    node.addComponent(Button);
    node.on('click', () => touchEvents.push(name));
    return node;
  });
  // The view is added last and covers the same area, so a tap aimed at "beneath" clicks the view.
  await game.tap(beneath);
  await game.runSeconds(0.9);
  view.active = false;
  touchInput.handleClosedView(view);
  // The next tap comes only 0.1 seconds after the view has closed and is dropped, although nearly
  // a second has passed since the first tap. What counts is how long the node beneath has been
  // visible: after 0.35 more seconds a tap works.
  await game.runSeconds(0.1);
  await game.tap(beneath);
  expect(takeTouchLog()).toBe('view');
  await game.runSeconds(0.35);
  await game.tap(beneath);
  expect(takeTouchLog()).toBe('beneath');
});
