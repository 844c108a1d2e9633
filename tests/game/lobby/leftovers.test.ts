import { afterAll, expect, it } from 'vitest';
import { assets, classByName, Prefab } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MODES, type Mode, viewsOf } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { modeCode } from '#game/launch/modeCode';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { FightScene } from '#game/module/fight/FightScene';
import { FightUIView } from '#game/module/fight/FightUIView';
import { endFight } from '#game/module/fight/util/endFight';
import { levelParam } from '#game/module/moreGames/startLevel';
import { countListeners } from '../kit/listeners';
import { lobbyStage, logIn } from '../progression/lobbyStage';
import { leaveLevel, openLevel } from '../smallModes/levelStage';

/*
 * Whatever is opened and closed takes its listeners off the bus. New views and small modes are tried here by themselves.
 */

const stage = await lobbyStage();
const folders = Object.values(MODES).map(({ folder }) => folder);
await Promise.all([...folders, 'test'].filter(modeCode.has).map(modeCode.load));
logIn();
// Newcomers are led into their first chapter.
Manager.vo.userVo.guideIndex = 17;
Notifier.send(ListenID.BottomBar_OpenView, 1);
await stage.idle();
afterAll(() => stage.end());

async function leavesNobody(visit: () => Promise<void>): Promise<void> {
  await visit();
  const before = countListeners();
  for (let i = 0; i < 2; i++) await visit();
  expect(countListeners()).toEqual(before);
}

const isView = (path: string): boolean => {
  const { prototype } = classByName(path.split('/').at(-1)!) ?? {};
  const isFight = prototype instanceof FightScene || prototype instanceof FightUIView;
  return prototype instanceof MVC.BaseView && !isFight;
};
const views = assets.resources.paths('ui', Prefab).filter((path) => isView(path) && !UIManager.isAsked(path));

// Many views miss what they are opened with: their listeners come all the same.
stage.expectError('TypeError');

it.each(views)('%s leaves no listener behind', (path) =>
  leavesNobody(async () => {
    UIManager.Open(path);
    await stage.idle();
    UIManager.Close(path);
    await stage.seconds(0.3);
    expect(UIManager.getView(path)).toBeNull();
  }),
);

const levels = Object.keys(MODES).flatMap((mode) => Cfg.MiniGameLv.find({ type: Number(mode) }) ?? []);

it.each(levels.map((level) => [MODES[level.type as Mode]!.folder, level] as const))(
  'a level of %s leaves no listener behind',
  (_folder, level) =>
    leavesNobody(async () => {
      await openLevel(stage, level.type, levelParam(level).id!);
      await stage.seconds(1);
      endFight(false);
      await stage.seconds(1.5);
      expect(UIManager.getView(viewsOf(level.type).result)).not.toBeNull();
      await leaveLevel(stage);
    }),
);
