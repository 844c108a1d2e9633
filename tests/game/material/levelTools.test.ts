import { afterAll, afterEach, describe, expect, it } from 'vitest';
import { Component, director, Node } from '#engine';
import { Stage } from '#engine/headless/stage';
import { bordersOf, fileNameOf, readAssetName } from '#game/module/ModeMaterial/common/brain/assetName';
import { LevelUtil } from '#game/module/ModeMaterial/common/LevelUtil';

const stage = await Stage.create();
afterAll(() => stage.end());
afterEach(() => LevelUtil.clearEvent(null, true));

describe('art by the names of nodes', () => {
  it.each([
    ['7=fruit7', 'f29487', 'f29487_7'],
    ['f23270.30', 'f23270', 'f23270_30'],
    ['c.arrow', 'common', 'arrow'],
    ['c.ui.arrow', 'common/ui', 'arrow'],
    ['a.ui.arrow', 'f29487', 'f29487_arrow'],
    ['a.b.c.d', 'f29487', 'f29487_a.b.c.d'],
  ])('%s: %s/%s', (node, folder, file) => {
    const name = readAssetName(node, 'f29487');
    expect([name.folder, fileNameOf(name)]).toEqual([folder, file]);
  });

  it('reads borders behind the picture and its blending', () => {
    expect(bordersOf(readAssetName('c.btn,one,20,20,10,10', ''))).toEqual([20, 20, 10, 10]);
    expect(bordersOf(readAssetName('c.btn,,8', ''))).toEqual([undefined, 8]);
    expect(bordersOf(readAssetName('btn,one', ''))).toEqual([]);
  });
});

it('a touch that is cancelled ends, and a cleared node hears nothing', () => {
  const node = new Node();
  const heard: string[] = [];
  LevelUtil.touchEvent(node, undefined, undefined, () => heard.push('end'));
  for (const type of ['touchstart', 'touchend', 'touchcancel']) node.emit(type);
  expect(heard).toEqual(['end', 'end']);
  LevelUtil.clearEvent(new Node());
  expect(LevelUtil.touchList.size).toBe(1);
  LevelUtil.clearEvent(node);
  node.emit('touchend');
  expect(heard).toHaveLength(2);
});

it('spreads calls over the frames', async () => {
  const component = director.scene.addComponent(Component);
  const made: number[] = [];
  LevelUtil.loadByFrame(component, (index) => made.push(index), 2, 5);
  const after = [made.length];
  for (let frame = 0; frame < 3; frame++) {
    await stage.frame();
    after.push(made.length);
  }
  expect(after).toEqual([2, 4, 5, 5]);
});

it('gives back the nodes that were put away, and makes new ones of the template', () => {
  const template = new Node('drop');
  const first = LevelUtil.getObj('drop', template);
  LevelUtil.putObj('drop', first);
  expect(first.active).toBe(false);
  expect(LevelUtil.getObj('drop', template)).toBe(first);
  expect(LevelUtil.getObj('drop', template)).not.toBe(first);
});

it('measures polygons and reads colours', () => {
  const square = [
    { x: 0, y: 0 },
    { x: 1, y: 0 },
    { x: 1, y: 1 },
    { x: 0, y: 1 },
  ];
  expect(LevelUtil.getAreaByPoints(square)).toBe(1);
  expect(LevelUtil.getAreaByPoints(square.reverse())).toBe(-1);
  expect(['#fff', '#A0B1C2', '#ggg', '#12345', 'fff'].map(LevelUtil.isHex)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});
