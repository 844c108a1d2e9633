/*
 * Opens the result views of three modes on top of a single running level, and compares the names
 * of the visible buttons after wins, losses, trials and rewarded ads. The level is opened once for
 * all tests, since the views get the outcome and the level as parameters instead of from a played
 * fight. Progress, unlocked modes, the knapsack and the trial flag outlive a view, so they are
 * reset after each test.
 */
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { GAME_MODES, getModeViewPaths, Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { modeCodeLoader } from '#game/launch/modeCodeLoader';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { LevelResult } from '#game/module/miniGames/LevelResult';
import type { LevelWorld } from '#game/module/miniGames/LevelWorld';
import { miniGameLevelIds } from '../../../assets/tables/facts/miniGameLevels';
import { createGameForMiniGame, leaveLevel, openLevel } from './miniGameFixtures';

const REPEAT = 'btn_playagain';
const NEXT = 'btn_next';
const UNLOCK_NEXT = 'btn_adunlock';
const MAIN_GAME = 'tryPlayTips';
const { ALLOUTATTACK, DRAGONWAR, PICKUPBULLETS } = Mode;
const [firstAttackId] = miniGameLevelIds.allOutAttack;
const lastAttackId = miniGameLevelIds.allOutAttack.at(-1)!;
const [firstDragonWarId] = miniGameLevelIds.dragonWar;
const [firstBulletRainId] = miniGameLevelIds.bulletRain;

const game = await createGameForMiniGame(ALLOUTATTACK);
beforeAll(async () => {
  // Creating the game loads only the code of its own mode, but the results of these two are opened
  // as well.
  for (const mode of [DRAGONWAR, PICKUPBULLETS]) await modeCodeLoader.load(GAME_MODES[mode]!.folder);
  await openLevel(game, ALLOUTATTACK, firstAttackId);
});
afterEach(() => {
  (Game.mgr as LevelWorld).passParam.isTryPaly = false;
  // With no level passed, the next level is locked, which the tests of the rewarded ads rely on.
  Manager.leveMgr.vo.curPassLv = 0;
  Manager.vo.userVo.unLockMode = [];
  Manager.vo.knapsackVo.list = {};
});
afterAll(async () => {
  await leaveLevel(game);
  game.end();
});

/** Opens a result and returns the names of its visible buttons. `useView` can tap something in the result first. */
async function getVisibleButtons(
  mode: Mode,
  levelId: number,
  isWin: boolean,
  useView?: (view: LevelResult) => void,
): Promise<string[]> {
  const path = getModeViewPaths(mode).result;
  const param = { isWin, cfg: Cfg.MiniGameLv.get(levelId)! };
  UIManager.Open(path, MVC.openArgs().setParam(param));
  await game.runSeconds(0.5);
  const view = UIManager.getView<LevelResult>(path)!;
  // The buttons are read after this call, so the names already reflect what it changed.
  useView?.(view);
  const names = view.ways.children.filter(({ active }) => active).map(({ name }) => name);
  UIManager.Close(path);
  // The view has to be gone before the next call opens the same path again.
  await game.runSeconds(0.5);
  return names;
}

it.each([
  ['a lost level', ALLOUTATTACK, firstAttackId, false, [REPEAT]],
  ['a won level', ALLOUTATTACK, firstAttackId, true, [NEXT]],
  ['the last level', ALLOUTATTACK, lastAttackId, true, [REPEAT, MAIN_GAME]],
  ['a won level of Bullet Rain', PICKUPBULLETS, firstBulletRainId, true, [REPEAT, NEXT]],
  ['a level of Dragon War, which has no next level', DRAGONWAR, firstDragonWarId, true, [REPEAT, MAIN_GAME]],
])('%s offers the right buttons', async (_, mode, levelId, isWin, buttons) => {
  // A high number of passed levels unlocks the next level, so that no case depends on ads.
  Manager.leveMgr.vo.curPassLv = 99;
  expect(await getVisibleButtons(mode, levelId, isWin)).toEqual(buttons);
});

it('a won level offers rewarded ads if the next level is locked', async () => {
  expect(await getVisibleButtons(ALLOUTATTACK, firstAttackId, true)).toEqual([UNLOCK_NEXT]);
  expect(await getVisibleButtons(PICKUPBULLETS, firstBulletRainId, true)).toEqual([REPEAT, UNLOCK_NEXT]);
});

it.each([ALLOUTATTACK, DRAGONWAR, PICKUPBULLETS])(
  'a trial only leads to the main game (mode %i)',
  async (mode) => {
    (Game.mgr as LevelWorld).passParam.isTryPaly = true;
    // The level id belongs to the first mode, but it serves all three, as the same button is
    // expected.
    expect(await getVisibleButtons(mode, firstAttackId, true)).toEqual([MAIN_GAME]);
  },
);

it('two rewarded ads unlock the next level permanently', async () => {
  const watchAd = (view: LevelResult) => view.onVideoUnlock();
  const buttons = [];
  for (const useView of [watchAd, watchAd, undefined])
    buttons.push(...(await getVisibleButtons(ALLOUTATTACK, firstAttackId, true, useView)));
  // The first ad leaves the level locked. The second one unlocks it while the view is still open,
  // and the third view, without an ad, shows that it stays unlocked.
  expect(buttons).toEqual([UNLOCK_NEXT, NEXT, NEXT]);
});
