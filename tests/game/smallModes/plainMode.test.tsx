/*
 * Builds a small mode out of nothing but a row in the mode table and four prefabs, and then plays
 * its level to check steering hints, warnings, sounds and results. The setup order matters: the
 * row comes first, then the stage and the map's code, and the prefabs have to be on offer before a
 * level opens. Sounds are caught by a spy and collected in one set, which is emptied before each
 * test.
 */
import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest';
import { assets, Prefab } from '#engine';
import { compilePrefab } from '#engine/prefab/compilePrefab';
import type { PrefabElement } from '#engine/prefab/jsx-runtime';
import '#game/launch/smallModes';
import { MODES, type Mode, viewsOf } from '#game/config/modes';
import { SoundDefine } from '#game/config/SoundDefine';
import { modeCode } from '#game/launch/modeCode';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import { endFight } from '#game/module/fight/util/endFight';
import { LaneHero } from '#game/module/smallModes/LaneHero';
import { LaneWorld } from '#game/module/smallModes/LaneWorld';
import type { LevelHud } from '#game/module/smallModes/LevelHud';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { HALF_WIDTH } from '#game/module/smallModes/LevelWorld';
import { Fighter, LevelEnd, LevelField, LevelOverlay } from '#kit';
import { leaveLevel, levelStage, openLevel, runningLevel } from './levelStage';

/*
 * What all small modes share, seen in one that has no class of its own: its row and its prefabs are all there is.
 */

const PLAIN = 99 as Mode;
const HERO = 'entity/fight/ModePlain/role';
const LEVEL = 4000;

// `levelStage` reads the folder from this row, so the row has to exist before the call.
MODES[PLAIN] = { folder: 'ModePlain', hero: HERO };
const { scene, hud, result } = viewsOf(PLAIN);
const stage = await levelStage(PLAIN);
// Its level's map is that of another mode.
await modeCode.load('ModeTideDefend');
/**
 * Compiles the JSX into a prefab and offers it under the path where the game will look for it, in
 * place of a file.
 */
const offer = (path: string, source: PrefabElement) =>
  assets.resources.offer(path, new Prefab(compilePrefab(path, source)));
offer(scene, <LevelField world={LaneWorld} hasFront />);
offer(hud, <LevelOverlay goal="别让僵尸冲过炮台" hint="拖动炮台，走进蓝色的门" />);
offer(result, <LevelEnd lostBy="僵尸冲过了炮台" />);
offer(
  HERO,
  <Fighter group="Role">
    <LaneHero />
  </Fighter>,
);

/**
 * A set is enough, as the tests ask whether a sound was played and not how often.
 */
const heard = new Set<number>();
const open = () => openLevel<LaneWorld>(stage, PLAIN, LEVEL);

beforeEach(() => {
  heard.clear();
  vi.spyOn(Manager.audio, 'playAudio').mockImplementation((id) => void heard.add(id));
});
afterEach(async () => {
  // The level is left while the spy is still in place, so sounds made on the way out aren't really
  // played.
  await leaveLevel(stage);
  vi.restoreAllMocks();
});
afterAll(() => stage.end());

it('a level shows how to steer until the player does, then says what wins; nobody leaves the field', async () => {
  const { mainRole } = await open();
  await stage.seconds(1);
  const view = UIManager.getView<LevelHud>(hud)!;
  // Read afresh at each call: whether the goal can be seen, whether the hint is on, and whether
  // the finger's parent is on. The goal also needs some opacity, because it can be active and
  // still invisible.
  const shown = () => [
    view.goal!.active && view.goal!.opacity > 0,
    view.hint!.active,
    view.finger!.parent!.active,
  ];
  expect(shown()).toEqual([false, true, true]);
  // The drag is five times half the field's width, but the hero has to stop at the edge, at
  // `HALF_WIDTH`.
  view.node.emit('touchmove', { delta: { x: 5 * HALF_WIDTH, y: 0 } });
  expect([shown(), mainRole!.node.x]).toEqual([[true, false, false], HALF_WIDTH]);
  await stage.seconds(5);
  // By now the goal has gone too, so nothing covers the field any more.
  expect(shown()).toEqual([false, false, false]);
});

it('the line glows when an enemy comes near; who is lost there hears and sees it, and may play again', async () => {
  const world = await open();
  await stage.seconds(3);
  const [enemy] = world.monsterMap.map.values();
  const light = world.behitUI.getComponentInChildren(DangerLight)!;
  expect([light.node.opacity, heard.has(SoundDefine.sfx_danger)]).toEqual([0, false]);
  const line = world.mainRole!.haedPosition.y;
  for (let frame = 0; frame < 90; frame++) {
    // The enemy is put back in every frame, 50 above the hero's line. Left to itself it could move
    // on, and the level might end before the light is measured.
    enemy.setPosition({ x: 0, y: line + 50 });
    await stage.frame();
  }
  expect([light.node.opacity > 50, heard.has(SoundDefine.sfx_danger)]).toEqual([true, true]);
  (world.mainRole as LaneHero).toDead();
  await stage.seconds(2);
  expect([SoundDefine.sfx_skill_blast, SoundDefine.gamefail].map((id) => heard.has(id))).toEqual([
    true,
    true,
  ]);
  const end = UIManager.getView<LevelResult>(result)!;
  expect([end.lost.active, end.won.active]).toEqual([true, false]);
  end.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  expect(await runningLevel(stage)).not.toBe(world);
});

it('has its music, and lets hear who falls and who wins, while nothing bursts', async () => {
  const { monsterMap } = await open();
  await stage.seconds(3);
  expect(Manager.audio.currMusicId).toBe(SoundDefine.bgm_battle);
  // The values are copied into an array first, because a death may change the map during the loop.
  for (const enemy of [...monsterMap.map.values()]) enemy.toDead();
  await stage.seconds(1);
  expect(heard.has(SoundDefine.sfx_dragonhit)).toBe(true);
  // The win is declared directly, so the sounds heard from here on don't depend on how the
  // remaining rounds go.
  endFight(true);
  await stage.seconds(2);
  const { gamewin, gamefail, sfx_skill_blast } = SoundDefine;
  expect([gamewin, gamefail, sfx_skill_blast].map((id) => heard.has(id))).toEqual([true, false, false]);
  expect(UIManager.getView<LevelResult>(result)!.won.active).toBe(true);
});
