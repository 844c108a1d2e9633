import { afterAll, afterEach, beforeEach, expect, it } from 'vitest';
import { AudioClip, assets, director, Node, Sprite, SpriteFrame, system } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Manager } from '#game/manager/Manager';
import { BrainLevelBase } from '#game/module/ModeMaterial/common/brain/BrainLevelBase';
import { loadLevelSkeleton } from '#game/module/ModeMaterial/common/brain/levelAssets';
import { AUDIO_URL, LEVEL_EVENT } from '#game/module/ModeMaterial/common/LevelConstant';

const PLUM_IMAGE_PATH = 'texture/f1/f1_7';
const SUN_IMAGE_PATH = 'texture/common/sun';
const spriteFrameEntries = ['plorx_qiv/level/cw', 'plorx_qiv/level/dg', PLUM_IMAGE_PATH, SUN_IMAGE_PATH].map(
  (path) => [path, new SpriteFrame()],
);
const soundEntries = Object.values(AUDIO_URL).map((path) => [path, new AudioClip({ seconds: 1 })]);
const game = HeadlessGame.create({ resources: Object.fromEntries([...spriteFrameEntries, ...soundEntries]) });
afterAll(() => game.end());

const emittedEvents: string[] = [];
beforeEach(() => {
  emittedEvents.length = 0;
  for (const event of Object.values(LEVEL_EVENT)) system.on(event, () => emittedEvents.push(event));
});
afterEach(() => {
  for (const event of Object.values(LEVEL_EVENT)) system.off(event);
  director.scene.destroyAllChildren();
  // Release all assets, so that each level has to load them again.
  for (const path of assets.resources.getAssetPaths()) assets.resources.release(path);
});

class TestLevel extends BrainLevelBase {
  readonly loadedAssetNames: unknown[] = [];
  isReady = false;

  override onLevelAssetsLoaded(name?: string): void {
    this.loadedAssetNames.push(name);
  }

  protected override onLevelReady(): void {
    this.isReady = true;
  }
}

/** Adds a level with one sprite for each name. The sprites have no pictures yet. */
function addLevel(names: string[], fields: Partial<TestLevel> = {}): TestLevel {
  const root = new Node('level');
  const gameNode = root.addChild(new Node('game'));
  for (const name of names) gameNode.addChild(new Node(name)).addComponent(Sprite);
  for (const mark of ['cw', 'dg']) root.addChild(new Node(mark));
  const level = root.addComponent(TestLevel).setAttribute({ folder: 'f1', ...fields });
  root.parent = director.scene;
  return level;
}

it('a level starts when all of its pictures are loaded, and finds its nodes by the names after the equals sign', async () => {
  const level = addLevel(['7=plum', 'c.sun', 'c.sun=sun copy']);
  expect(level.isReady).toBe(false);
  await game.runUntilIdle();
  expect([level.isReady, level.loadedAssetNames]).toEqual([true, ['f1_7', 'sun', 'sun']]);
  expect([...level.dict.keys()]).toEqual(['game', 'plum', 'c.sun']);
});

it.each([
  ['no pictures to load', [], {}, ['']],
  ['pictures that it loads itself', ['7'], { preloadAsset: false }, [undefined]],
])('a level starts immediately if it has %s', async (_case, names, fields, expectedAssets) => {
  const level = addLevel(names, fields);
  await game.runFrames(2);
  expect([level.isReady, level.loadedAssetNames]).toEqual([true, expectedAssets]);
});

it('a level can hide all pictures until the last one is loaded', async () => {
  const delayedLoads = game.loadInterceptor.hold(SUN_IMAGE_PATH);
  class LevelWithHiddenPictures extends TestLevel {
    protected override onLevelInitial(): void {
      this.setAssetAssignmentType(2);
    }
  }
  const root = new Node('level');
  const gameNode = root.addChild(new Node('game'));
  const [plum, sun] = ['7=plum', 'c.sun'].map((name) =>
    gameNode.addChild(new Node(name)).addComponent(Sprite),
  );
  root.addComponent(LevelWithHiddenPictures).folder = 'f1';
  root.parent = director.scene;
  await game.runFrames(5);
  expect(plum.spriteFrame).toBeNull();
  delayedLoads.release();
  await game.runUntilIdle();
  expect([plum.spriteFrame?.path, sun.spriteFrame?.path]).toEqual([PLUM_IMAGE_PATH, SUN_IMAGE_PATH]);
});

it('a level reports a missing picture, but not if its node was removed', async () => {
  const delayedLoads = game.loadInterceptor.hold(SUN_IMAGE_PATH);
  const level = addLevel(['7=plum', 'c.sun']);
  await game.runFrames(2);
  level.dict.get('c.sun')!.destroy();
  delayedLoads.release();
  await game.runUntilIdle();
  expect([level.isReady, emittedEvents]).toEqual([true, []]);

  game.expectError('could not be loaded');
  const incompleteLevel = addLevel(['8=pear', '7=plum']);
  await game.runUntilIdle();
  expect([incompleteLevel.isReady, emittedEvents]).toEqual([false, [LEVEL_EVENT.GAME_ASSET_DOWNDOWN_FAIL]]);
});

it('a skeleton from a server is loaded together with the pictures next to its file', async () => {
  const skeletonFile = {
    size: [10, 10],
    bones: [],
    slots: [{ name: 'body', bone: '', image: 'belly' }],
    skins: { red: { body: 'red_belly' } },
    animations: { wink: { length: 1, slots: { body: { image: [[0, 'wink']] } } } },
  };
  const requests: string[] = [];
  game.platform.loadRemoteFile = async (url, kind) => {
    requests.push(url);
    return kind === 'json' ? skeletonFile : { width: 4, height: 4 };
  };
  const loading = loadLevelSkeleton('https://host.example/', 'spine/f1/bee');
  await game.runUntilIdle();
  const skeleton = await loading;
  expect(requests).toEqual(
    ['bee.json', 'belly.png', 'red_belly.png', 'wink.png'].map(
      (file) => `https://host.example/spine/f1/${file}`,
    ),
  );
  expect(skeleton.findDependency('wink', SpriteFrame)?.size.width).toBe(4);
});

it.each(['stopLevelAllSound', 'clearAudioCaches'] as const)(
  "a sound that is still loading isn't played after %s",
  async (stopSounds) => {
    const level = addLevel([]);
    const delayedLoads = game.loadInterceptor.hold(AUDIO_URL.CLICK);
    const played = level.playRemoteSound(AUDIO_URL.CLICK);
    level[stopSounds]();
    delayedLoads.release();
    await game.runUntilIdle();
    expect([await played, game.audio.effects.size]).toEqual([-1, 0]);
    level.playClickSound();
    await game.runUntilIdle();
    expect(game.audio.effects.size).toBe(1);
    level.node.active = false;
    expect(game.audio.effects.size).toBe(0);
  },
);

it('stopAudioByUrl stops a playing sound, even if the sound was requested before while sounds were off', async () => {
  const level = addLevel([]);
  Manager.audio.setEnableAudio(false);
  level.playClickSound();
  await game.runUntilIdle();
  Manager.audio.setEnableAudio(true);
  level.playClickSound();
  await game.runUntilIdle();
  expect(game.audio.effects.size).toBe(1);
  level.stopAudioByUrl(AUDIO_URL.CLICK);
  expect(game.audio.effects.size).toBe(0);
});

it('a level is won or lost only once, no matter how often it shows the result mark', async () => {
  const level = addLevel([]);
  level.playErrorOnce();
  await game.runSeconds(2);
  expect(emittedEvents).toEqual([]);
  level.playError();
  level.playError();
  level.playRight();
  await game.runSeconds(2);
  expect(emittedEvents).toEqual([LEVEL_EVENT.GAME_LOST]);
  const other = addLevel([]);
  other.playRight();
  await game.runSeconds(2);
  expect(emittedEvents.slice(1)).toEqual([LEVEL_EVENT.GAME_WON, LEVEL_EVENT.GAME_LEFT]);
});
