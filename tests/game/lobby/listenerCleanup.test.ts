import { afterAll, expect, it } from 'vitest';
import { assets, findClass, Prefab } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GAME_MODES, getModeViewPaths, type Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { modeCodeLoader } from '#game/launch/modeCodeLoader';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { FightScene } from '#game/module/fight/FightScene';
import { FightUIView } from '#game/module/fight/FightUIView';
import { endFight } from '#game/module/fight/util/endFight';
import { getLevelStartParam } from '#game/module/moreGames/startLevel';
import { countListeners } from '../kit/countListeners';
import { leaveLevel, openLevel } from '../miniGames/miniGameFixtures';
import { createGameWithLobby, simulateLogin } from '../progression/createGameWithLobby';

/*
 * Checks that views and levels remove their listeners from the event bus when they close. New views and mini-games are
 * included automatically.
 */

const game = await createGameWithLobby();
const modeFolders = Object.values(GAME_MODES).map(({ folder }) => folder);
await Promise.all([...modeFolders, 'test'].filter(modeCodeLoader.has).map(modeCodeLoader.load));
simulateLogin();
// Mark the guide as finished. Otherwise, the game would open the first chapter instead of the lobby.
Manager.vo.userVo.guideIndex = 17;
Notifier.send(ListenID.BottomBar_OpenView, 1);
await game.runUntilIdle();
afterAll(() => game.end());

async function expectNoListenersLeft(openAndClose: () => Promise<void>): Promise<void> {
  await openAndClose();
  const before = countListeners();
  for (let i = 0; i < 2; i++) await openAndClose();
  expect(countListeners()).toEqual(before);
}

const isNonFightView = (path: string): boolean => {
  const { prototype } = findClass(path.split('/').at(-1)!) ?? {};
  const isFight = prototype instanceof FightScene || prototype instanceof FightUIView;
  return prototype instanceof MVC.BaseView && !isFight;
};
const testedViewPaths = assets.resources
  .getAssetPaths('ui', Prefab)
  .filter((path) => isNonFightView(path) && !UIManager.isOpenOrLoading(path));

// Many views log an error because their parameters are missing. They register their listeners anyway.
game.allowError('TypeError');

it.each(testedViewPaths)('%s removes its listeners when it closes', (path) =>
  expectNoListenersLeft(async () => {
    UIManager.Open(path);
    await game.runUntilIdle();
    UIManager.Close(path);
    await game.runSeconds(0.3);
    expect(UIManager.getView(path)).toBeNull();
  }),
);

const firstLevelOfEachMode = Object.keys(GAME_MODES).flatMap(
  (mode) => Cfg.MiniGameLv.find({ type: Number(mode) }) ?? [],
);

it.each(firstLevelOfEachMode.map((level) => [GAME_MODES[level.type as Mode]!.folder, level] as const))(
  'a level of %s removes its listeners when it closes',
  (_folder, level) =>
    expectNoListenersLeft(async () => {
      await openLevel(game, level.type, getLevelStartParam(level).id!);
      await game.runSeconds(1);
      endFight(false);
      await game.runSeconds(1.5);
      expect(UIManager.getView(getModeViewPaths(level.type).result)).not.toBeNull();
      await leaveLevel(game);
    }),
);
