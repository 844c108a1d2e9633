import { afterAll, afterEach, beforeEach, expect, it } from 'vitest';
import { AudioClip, assets, director, Node, Sprite, SpriteFrame, system } from '#engine';
import { Stage } from '#engine/headless/stage';
import { Manager } from '#game/manager/Manager';
import { BrainLevelBase } from '#game/module/ModeMaterial/common/brain/BrainLevelBase';
import { fetchFigure } from '#game/module/ModeMaterial/common/brain/depository';
import { AUDIO_URL, LEVEL_EVENT } from '#game/module/ModeMaterial/common/LevelConstant';

const PLUM = 'texture/f1/f1_7';
const SUN = 'texture/common/sun';
const frames = ['plorx_qiv/level/cw', 'plorx_qiv/level/dg', PLUM, SUN].map((path) => [
  path,
  new SpriteFrame(),
]);
const sounds = Object.values(AUDIO_URL).map((path) => [path, new AudioClip({ seconds: 1 })]);
const stage = Stage.create({ resources: Object.fromEntries([...frames, ...sounds]) });
afterAll(() => stage.end());

const heard: string[] = [];
beforeEach(() => {
  heard.length = 0;
  for (const event of Object.values(LEVEL_EVENT)) system.on(event, () => heard.push(event));
});
afterEach(() => {
  for (const event of Object.values(LEVEL_EVENT)) system.off(event);
  director.scene.destroyAllChildren();
  // Each level loads anew.
  for (const path of assets.resources.paths()) assets.resources.release(path);
});

class Level extends BrainLevelBase {
  readonly arrived: unknown[] = [];
  isReady = false;

  override onLevelAssetsLoaded(name?: string): void {
    this.arrived.push(name);
  }

  protected override onLevelReady(): void {
    this.isReady = true;
  }
}

/** A level with marks, and with sprites that have no picture yet. */
function enter(names: string[], fields: Partial<Level> = {}): Level {
  const root = new Node('level');
  const game = root.addChild(new Node('game'));
  for (const name of names) game.addChild(new Node(name)).addComponent(Sprite);
  for (const mark of ['cw', 'dg']) root.addChild(new Node(mark));
  const level = root.addComponent(Level).setAttribute({ folder: 'f1', ...fields });
  root.parent = director.scene;
  return level;
}

it('begins when all art is there, and finds its nodes by their later names', async () => {
  const level = enter(['7=plum', 'c.sun', 'c.sun=sun copy']);
  expect(level.isReady).toBe(false);
  await stage.idle();
  expect([level.isReady, level.arrived]).toEqual([true, ['f1_7', 'sun', 'sun']]);
  expect([...level.dict.keys()]).toEqual(['game', 'plum', 'c.sun']);
});

it.each([
  ['nothing to fill', [], {}, ['']],
  ['art of its own', ['7'], { preloadAsset: false }, [undefined]],
])('begins at once with %s', async (_case, names, fields, arrived) => {
  const level = enter(names, fields);
  await stage.frames(2);
  expect([level.isReady, level.arrived]).toEqual([true, arrived]);
});

it('holds the art until the last of it has come', async () => {
  const late = stage.loads.hold(SUN);
  class Curtained extends Level {
    protected override onLevelInitial(): void {
      this.setAssetAssignmentType(2);
    }
  }
  const root = new Node('level');
  const game = root.addChild(new Node('game'));
  const [plum, sun] = ['7=plum', 'c.sun'].map((name) => game.addChild(new Node(name)).addComponent(Sprite));
  root.addComponent(Curtained).folder = 'f1';
  root.parent = director.scene;
  await stage.frames(5);
  expect(plum.spriteFrame).toBeNull();
  late.release();
  await stage.idle();
  expect([plum.spriteFrame?.path, sun.spriteFrame?.path]).toEqual([PLUM, SUN]);
});

it('tells of a picture that is missing, and goes on without a node that has left', async () => {
  const late = stage.loads.hold(SUN);
  const level = enter(['7=plum', 'c.sun']);
  await stage.frames(2);
  level.dict.get('c.sun')!.destroy();
  late.release();
  await stage.idle();
  expect([level.isReady, heard]).toEqual([true, []]);

  stage.expectError('has no picture');
  const poor = enter(['8=pear', '7=plum']);
  await stage.idle();
  expect([poor.isReady, heard]).toEqual([false, [LEVEL_EVENT.GAME_ASSET_DOWNDOWN_FAIL]]);
});

it('a figure from a host brings the pictures that lie beside its file', async () => {
  const rig = {
    size: [10, 10],
    bones: [],
    slots: [{ name: 'body', bone: '', image: 'belly' }],
    skins: { red: { body: 'red_belly' } },
    animations: { wink: { length: 1, slots: { body: { image: [[0, 'wink']] } } } },
  };
  const asked: string[] = [];
  stage.host.remote = async (url, kind) => {
    asked.push(url);
    return kind === 'json' ? rig : { width: 4, height: 4 };
  };
  const loading = fetchFigure('https://host.example/', 'spine/f1/bee');
  await stage.idle();
  const figure = await loading;
  expect(asked).toEqual(
    ['bee.json', 'belly.png', 'red_belly.png', 'wink.png'].map(
      (file) => `https://host.example/spine/f1/${file}`,
    ),
  );
  expect(figure.used('wink', SpriteFrame)?.size.width).toBe(4);
});

it.each(['stopLevelAllSound', 'clearAudioCaches'] as const)(
  'a sound that still loads stays silent after %s',
  async (silence) => {
    const level = enter([]);
    const late = stage.loads.hold(AUDIO_URL.CLICK);
    const played = level.playRemoteSound(AUDIO_URL.CLICK);
    level[silence]();
    late.release();
    await stage.idle();
    expect([await played, stage.audio.effects.size]).toEqual([-1, 0]);
    level.playClickSound();
    await stage.idle();
    expect(stage.audio.effects.size).toBe(1);
    level.node.active = false;
    expect(stage.audio.effects.size).toBe(0);
  },
);

it('stops the sound that plays, not one that was asked for while sounds were off', async () => {
  const level = enter([]);
  Manager.audio.setEnableAudio(false);
  level.playClickSound();
  await stage.idle();
  Manager.audio.setEnableAudio(true);
  level.playClickSound();
  await stage.idle();
  expect(stage.audio.effects.size).toBe(1);
  level.stopAudioByUrl(AUDIO_URL.CLICK);
  expect(stage.audio.effects.size).toBe(0);
});

it('is lost or won once, however often it shows a mark', async () => {
  const level = enter([]);
  level.playErrorOnce();
  await stage.seconds(2);
  expect(heard).toEqual([]);
  level.playError();
  level.playError();
  level.playRight();
  await stage.seconds(2);
  expect(heard).toEqual([LEVEL_EVENT.GAME_LOST]);
  const other = enter([]);
  other.playRight();
  await stage.seconds(2);
  expect(heard.slice(1)).toEqual([LEVEL_EVENT.GAME_WON, LEVEL_EVENT.GAME_LEFT]);
});
