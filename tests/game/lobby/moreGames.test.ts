import { afterAll, beforeEach, expect, it } from 'vitest';
import { type Component, type ComponentClass, Label } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { settleFight } from '#game/module/ModeChains/settleFight';
import { KnifeRung } from '#game/module/moreGames/KnifeRung';
import { climb, rungs } from '#game/module/moreGames/ladder';
import { MoreGamesItem } from '#game/module/moreGames/MoreGamesItem';
import { MoreGamesMiniItem } from '#game/module/moreGames/MoreGamesMiniItem';
import { held, lobbyStage, logIn, progress } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

const HUB = 'ui/setting/MoreGamesView';
const LEVELS = 'ui/setting/PassSelectView';
const GAMES = 'ui/setting/MiniGameView';

/** Fights are not opened: only asked for. */
const fights: unknown[] = [];
const { Open } = UIManager;
UIManager.Open = (path, args) => {
  if (path.endsWith('FightScene')) fights.push(args!.param);
  else Open.call(UIManager, path, args);
};
const loads: number[] = [];
Notifier.addListener(ListenID.Game_Load, (mode) => loads.push(mode));

const texts = (path: string) =>
  UIManager.getView(path)!
    .node.getComponentsInChildren(Label)
    .filter(({ node }) => node.activeInHierarchy)
    .map(({ string }) => string);

const cells = <T extends Component>(path: string, type: ComponentClass<T>): T[] =>
  UIManager.getView(path)!.node.getComponentsInChildren(type);

beforeEach(async () => {
  logIn();
  Manager.vo.userVo.guideIndex = 17;
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(0.5);
  Manager.leveMgr.vo.curPassLv = 0;
  fights.length = loads.length = 0;
});

it('opens won chapters again, for nothing and without rewards', async () => {
  Manager.leveMgr.vo.curPassLv = 1;
  UIManager.Open(HUB, MVC.openArgs().setParam({ pageIndex: 33 }));
  await stage.seconds(0.5);
  const energy = held(Item.Energy);
  const [first, second] = cells(HUB, MoreGamesMiniItem);
  second.openGame();
  first.openGame();
  first.openGame();
  await stage.idle();
  expect([loads, fights, held(Item.Energy)]).toEqual([[33], [{ id: 20001 }], energy]);
  const before = JSON.stringify([Manager.vo.knapsackVo.getList(), progress.fragmentsPack.getList()]);
  const level = Cfg.BagModeLv.get(20001)!;
  expect(settleFight(level, true, 1)).toEqual([]);
  expect(JSON.stringify([Manager.vo.knapsackVo.getList(), progress.fragmentsPack.getList()])).toBe(before);
  expect([Manager.leveMgr.vo.curPassLv, level.pathId]).toEqual([1, Cfg.BagModeLv.get(1)!.pathId]);
});

it('the ladder of the knives moves up when it is seen after a won duel', async () => {
  Manager.vo.userVo.knifePassLv = 0;
  const [first, second] = rungs();
  climb(second);
  expect(Manager.vo.userVo.knifePassLv).toBe(0);
  climb(first);
  UIManager.Open(HUB, MVC.openArgs().setParam({ pageIndex: 30 }));
  await stage.seconds(0.5);
  const { content, btn_start, btn_video, playerLevel } = UIManager.getView(HUB)!.knife;
  const beaten = () => content.children.map((rung) => rung.getComponent(KnifeRung)!.beaten.active);
  expect([beaten().includes(true), playerLevel.string]).toEqual([false, '第2关']);
  await stage.seconds(0.5);
  expect(beaten()).toEqual([true, false, false, false, false, false]);
  // Chapters or videos open it.
  expect([btn_start.active, btn_video.node.active]).toEqual([false, true]);
});

it('every mode without a tab has an entry among the further games', async () => {
  UIManager.Open(GAMES);
  await stage.idle();
  expect(texts(GAMES)).toEqual(expect.arrayContaining(['裁剪图案', '龙神战争', '守中路', '弹跳球']));
});

it('videos open a level of a challenge early, for good', async () => {
  UIManager.Open(LEVELS, MVC.openArgs().setParam({ passList: [100001, 100002] }));
  await stage.seconds(0.5);
  const [, second] = cells(LEVELS, MoreGamesItem);
  const isOpen = () => second.openGame.activeInHierarchy;
  const seen = [isOpen()];
  for (let i = 0; i < 2; i++) {
    second.onVideo();
    seen.push(isOpen());
  }
  expect([seen, Manager.vo.userVo.unLockMode]).toEqual([[false, false, true], ['13_100002']]);
  Manager.vo.knapsackVo.setVal(Item.Energy, 3);
  second.play();
  await stage.idle();
  expect([fights, held(Item.Energy)]).toEqual([[{ id: 100002 }], 1]);
});
