import { afterAll, expect, it } from 'vitest';
import {
  assets,
  director,
  Node,
  Prefab,
  Skeleton,
  SkeletonData,
  Sprite,
  SpriteFrame,
  Texture,
} from '#engine';
import { Stage } from '#engine/headless/stage';
import { loaderAdapter } from '#game/adapter/LoaderAdapter';
import { assetLoader } from '#game/framework/loader/AssetLoader';

const stage = Stage.create({
  resources: {
    'img/a': new SpriteFrame(new Texture()),
    'img/b': new SpriteFrame(new Texture()),
    'bones/wolf/ske': new SkeletonData({
      size: [1, 1],
      bones: [],
      slots: [],
      animations: { run: { length: 1 } },
    }),
    'bones/wolf/tex': new Texture(),
    'ui/Box': new Prefab({ name: 'Box', root: { name: 'Box' } }),
  },
});
afterAll(() => stage.end());

const newSprite = () => new Node('picture').addComponent(Sprite);

it('sets the picture that was asked for last, whichever arrives first', async () => {
  const sprite = newSprite();
  const slow = stage.loads.hold('img/a');
  void loaderAdapter.loadSpriteToSprit('img/a', sprite);
  void loaderAdapter.loadSpriteToSprit('img/b', sprite);
  await stage.frames(3);
  expect(sprite.spriteFrame?.path).toBe('img/b');
  slow.release();
  await stage.idle();
  expect(sprite.spriteFrame?.path).toBe('img/b');
  void loaderAdapter.loadSpriteToSprit('', sprite);
  expect(sprite.spriteFrame).toBeNull();
});

it('holds what is loaded for a node once, until the node has gone', async () => {
  const node = new Node('holder');
  const frames = loaderAdapter.loadSpriteFrameList(['img/a', '', 'img/b'], node);
  void loaderAdapter.loadSpriteAsync('img/a', node);
  await stage.idle();
  const [a, empty, b] = await frames;
  expect([a!.path, empty, b!.path]).toEqual(['img/a', null, 'img/b']);
  expect([a!.refs, b!.refs]).toEqual([1, 1]);
  node.parent = director.scene;
  node.destroy();
  await stage.frame();
  expect([a!.refs, b!.isValid]).toEqual([0, false]);
});

it('fills a node with the armature of a folder', async () => {
  const node = new Node('figure');
  const skeleton = node.addComponent(Skeleton);
  let isDone = false;
  loaderAdapter.loadDragonBonesByPath('bones/wolf', node, true, () => {
    isDone = true;
  });
  await stage.idle();
  expect([isDone, skeleton.skeletonData?.path, skeleton.animation]).toEqual([true, 'bones/wolf/ske', 'run']);
  const loading = loaderAdapter.loadDragonBones('bones/wolf/ske', 'bones/wolf/tex', node);
  await stage.idle();
  expect((await loading).atlasAsset.refs).toBe(1);
});

it('lets go of the prefab of a node that was never shown', async () => {
  const loading = loaderAdapter.loadPrefab('ui/Box');
  await stage.idle();
  const node = await loading;
  const prefab = assets.resources.get('ui/Box', Prefab)!;
  expect(prefab.refs).toBe(1);
  node.destroy();
  await stage.frame();
  expect(prefab.refs).toBe(0);
});

it('delivers at once what is already there, and reads any order of arguments', async () => {
  const got: unknown[] = [];
  const progress: number[][] = [];
  assetLoader.loadRes(
    'ui/Box',
    Prefab,
    (...step) => progress.push(step),
    (_error, box) => got.push(box),
  );
  expect(got).toEqual([]);
  await stage.idle();
  assetLoader.loadRes('ui/Box', (_error, box) => got.push(box));
  assetLoader.loadRes('ui/Box', Prefab, (_error, box) => got.push(box));
  expect(got).toHaveLength(3);
  expect(new Set(got).size).toBe(1);
  expect(progress).toEqual([[1, 1]]);
});
