/*
 * Registers a mode made of prefabs only, then plays one of its levels to check the hints, the
 * limits of the hero, the warning light, the sounds and the result. The order of the setup
 * matters: the entry in `GAME_MODES` has to exist before the view paths are requested and the game
 * is created, and the prefabs have to be stored under those paths before a test opens the level. A
 * spy replaces the playback of sounds and collects their ids in a set, which is emptied before
 * each test.
 */
import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest';
import { assets, Camera, director, Prefab } from '#engine';
import { compilePrefab } from '#engine/prefab/compilePrefab';
import type { PrefabElement } from '#engine/prefab/jsx-runtime';
import '#game/launch/miniGames';
import { GAME_MODES, getModeViewPaths, type Mode } from '#game/config/modes';
import { SoundDefine } from '#game/config/SoundDefine';
import { modeCodeLoader } from '#game/launch/modeCodeLoader';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import { endFight } from '#game/module/fight/util/endFight';
import { LaneHero } from '#game/module/miniGames/LaneHero';
import { HERO_START_POSITION, LaneWorld } from '#game/module/miniGames/LaneWorld';
import type { LevelHud } from '#game/module/miniGames/LevelHud';
import type { LevelResult } from '#game/module/miniGames/LevelResult';
import { HALF_FIELD_WIDTH } from '#game/module/miniGames/LevelWorld';
import { Fighter, LevelEndPopup, LevelOverlay, MiniGameScene } from '#kit';
import { createGameForMiniGame, leaveLevel, openLevel, waitForLevelStart } from './miniGameFixtures';

/*
 * Tests what all mini-games have in common. For this purpose, the test defines a mini-game without any code of its own.
 * It only consists of prefabs and an entry in `GAME_MODES`.
 */

const FAKE_MODE_ID = 99 as Mode;
const HERO_PREFAB_PATH = 'entity/fight/ModePlain/role';
const LEVEL_ID = 4000;

GAME_MODES[FAKE_MODE_ID] = { folder: 'ModePlain', heroPrefabPath: HERO_PREFAB_PATH };
const { scene, hud, result } = getModeViewPaths(FAKE_MODE_ID);
const game = await createGameForMiniGame(FAKE_MODE_ID);
// The level uses the map of another mini-game, which has to be loaded as well.
await modeCodeLoader.load('ModeTideDefend');
/**
 * The JSX is compiled and stored as a loaded asset, so the game finds it by its path as if it came
 * from a file.
 */
const addPrefab = (path: string, source: PrefabElement) =>
  assets.resources.addAsset(path, new Prefab(compilePrefab(path, source)));
addPrefab(scene, <MiniGameScene world={LaneWorld} hasDefenseLine />);
addPrefab(hud, <LevelOverlay goalText="别让僵尸冲过炮台" hintText="拖动炮台，走进蓝色的门" />);
addPrefab(result, <LevelEndPopup defeatReason="僵尸冲过了炮台" />);
addPrefab(
  HERO_PREFAB_PATH,
  <Fighter group="Role">
    <LaneHero />
  </Fighter>,
);

/**
 * A set tells whether a sound was played, but not how often.
 */
const playedSoundIds = new Set<number>();
const openFakeModeLevel = () => openLevel<LaneWorld>(game, FAKE_MODE_ID, LEVEL_ID);

beforeEach(() => {
  playedSoundIds.clear();
  vi.spyOn(Manager.audio, 'playAudio').mockImplementation((id) => void playedSoundIds.add(id));
});
afterEach(() => leaveLevel(game));
afterAll(() => game.end());

it("a level explains the controls until the player steers, then shows the goal, and the hero can't leave the field", async () => {
  const { mainRole } = await openFakeModeLevel();
  await game.runSeconds(1);
  const view = UIManager.getView<LevelHud>(hud)!;
  // The order is goal, hint, finger. The goal can be active but fully transparent, so it only
  // counts as visible with an opacity above 0.
  const getVisibility = () => [
    view.goal!.active && view.goal!.opacity > 0,
    view.hint!.active,
    view.finger!.parent!.active,
  ];
  expect(getVisibility()).toEqual([false, true, true]);
  // The drag is far longer than the field is wide, so the hero has to stop at the edge. The drag
  // back would take him from there to -4 half widths, but he stops at -1.
  view.node.emit('touchmove', { delta: { x: 5 * HALF_FIELD_WIDTH, y: 0 } });
  expect([getVisibility(), mainRole!.node.x]).toEqual([[true, false, false], HALF_FIELD_WIDTH]);
  view.node.emit('touchmove', { delta: { x: -5 * HALF_FIELD_WIDTH, y: 0 } });
  expect(mainRole!.node.x).toBe(-HALF_FIELD_WIDTH);
  await game.runSeconds(5);
  expect(getVisibility()).toEqual([false, false, false]);
});

it('the hero stays at the bottom of the screen when the window gets lower', async () => {
  const { width, height } = director.windowSize;
  // The level is opened in a window that is 300 higher, and then gets the original size back,
  // which later tests also rely on.
  director.resize(width, height + 300);
  const { mainRole } = await openFakeModeLevel();
  director.resize(width, height);
  await game.runFrame();
  expect(Camera.getCenterOnScreen(mainRole!.node).y).toBeCloseTo(HERO_START_POSITION.y);
});

it('the defence line glows when an enemy comes near, and a defeat has sounds and a result, and can be replayed', async () => {
  const world = await openFakeModeLevel();
  await game.runSeconds(3);
  const [enemy] = world.monsterMap.map.values();
  const warningLight = world.behitUI.getComponentInChildren(DangerLight)!;
  // This is the state before the danger: the light is dark and the sound hasn't been played.
  expect([warningLight.node.opacity, playedSoundIds.has(SoundDefine.sfx_danger)]).toEqual([0, false]);
  const lineY = world.mainRole!.haedPosition.y;
  // The enemy moves on its own, so it is put back to 50 above the line before each frame.
  for (let frame = 0; frame < 90; frame++) {
    enemy.setPosition({ x: 0, y: lineY + 50 });
    await game.runFrame();
  }
  expect([warningLight.node.opacity > 50, playedSoundIds.has(SoundDefine.sfx_danger)]).toEqual([true, true]);
  (world.mainRole as LaneHero).toDead();
  await game.runSeconds(2);
  expect([SoundDefine.sfx_skill_blast, SoundDefine.gamefail].map((id) => playedSoundIds.has(id))).toEqual([
    true,
    true,
  ]);
  const resultView = UIManager.getView<LevelResult>(result)!;
  expect([resultView.lost.active, resultView.won.active]).toEqual([true, false]);
  resultView.onBtn(null, 'Replay');
  // `waitForLevelStart` returns whatever world is running, so the old one needs time to go away
  // first.
  await game.runSeconds(1.1);
  expect(await waitForLevelStart(game)).not.toBe(world);
});

it('a level plays music and the sounds for deaths and a win, but no explosion', async () => {
  const { monsterMap } = await openFakeModeLevel();
  await game.runSeconds(3);
  expect(Manager.audio.currMusicId).toBe(SoundDefine.bgm_battle);
  // The loop runs over a copy, because deaths can remove enemies from the map.
  for (const enemy of [...monsterMap.map.values()]) enemy.toDead();
  await game.runSeconds(1);
  expect(playedSoundIds.has(SoundDefine.sfx_dragonhit)).toBe(true);
  endFight(true);
  await game.runSeconds(2);
  const { gamewin, gamefail, sfx_skill_blast } = SoundDefine;
  // The blast belongs to the death of the hero, so a win must not play it.
  expect([gamewin, gamefail, sfx_skill_blast].map((id) => playedSoundIds.has(id))).toEqual([
    true,
    false,
    false,
  ]);
  expect(UIManager.getView<LevelResult>(result)!.won.active).toBe(true);
});
