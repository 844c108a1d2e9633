/*
 * Checks the helpers that puzzle levels share: the parsing of node names into picture files and
 * borders, touch listeners, work spread over frames, a pool of nodes and some geometry. LevelUtil
 * keeps its listeners in a static list, so they are cleared after each test.
 */
import { afterAll, afterEach, describe, expect, it } from 'vitest';
import { Component, director, Node } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import {
  getFileName,
  parseAssetName,
  parseImageBorders,
} from '#game/module/ModeMaterial/common/brain/assetName';
import { LevelUtil } from '#game/module/ModeMaterial/common/LevelUtil';

const game = await HeadlessGame.create();
afterAll(() => game.end());
afterEach(() => LevelUtil.clearEvent(null, true));

describe('the picture of a node', () => {
  // Outside the common folder, the file name gets the folder as a prefix. A leading "c" leads to
  // the common folder, and a middle part is then a subfolder, while after "a" the middle part is
  // dropped.
  it.each([
    ['7=fruit7', 'f29487', 'f29487_7'],
    ['f23270.30', 'f23270', 'f23270_30'],
    ['c.arrow', 'common', 'arrow'],
    ['c.ui.arrow', 'common/ui', 'arrow'],
    ['a.ui.arrow', 'f29487', 'f29487_arrow'],
    ['a.b.c.d', 'f29487', 'f29487_a.b.c.d'],
  ])('with the name %s is loaded from %s/%s', (node, folder, file) => {
    const name = parseAssetName(node, 'f29487');
    expect([name.folder, getFileName(name)]).toEqual([folder, file]);
  });

  it("has the borders that follow the picture and the blend mode in the node's name", () => {
    expect(parseImageBorders(parseAssetName('c.btn,one,20,20,10,10', ''))).toEqual([20, 20, 10, 10]);
    // An empty second part counts as a missing first border and not as a blend mode, so the 8
    // becomes the second border.
    expect(parseImageBorders(parseAssetName('c.btn,,8', ''))).toEqual([undefined, 8]);
    expect(parseImageBorders(parseAssetName('btn,one', ''))).toEqual([]);
  });
});

it('a cancelled touch counts as ended, and a node without listeners receives no events', () => {
  const node = new Node();
  const events: string[] = [];
  LevelUtil.touchEvent(node, undefined, undefined, () => events.push('end'));
  for (const type of ['touchstart', 'touchend', 'touchcancel']) node.emit(type);
  expect(events).toEqual(['end', 'end']);
  LevelUtil.clearEvent(new Node());
  // Clearing a node that was never registered must leave the entry of the other node alone.
  expect(LevelUtil.touchList.size).toBe(1);
  LevelUtil.clearEvent(node);
  node.emit('touchend');
  expect(events).toHaveLength(2);
});

it('loadByFrame spreads its calls over several frames', async () => {
  const component = director.scene.addComponent(Component);
  const calledIndices: number[] = [];
  // Two of the five calls happen at once, before any frame has run. The next frames bring the
  // count to 4 and then 5, and the last one adds nothing.
  LevelUtil.loadByFrame(component, (index) => calledIndices.push(index), 2, 5);
  const callCounts = [calledIndices.length];
  for (let frame = 0; frame < 3; frame++) {
    await game.runFrame();
    callCounts.push(calledIndices.length);
  }
  expect(callCounts).toEqual([2, 4, 5, 5]);
});

it('returned nodes are reused, and otherwise new ones are copied from the template', () => {
  const template = new Node('drop');
  const first = LevelUtil.getObj('drop', template);
  LevelUtil.putObj('drop', first);
  expect(first.active).toBe(false);
  // The pool holds one node here, so this call empties it and the next one has to make a copy.
  expect(LevelUtil.getObj('drop', template)).toBe(first);
  expect(LevelUtil.getObj('drop', template)).not.toBe(first);
});

it('calculates the area of a polygon, and recognises hexadecimal colours', () => {
  const square = [
    { x: 0, y: 0 },
    { x: 1, y: 0 },
    { x: 1, y: 1 },
    { x: 0, y: 1 },
  ];
  expect(LevelUtil.getAreaByPoints(square)).toBe(1);
  // The sign shows the direction of the outline: counterclockwise is positive if y points up.
  expect(LevelUtil.getAreaByPoints(square.reverse())).toBe(-1);
  // The function is passed without its class, so it can't rely on "this", and it has to ignore the
  // index that map adds.
  expect(['#fff', '#A0B1C2', '#ggg', '#12345', 'fff'].map(LevelUtil.isHex)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});
