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
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { gameAssetLoader } from '#game/adapter/LoaderAdapter';
import { assetLoader } from '#game/framework/loader/AssetLoader';

const game = HeadlessGame.create({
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
afterAll(() => game.end());

const createSprite = () => new Node('picture').addComponent(Sprite);

it('sets the picture that was requested last, whichever loads first', async () => {
  const sprite = createSprite();
  const slowLoad = game.loadInterceptor.hold('img/a');
  void gameAssetLoader.loadSpriteToSprit('img/a', sprite);
  void gameAssetLoader.loadSpriteToSprit('img/b', sprite);
  await game.runFrames(3);
  expect(sprite.spriteFrame?.path).toBe('img/b');
  slowLoad.release();
  await game.runUntilIdle();
  expect(sprite.spriteFrame?.path).toBe('img/b');
  void gameAssetLoader.loadSpriteToSprit('', sprite);
  expect(sprite.spriteFrame).toBeNull();
});

it('retains each asset of a node only once, until the node is destroyed', async () => {
  const node = new Node('holder');
  const frames = gameAssetLoader.loadSpriteFrameList(['img/a', '', 'img/b'], node);
  void gameAssetLoader.loadSpriteAsync('img/a', node);
  await game.runUntilIdle();
  const [a, empty, b] = await frames;
  expect([a!.path, empty, b!.path]).toEqual(['img/a', null, 'img/b']);
  expect([a!.refCount, b!.refCount]).toEqual([1, 1]);
  node.parent = director.scene;
  node.destroy();
  await game.runFrame();
  expect([a!.refCount, b!.isValid]).toEqual([0, false]);
});

it('sets the skeleton from a folder on a node', async () => {
  const node = new Node('figure');
  const skeleton = node.addComponent(Skeleton);
  let isDone = false;
  gameAssetLoader.loadDragonBonesByPath('bones/wolf', node, true, () => {
    isDone = true;
  });
  await game.runUntilIdle();
  expect([isDone, skeleton.skeletonData?.path, skeleton.animation]).toEqual([true, 'bones/wolf/ske', 'run']);
  const loading = gameAssetLoader.loadDragonBones('bones/wolf/ske', 'bones/wolf/tex', node);
  await game.runUntilIdle();
  expect((await loading).atlasAsset.refCount).toBe(1);
});

it('releases the prefab of a node that was never displayed', async () => {
  const loading = gameAssetLoader.loadPrefab('ui/Box');
  await game.runUntilIdle();
  const node = await loading;
  const prefab = assets.resources.get('ui/Box', Prefab)!;
  expect(prefab.refCount).toBe(1);
  node.destroy();
  await game.runFrame();
  expect(prefab.refCount).toBe(0);
});

it('returns loaded assets immediately, and accepts its arguments in any order', async () => {
  const loadedPrefabs: unknown[] = [];
  const progress: number[][] = [];
  assetLoader.loadRes(
    'ui/Box',
    Prefab,
    (...step) => progress.push(step),
    (_error, box) => loadedPrefabs.push(box),
  );
  expect(loadedPrefabs).toEqual([]);
  await game.runUntilIdle();
  assetLoader.loadRes('ui/Box', (_error, box) => loadedPrefabs.push(box));
  assetLoader.loadRes('ui/Box', Prefab, (_error, box) => loadedPrefabs.push(box));
  expect(loadedPrefabs).toHaveLength(3);
  expect(new Set(loadedPrefabs).size).toBe(1);
  expect(progress).toEqual([[1, 1]]);
});
