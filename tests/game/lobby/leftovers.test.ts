import { afterAll, expect, it } from 'vitest';
import { assets, findClass, Prefab } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { getModeViews, MODES, type Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { modeCode } from '#game/launch/modeCode';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { FightScene } from '#game/module/fight/FightScene';
import { FightUIView } from '#game/module/fight/FightUIView';
import { endFight } from '#game/module/fight/util/endFight';
import { getLevelParam } from '#game/module/moreGames/startLevel';
import { countListeners } from '../kit/listeners';
import { lobbyStage, logIn } from '../progression/lobbyStage';
import { leaveLevel, openLevel } from '../smallModes/levelStage';

/*
 * Checks that views and levels remove their listeners from the event bus when they close. New views and mini-games are
 * included automatically.
 */

const stage = await lobbyStage();
const folders = Object.values(MODES).map(({ folder }) => folder);
await Promise.all([...folders, 'test'].filter(modeCode.has).map(modeCode.load));
logIn();
// The player has finished the guide. Otherwise the game would open the first chapter instead of the lobby.
Manager.vo.userVo.guideIndex = 17;
Notifier.send(ListenID.BottomBar_OpenView, 1);
await stage.idle();
afterAll(() => stage.end());

async function expectNoListenersLeft(visit: () => Promise<void>): Promise<void> {
  await visit();
  const before = countListeners();
  for (let i = 0; i < 2; i++) await visit();
  expect(countListeners()).toEqual(before);
}

const hasViewClass = (path: string): boolean => {
  const { prototype } = findClass(path.split('/').at(-1)!) ?? {};
  const isFight = prototype instanceof FightScene || prototype instanceof FightUIView;
  return prototype instanceof MVC.BaseView && !isFight;
};
const views = assets.resources
  .getPaths('ui', Prefab)
  .filter((path) => hasViewClass(path) && !UIManager.isOpenOrLoading(path));

// Many views log an error because their parameters are missing. They register their listeners anyway.
stage.expectError('TypeError');

it.each(views)('%s removes its listeners when it closes', (path) =>
  expectNoListenersLeft(async () => {
    UIManager.Open(path);
    await stage.idle();
    UIManager.Close(path);
    await stage.seconds(0.3);
    expect(UIManager.getView(path)).toBeNull();
  }),
);

const levels = Object.keys(MODES).flatMap((mode) => Cfg.MiniGameLv.find({ type: Number(mode) }) ?? []);

it.each(levels.map((level) => [MODES[level.type as Mode]!.folder, level] as const))(
  'a level of %s removes its listeners when it closes',
  (_folder, level) =>
    expectNoListenersLeft(async () => {
      await openLevel(stage, level.type, getLevelParam(level).id!);
      await stage.seconds(1);
      endFight(false);
      await stage.seconds(1.5);
      expect(UIManager.getView(getModeViews(level.type).result)).not.toBeNull();
      await leaveLevel(stage);
    }),
);
