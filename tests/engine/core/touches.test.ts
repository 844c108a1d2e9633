/*
 * Sends touches through a Stage to small node trees and checks who hears them, in which order and
 * how they end. Squares write their events to the shared list "heard", and "taken" hands that list
 * over as one string and clears it. Setup creates a stage and a new list for each test, and the
 * stage is ended afterwards. Moves are merged until a frame or the end of the touch, so some tests
 * await a frame to see a move's effect on its own.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { BlockInput, Camera, director, Node, type TouchEvent } from '#engine';
import { Stage } from '#engine/headless/stage';

let stage: Stage;
let heard: string[];

beforeEach(() => {
  stage = Stage.create();
  heard = [];
});
afterEach(() => stage.end());

const TYPES = ['touchstart', 'touchmove', 'touchend', 'touchcancel'];

/** A square of 100 that notes what it hears. */
function square(name: string, x: number, parent = director.scene): Node {
  const node = new Node(name);
  node.setContentSize(100, 100);
  node.x = x;
  node.parent = parent;
  for (const type of TYPES) node.on(type, () => heard.push(`${name}.${type.slice(5)}`));
  return node;
}

function taken(): string {
  return heard.splice(0).join(' ');
}

it('gives a touch to the topmost listener, its ancestors, and nobody beneath', () => {
  square('beneath', 0);
  const parent = square('parent', 0);
  const child = square('child', 0, parent);
  parent.on('touchstart', () => heard.push('capture'), undefined, true);
  stage.touchStart(10, 10);
  stage.touchEnd();
  expect(taken()).toBe('capture child.start parent.start child.end parent.end');

  // Registered after the child's recorder, so "child.start" is still logged before propagation
  // stops. The parent's capture listener has already run by then and stays in the log too.
  child.on('touchstart', (event: TouchEvent) => event.stopPropagation());
  stage.touchStart(10, 10);
  stage.touchEnd();
  expect(taken(), 'who does not hear the start does not hear the end').toBe('capture child.start child.end');
});

it('lets touches through a node that does not swallow them, and tells nobody twice', () => {
  square('beneath', 0);
  const parent = square('parent', 0);
  const child = square('child', 0, parent);
  // If only the child let touches through, its parent, which covers the same area, would still
  // stop them before "beneath".
  child.swallowTouches = false;
  parent.swallowTouches = false;
  parent.on('touchstart', () => heard.push('capture'), undefined, true);
  stage.touchStart(10, 10);
  expect(taken()).toBe('capture child.start parent.start beneath.start');
});

it('keeps a blocked touch from nodes beneath and from ancestors, but not from their capture listeners', () => {
  square('beneath', 0);
  const view = square('view', 0);
  view.on('touchstart', () => heard.push('capture'), undefined, true);
  const panel = new Node('panel');
  panel.setContentSize(50, 50);
  panel.addComponent(BlockInput);
  view.addChild(panel);
  stage.touchStart(10, 10);
  expect(taken()).toBe('capture');
  // Ending the blocked touch logs nothing: the next check begins directly with the "capture" of
  // the new touch at (40, 40), which lies outside the panel's half size of 25.
  stage.touchEnd();
  stage.touchStart(40, 40);
  expect(taken()).toBe('capture view.start');
});

it('ends a touch once: lifted inside as end, outside as cancel', () => {
  square('a', 0);
  stage.touchStart(10, 10);
  stage.touchEnd(300, 10);
  // Repeats the end of a touch that is already over. It must add neither a second cancel nor
  // another move.
  stage.touchEnd(300, 10);
  expect(taken()).toBe('a.start a.move a.cancel');
});

it('merges moves to one a frame, and delivers the last before the end', async () => {
  const node = square('a', 0);
  const deltas: number[] = [];
  node.on('touchmove', (event: TouchEvent) => deltas.push(event.delta.x));
  stage.touchStart(10, 10);
  stage.touchMove(20, 10);
  stage.touchMove(25, 10);
  // Two frames, but only one move event: a frame without new movement sends nothing. The delta
  // runs from the last delivered position, so 10 → 25 gives 15 and 25 → 30 gives 5.
  await stage.frames(2);
  stage.touchMove(30, 10);
  stage.touchEnd();
  expect(deltas).toEqual([15, 5]);
  expect(taken()).toBe('a.start a.move a.move a.end');
});

it('follows a node that moves elsewhere in its start, and forgets one that is gone', async () => {
  const dragged = square('dragged', 0, square('box', 0));
  const layer = new Node('layer');
  director.scene.addChild(layer);
  dragged.once('touchstart', () => {
    dragged.parent = layer;
  });
  stage.touchStart(10, 10);
  // Far outside both squares, to show that moves go to the nodes that heard the start and not to
  // whatever is under the finger now.
  stage.touchMove(600, 600);
  await stage.frame();
  expect(taken()).toBe('dragged.start box.start dragged.move box.move');
  dragged.active = false;
  stage.touchEnd();
  expect(taken()).toBe('box.cancel');
});

it('lets a list take the finger over from what lies in it', async () => {
  const list = square('list', 0);
  square('row', 0, list);
  const outcomes: boolean[] = [];
  // The row learns from its cancel event that a scrolling list took the touch, which it can't tell
  // from the event type alone.
  list.children[0].on('touchcancel', (event: TouchEvent) => outcomes.push(event.takenByScroll));
  list.on('touchmove', (event: TouchEvent) => event.delta.y > 10 && event.takeOver(), undefined, true);
  stage.touchStart(10, 10);
  stage.touchMove(10, 30);
  await stage.frame();
  stage.touchMove(10, 35);
  stage.touchEnd();
  expect(taken()).toBe('row.start list.start row.cancel list.move list.end');
  expect(outcomes).toEqual([true]);
});

it('keeps a blocked touch from a list also when the list takes it over', async () => {
  const list = square('list', 0);
  const panel = list.addChild(new Node('panel'));
  panel.setContentSize(50, 50);
  panel.addComponent(BlockInput);
  // Asks for the takeover on any move, without a threshold, so the empty log can't be the result
  // of a movement that was too small.
  list.on('touchmove', (event: TouchEvent) => event.takeOver(), undefined, true);
  stage.touchStart(10, 10);
  stage.touchMove(10, 30);
  await stage.frame();
  stage.touchEnd();
  expect(taken()).toBe('');
});

it('hits what a zoomed and moved camera shows, and counts one finger only', () => {
  const stand = new Node('GameCamera');
  stand.position = { x: 100, y: 0 };
  const camera = stand.addComponent(Camera);
  camera.cullGroups = ['default'];
  camera.zoomRatio = 2;
  director.scene.addChild(stand);
  square('a', 100);
  const { x, y } = director.center;
  stage.touchStart(x + 95, y + 95);
  // A second finger at the screen centre, right on the square. If it counted, a second "a.start"
  // would appear in the log.
  stage.touchStart(x, y, 1);
  stage.touchEnd();
  expect(taken()).toBe('a.start a.end');
  // With a zoom of 2 the square reaches 100 from the centre of the screen, so the earlier 95 was
  // inside and 105 is just outside.
  stage.touchStart(x + 105, y);
  expect(taken()).toBe('');
});
