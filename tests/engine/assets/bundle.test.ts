import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  type Asset,
  assets,
  instantiate,
  JsonAsset,
  Prefab,
  SkeletonData,
  Sprite,
  SpriteFrame,
  TextAsset,
  Texture,
} from '#engine';
import type { Manifest } from '#engine/assets/manifest';
import { MissingFileError } from '#engine/core/platform';
import { HeadlessGame } from '#engine/headless/HeadlessGame';

const createSpriteFrameEntry = (file: string, x: number) => ({
  type: 'SpriteFrame' as const,
  file,
  rect: [x, 0, 30, 15] as [number, number, number, number],
  size: [24, 20] as [number, number],
  trim: [2, 5, 20, 10] as [number, number, number, number],
});

const manifest: Manifest = {
  assets: {
    'img/a': [createSpriteFrameEntry('one.webp', 0)],
    'img/b': [createSpriteFrameEntry('one.webp', 60)],
    'img/lost': [createSpriteFrameEntry('lost.webp', 0)],
    'config/Hero': [
      { type: 'TextAsset', file: 'config.json', isInSharedFile: true },
      { type: 'JsonAsset', file: 'hero.json' },
    ],
    'bones/x': [{ type: 'SkeletonData', file: 'rigs.json', isInSharedFile: true, uses: ['img/b'] }],
    'ui/view': [{ type: 'Prefab', file: 'ui.json', isInSharedFile: true, uses: ['img/a', 'bones/x'] }],
    'ui/broken': [{ type: 'Prefab', file: 'ui.json', isInSharedFile: true, uses: ['img/lost'] }],
  },
};
const viewPrefab = {
  name: 'view',
  root: {
    name: 'view',
    components: [{ class: 'Sprite', fields: { spriteFrame: { $asset: 'img/a', type: 'SpriteFrame' } } }],
  },
};
const fileContents: Record<string, unknown> = {
  'one.webp': { width: 120, height: 60 },
  'config.json': { 'config/Hero': 'packed' },
  'hero.json': { 1: { name: 'x' } },
  'rigs.json': { 'bones/x': { size: [80, 90], bones: [], slots: [], animations: { idle: {}, run: {} } } },
  'ui.json': { 'ui/view': viewPrefab, 'ui/broken': viewPrefab },
};

let game: HeadlessGame;
let requestedFilePaths: string[];

beforeEach(() => {
  game = HeadlessGame.create();
  requestedFilePaths = [];
  game.platform.loadFile = async (_bundle, file) => {
    requestedFilePaths.push(file);
    if (!(file in fileContents)) throw new MissingFileError('404');
    return fileContents[file];
  };
  assets.resources.addManifest(manifest);
});
afterEach(() => game.end());

/** Loads an asset while frames run, because loading only finishes within a frame. */
async function loadAsset<T extends Asset>(path: string, type: new () => T): Promise<T> {
  const loading = assets.load(path, type);
  loading.catch(() => {});
  await game.runUntilIdle();
  return loading;
}

test('loading finishes in a later frame, with one progress report for each asset', async () => {
  const progressReports: string[] = [];
  const progress = (finished: number, total: number) => progressReports.push(`${finished}/${total}`);
  const loadBoth = () =>
    assets.resources.load(['img/b', 'img/a'], SpriteFrame, progress, (error, list: SpriteFrame[]) => {
      progressReports.push(`${error} ${list.map(({ name }) => name)}`);
    });
  loadBoth();
  expect(assets.isLoaderIdle()).toBe(false);
  await game.runUntilIdle();
  expect(progressReports).toEqual(['1/2', '2/2', 'null b,a']);

  // Both pictures are already loaded, but the callbacks still run in a later frame instead of during the call.
  loadBoth();
  expect(progressReports).toHaveLength(3);
  expect(assets.resources.get('img/a', SpriteFrame)?.path).toBe('img/a');
  await game.runUntilIdle();
  expect(progressReports).toHaveLength(6);
});

test('two pictures on the same atlas page load the page only once, and each displays its own part of it', async () => {
  const [a, b] = await Promise.all([loadAsset('img/a', SpriteFrame), loadAsset('img/b', SpriteFrame)]);
  expect(requestedFilePaths).toEqual(['one.webp']);
  expect(a.texture).toBe(b.texture);
  expect([b.u0, b.v0, b.u1, b.v1]).toEqual([0.5, 0, 0.75, 0.25]);
  expect(b.size).toMatchObject({ width: 24, height: 20 });
  expect(b.contentArea).toMatchObject({ x: 2, y: 5, width: 20, height: 10 });
});

test('a path can have assets of several types, and loading a folder returns those of the requested type', async () => {
  expect((await loadAsset('config/Hero', TextAsset)).text).toBe('packed');
  expect((await loadAsset('config/Hero', JsonAsset)).json[1].name).toBe('x');
  expect(assets.resources.get('config/Hero', TextAsset)).toBeInstanceOf(TextAsset);
  expect(assets.resources.getAssetPaths('config')).toEqual(['config/Hero', 'config/Hero']);

  let found: Asset[] = [];
  assets.resources.loadDir('config', JsonAsset, null, (_, list) => {
    found = list;
  });
  await game.runUntilIdle();
  expect(found.map((asset) => asset.constructor)).toEqual([JsonAsset]);
});

test('a file is requested again if the server responds with an error message instead of its content', async () => {
  const { loadFile } = game.platform;
  game.platform.loadFile = async () => {
    game.platform.loadFile = loadFile;
    return { code: 500 };
  };
  expect((await loadAsset('config/Hero', TextAsset)).text).toBe('packed');
});

test('a prefab loads the assets that it uses, and releases them when its last reference is removed', async () => {
  const prefab = await loadAsset('ui/view', Prefab);
  const picture = assets.resources.get('img/b', SpriteFrame)!;
  const rig = assets.resources.get('bones/x', SkeletonData)!;
  expect(rig).toMatchObject({ animations: ['idle', 'run'], refCount: 1 });
  expect(prefab.findDependency('bones/x', 'SkeletonData')).toBe(rig);

  prefab.addRef().addRef().decRef();
  expect(prefab.isValid).toBe(true);
  prefab.decRef();
  expect([prefab.isValid, rig.isValid, picture.isValid]).toEqual([false, false, false]);
  expect(assets.resources.get('img/b', SpriteFrame)).toBeNull();

  // Components that still display the released picture keep working. Loading the picture again reuses its texture.
  expect(rig.findDependency('img/b', SpriteFrame)).toBe(picture);
  const again = await loadAsset('img/b', SpriteFrame);
  expect(again).not.toBe(picture);
  expect(again.texture).toBe(picture.texture);
  expect(requestedFilePaths.filter((file) => file === 'one.webp')).toHaveLength(1);
});

test('without WeakRef support, a texture is released together with the last picture that uses it', async () => {
  vi.stubGlobal('WeakRef', undefined);
  const [a, b] = [
    (await loadAsset('img/a', SpriteFrame)).addRef(),
    (await loadAsset('img/b', SpriteFrame)).addRef(),
  ];
  a.decRef();
  expect((await loadAsset('img/a', SpriteFrame)).addRef().texture).toBe(b.texture);
  b.decRef();
  assets.resources.release('img/a');
  expect((await loadAsset('img/b', SpriteFrame)).texture).not.toBe(b.texture);
  vi.unstubAllGlobals();
});

test('a prefab that was released and loaded again uses the newly loaded pictures', async () => {
  const usesLoadedPicture = async () => {
    const prefab = (await loadAsset('ui/view', Prefab)).addRef();
    const picture = instantiate(prefab).getComponent(Sprite)!.spriteFrame;
    const isCurrent = picture === assets.resources.get('img/a', SpriteFrame);
    prefab.decRef();
    return isCurrent;
  };
  expect([await usesLoadedPicture(), await usesLoadedPicture()]).toEqual([true, true]);
});

test('the error for a failed load names the missing asset, and the load can be repeated', async () => {
  await expect(loadAsset('img/none', SpriteFrame)).rejects.toThrow('no SpriteFrame "img/none"');
  await expect(loadAsset('img/lost', SpriteFrame)).rejects.toThrow('SpriteFrame "img/lost": 404');
  game.platform.loadFile = async () => ({ width: 1, height: 1 });
  expect((await loadAsset('img/lost', SpriteFrame)).path).toBe('img/lost');
});

test.each([
  {
    title: 'a file that fails for a few seconds is requested again until it loads',
    refusal: Error,
    seconds: 4.5,
    takes: 5,
  },
  {
    title: 'a file that keeps failing is given up after ten seconds',
    refusal: Error,
    seconds: 60,
    takes: 10,
  },
  {
    title: 'a file that is missing for a moment is loaded',
    refusal: MissingFileError,
    seconds: 1.5,
    takes: 2,
  },
  {
    title: 'a file that stays missing is given up after three seconds',
    refusal: MissingFileError,
    seconds: 60,
    takes: 3,
  },
])('$title', async ({ refusal, seconds, takes }) => {
  const startTime = game.currentTimeMs;
  const { loadFile } = game.platform;
  game.platform.loadFile = async (...requestArguments) => {
    if (game.currentTimeMs < startTime + seconds * 1000) throw new refusal('refused');
    return loadFile(...requestArguments);
  };
  const isLoaded = await loadAsset('img/a', SpriteFrame).then(Boolean, () => false);
  expect([isLoaded, Math.round((game.currentTimeMs - startTime) / 1000)]).toEqual([takes > seconds, takes]);
});

test("time that the player spends outside the game doesn't count towards the ten seconds of retries", async () => {
  const { loadFile } = game.platform;
  game.platform.loadFile = () => Promise.reject(new Error('offline'));
  const loading = assets.load('img/a', SpriteFrame);
  await game.runSeconds(2);
  game.currentTimeMs += 3_600_000;
  await game.runSeconds(2);
  game.platform.loadFile = loadFile;
  await game.runUntilIdle();
  expect((await loading).path).toBe('img/a');
});

test('the error for a missing asset also names the prefab that needs it, and progress is still reported for each asset', async () => {
  const progressReports: number[] = [];
  let failure: Error | null = null;
  assets.resources.load(
    ['ui/broken', 'img/a'],
    null,
    (finished) => progressReports.push(finished),
    (error) => {
      failure = error;
    },
  );
  await game.runUntilIdle();
  expect(String(failure)).toMatch(/Prefab "ui\/broken".*SpriteFrame "img\/lost": 404/);
  expect(progressReports).toEqual([1, 2]);
});

test("a new headless game doesn't wait for loads that an earlier one left pending", async () => {
  game.loadInterceptor.hold('img/a');
  assets.resources.load('img/a', SpriteFrame, null, null);
  await game.runFrame();
  game.end();
  game = HeadlessGame.create();
  expect(assets.isLoaderIdle()).toBe(true);
});

test('a remote file is loaded as the type that its extension or the caller specifies', async () => {
  game.platform.loadRemoteFile = async (url, kind) =>
    kind === 'image' ? { width: 8, height: 4 } : `${kind} of ${url}`;
  const loadedAssets: Asset[] = [];
  const recordAsset = (_: Error | null, asset: Asset) => loadedAssets.push(asset);
  assets.loadRemote('https://host.example/face?id=3', recordAsset);
  assets.loadRemote('https://host.example/level.txt?v=1', recordAsset);
  assets.loadRemote('https://host.example/level', recordAsset, TextAsset);
  expect(loadedAssets).toHaveLength(0);
  await game.runUntilIdle();
  expect(loadedAssets.map((asset) => asset.constructor)).toEqual([Texture, TextAsset, TextAsset]);
  expect(loadedAssets[0]).toMatchObject({ width: 8, height: 4 });
});
