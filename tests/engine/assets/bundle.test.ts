import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  type Asset,
  assets,
  instantiate,
  JsonAsset,
  Node,
  NodeStore,
  Prefab,
  SkeletonData,
  Sprite,
  SpriteFrame,
  TextAsset,
  Texture,
} from '#engine';
import type { Manifest } from '#engine/assets/manifest';
import { MissingFile } from '#engine/core/host';
import { Stage } from '#engine/headless/stage';

const frame = (file: string, x: number) => ({
  type: 'SpriteFrame' as const,
  file,
  rect: [x, 0, 30, 15] as [number, number, number, number],
  size: [24, 20] as [number, number],
  trim: [2, 5, 20, 10] as [number, number, number, number],
});

const manifest: Manifest = {
  assets: {
    'img/a': [frame('one.webp', 0)],
    'img/b': [frame('one.webp', 60)],
    'img/lost': [frame('lost.webp', 0)],
    'config/Hero': [
      { type: 'TextAsset', file: 'config.json', isPacked: true },
      { type: 'JsonAsset', file: 'hero.json' },
    ],
    'bones/x': [{ type: 'SkeletonData', file: 'rigs.json', isPacked: true, uses: ['img/b'] }],
    'ui/view': [{ type: 'Prefab', file: 'ui.json', isPacked: true, uses: ['img/a', 'bones/x'] }],
    'ui/broken': [{ type: 'Prefab', file: 'ui.json', isPacked: true, uses: ['img/lost'] }],
  },
};
const view = {
  name: 'view',
  root: {
    name: 'view',
    components: [{ class: 'Sprite', fields: { spriteFrame: { $asset: 'img/a', type: 'SpriteFrame' } } }],
  },
};
const files: Record<string, unknown> = {
  'one.webp': { width: 120, height: 60 },
  'config.json': { 'config/Hero': 'packed' },
  'hero.json': { 1: { name: 'x' } },
  'rigs.json': { 'bones/x': { size: [80, 90], bones: [], slots: [], animations: { idle: {}, run: {} } } },
  'ui.json': { 'ui/view': view, 'ui/broken': view },
};

let stage: Stage;
let fetched: string[];

beforeEach(() => {
  stage = Stage.create();
  fetched = [];
  stage.host.file = async (_bundle, file) => {
    fetched.push(file);
    if (!(file in files)) throw new MissingFile('404');
    return files[file];
  };
  assets.resources.list(manifest);
});
afterEach(() => stage.end());

/** Loads while frames pass. */
async function load<T extends Asset>(path: string, type: new () => T): Promise<T> {
  const loading = assets.load(path, type);
  loading.catch(() => {});
  await stage.idle();
  return loading;
}

test('a load ends in a later frame, with one progress report for each asset', async () => {
  const heard: string[] = [];
  const progress = (finished: number, total: number) => heard.push(`${finished}/${total}`);
  const loadBoth = () =>
    assets.resources.load(['img/b', 'img/a'], SpriteFrame, progress, (error, list: SpriteFrame[]) => {
      heard.push(`${error} ${list.map(({ name }) => name)}`);
    });
  loadBoth();
  expect(assets.isLoaderIdle()).toBe(false);
  await stage.idle();
  expect(heard).toEqual(['1/2', '2/2', 'null b,a']);

  // Held already: still not within the call.
  loadBoth();
  expect(heard).toHaveLength(3);
  expect(assets.resources.get('img/a', SpriteFrame)?.path).toBe('img/a');
  await stage.idle();
  expect(heard).toHaveLength(6);
});

test('frames of one page fetch it once and know their place in it', async () => {
  const [a, b] = await Promise.all([load('img/a', SpriteFrame), load('img/b', SpriteFrame)]);
  expect(fetched).toEqual(['one.webp']);
  expect(a.texture).toBe(b.texture);
  expect([b.u0, b.v0, b.u1, b.v1]).toEqual([0.5, 0, 0.75, 0.25]);
  expect(b.size).toMatchObject({ width: 24, height: 20 });
  expect(b.trim).toMatchObject({ x: 2, y: 5, width: 20, height: 10 });
});

test('one path holds an asset of each type; a directory gives those of one', async () => {
  expect((await load('config/Hero', TextAsset)).text).toBe('packed');
  expect((await load('config/Hero', JsonAsset)).json[1].name).toBe('x');
  expect(assets.resources.get('config/Hero', TextAsset)).toBeInstanceOf(TextAsset);
  expect(assets.resources.paths('config')).toEqual(['config/Hero', 'config/Hero']);

  let found: Asset[] = [];
  assets.resources.loadDir('config', JsonAsset, null, (_, list) => {
    found = list;
  });
  await stage.idle();
  expect(found.map((asset) => asset.constructor)).toEqual([JsonAsset]);
});

test('a file that came with a server’s error in it is asked for again', async () => {
  const { file } = stage.host;
  stage.host.file = async () => {
    stage.host.file = file;
    return { code: 500 };
  };
  expect((await load('config/Hero', TextAsset)).text).toBe('packed');
});

test('a prefab brings what it uses and lets go of it when the last reference is dropped', async () => {
  const prefab = await load('ui/view', Prefab);
  const picture = assets.resources.get('img/b', SpriteFrame)!;
  const rig = assets.resources.get('bones/x', SkeletonData)!;
  expect(rig).toMatchObject({ animations: ['idle', 'run'], refs: 1 });
  expect(prefab.used('bones/x', 'SkeletonData')).toBe(rig);

  prefab.addRef().addRef().decRef();
  expect(prefab.isValid).toBe(true);
  prefab.decRef();
  expect([prefab.isValid, rig.isValid, picture.isValid]).toEqual([false, false, false]);
  expect(assets.resources.get('img/b', SpriteFrame)).toBeNull();

  // What still shows the picture goes on, and a new load shares its texture.
  expect(rig.used('img/b', SpriteFrame)).toBe(picture);
  const again = await load('img/b', SpriteFrame);
  expect(again).not.toBe(picture);
  expect(again.texture).toBe(picture.texture);
  expect(fetched.filter((file) => file === 'one.webp')).toHaveLength(1);
});

test('an old device forgets a texture with the last picture on it', async () => {
  vi.stubGlobal('WeakRef', undefined);
  const [a, b] = [(await load('img/a', SpriteFrame)).addRef(), (await load('img/b', SpriteFrame)).addRef()];
  a.decRef();
  expect((await load('img/a', SpriteFrame)).addRef().texture).toBe(b.texture);
  b.decRef();
  assets.resources.release('img/a');
  expect((await load('img/b', SpriteFrame)).texture).not.toBe(b.texture);
  vi.unstubAllGlobals();
});

test('a prefab that is loaded anew shows the pictures that it holds now', async () => {
  const shown = async () => {
    const prefab = (await load('ui/view', Prefab)).addRef();
    const picture = instantiate(prefab).getComponent(Sprite)!.spriteFrame;
    const isHeld = picture === assets.resources.get('img/a', SpriteFrame);
    prefab.decRef();
    return isHeld;
  };
  expect([await shown(), await shown()]).toEqual([true, true]);
});

test('a failed load names what is missing, and may be tried again', async () => {
  await expect(load('img/none', SpriteFrame)).rejects.toThrow('no SpriteFrame "img/none"');
  await expect(load('img/lost', SpriteFrame)).rejects.toThrow('SpriteFrame "img/lost": 404');
  stage.host.file = async () => ({ width: 1, height: 1 });
  expect((await load('img/lost', SpriteFrame)).path).toBe('img/lost');
});

test.each([
  { title: 'what is refused for some seconds comes all the same', refusal: Error, seconds: 4.5, takes: 5 },
  { title: 'after ten seconds it is given up', refusal: Error, seconds: 60, takes: 10 },
  { title: 'what is missing is asked for once', refusal: MissingFile, seconds: 60, takes: 0 },
])('$title', async ({ refusal, seconds, takes }) => {
  const begun = stage.now;
  const { file } = stage.host;
  stage.host.file = async (...asked) => {
    if (stage.now < begun + seconds * 1000) throw new refusal('refused');
    return file(...asked);
  };
  const isThere = await load('img/a', SpriteFrame).then(Boolean, () => false);
  expect([isThere, Math.round((stage.now - begun) / 1000)]).toEqual([takes > seconds, takes]);
});

test('the time for which the player is away counts for nothing', async () => {
  const { file } = stage.host;
  stage.host.file = () => Promise.reject(new Error('offline'));
  const loading = assets.load('img/a', SpriteFrame);
  await stage.seconds(2);
  stage.now += 3_600_000;
  await stage.seconds(2);
  stage.host.file = file;
  await stage.idle();
  expect((await loading).path).toBe('img/a');
});

test('the failure of a part names the whole way to it, and every report still comes', async () => {
  const reports: number[] = [];
  let failure: Error | null = null;
  assets.resources.load(
    ['ui/broken', 'img/a'],
    null,
    (finished) => reports.push(finished),
    (error) => {
      failure = error;
    },
  );
  await stage.idle();
  expect(String(failure)).toMatch(/Prefab "ui\/broken".*SpriteFrame "img\/lost": 404/);
  expect(reports).toEqual([1, 2]);
});

test('a stage does not wait for what an earlier one left undecided', async () => {
  stage.loads.hold('img/a');
  assets.resources.load('img/a', SpriteFrame, null, null);
  await stage.frame();
  stage.end();
  stage = Stage.create();
  expect(assets.isLoaderIdle()).toBe(true);
});

test('an address gives what its extension, or the caller, says', async () => {
  stage.host.remote = async (url, kind) => (kind === 'image' ? { width: 8, height: 4 } : `${kind} of ${url}`);
  const given: Asset[] = [];
  const keep = (_: Error | null, asset: Asset) => given.push(asset);
  assets.loadRemote('https://host.example/face?id=3', keep);
  assets.loadRemote('https://host.example/level.txt?v=1', keep);
  assets.loadRemote('https://host.example/level', keep, TextAsset);
  expect(given).toHaveLength(0);
  await stage.idle();
  expect(given.map((asset) => asset.constructor)).toEqual([Texture, TextAsset, TextAsset]);
  expect(given[0]).toMatchObject({ width: 8, height: 4 });
});

test('a pool keeps each node once and forgets destroyed ones', async () => {
  const pool = new NodeStore();
  const [a, b] = [new Node('a'), new Node('b')];
  new Node().addChild(a);
  pool.put(a);
  pool.put(a);
  pool.put(b);
  expect([pool.size(), a.parent, a.isValid]).toEqual([2, null, true]);
  b.destroy();
  expect([pool.size(), pool.get(), pool.get()]).toEqual([1, a, null]);
});
