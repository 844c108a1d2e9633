import { afterAll, beforeEach, expect, it } from 'vitest';
import { type Component, type ComponentClass, Label, ScrollView } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { saveFightResultAndGiveRewards } from '#game/module/ModeChains/saveFightResultAndGiveRewards';
import { KnifeOpponentItem } from '#game/module/moreGames/KnifeOpponentItem';
import { getKnifeDuelLevels, moveUpKnifeDuelLadder } from '#game/module/moreGames/knifeLadderProgress';
import { MoreGamesItem } from '#game/module/moreGames/MoreGamesItem';
import { MoreGamesMiniItem } from '#game/module/moreGames/MoreGamesMiniItem';
import {
  createGameWithLobby,
  getItemCount,
  progress,
  simulateLogin,
} from '../progression/createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

const MORE_GAMES_VIEW_PATH = 'ui/setting/MoreGamesView';
const LEVEL_LIST_VIEW_PATH = 'ui/setting/PassSelectView';
const MINI_GAME_LIST_VIEW_PATH = 'ui/setting/MiniGameView';

/** Parameters of the requested fights. The tests don't open these fights. */
const requestedFightParams: unknown[] = [];
const { Open } = UIManager;
UIManager.Open = (path, args) => {
  if (path.endsWith('FightScene')) requestedFightParams.push(args!.param);
  else Open.call(UIManager, path, args);
};
const loadedModeIds: number[] = [];
Notifier.addListener(ListenID.Game_Load, (mode) => loadedModeIds.push(mode));

const getVisibleTexts = (path: string) =>
  UIManager.getView(path)!
    .node.getComponentsInChildren(Label)
    .filter(({ node }) => node.activeInHierarchy)
    .map(({ string }) => string);

const findComponents = <T extends Component>(path: string, type: ComponentClass<T>): T[] =>
  UIManager.getView(path)!.node.getComponentsInChildren(type);

beforeEach(async () => {
  simulateLogin();
  Manager.vo.userVo.guideIndex = 17;
  Notifier.send(ListenID.Fight_BackToMain);
  await game.runSeconds(0.5);
  Manager.leveMgr.vo.curPassLv = 0;
  requestedFightParams.length = loadedModeIds.length = 0;
});

it('completed chapters can be replayed from the list of games, for free and without rewards', async () => {
  Manager.leveMgr.vo.curPassLv = 1;
  UIManager.Open(MORE_GAMES_VIEW_PATH, MVC.openArgs().setParam({ pageIndex: 33 }));
  await game.runSeconds(0.5);
  const energy = getItemCount(Item.Energy);
  const [first, second] = findComponents(MORE_GAMES_VIEW_PATH, MoreGamesMiniItem);
  second.openGame();
  first.openGame();
  first.openGame();
  await game.runUntilIdle();
  expect([loadedModeIds, requestedFightParams, getItemCount(Item.Energy)]).toEqual([
    [33],
    [{ id: 20001 }],
    energy,
  ]);
  const before = JSON.stringify([Manager.vo.knapsackVo.getList(), progress.fragmentsPack.getList()]);
  const level = Cfg.BagModeLv.get(20001)!;
  expect(saveFightResultAndGiveRewards(level, true, 1)).toEqual([]);
  expect(JSON.stringify([Manager.vo.knapsackVo.getList(), progress.fragmentsPack.getList()])).toBe(before);
  expect([Manager.leveMgr.vo.curPassLv, level.pathId]).toEqual([1, Cfg.BagModeLv.get(1)!.pathId]);
});

it('the ladder of knife duels moves up when the player opens it after a win', async () => {
  Manager.vo.userVo.knifePassLv = 0;
  const [first, second] = getKnifeDuelLevels();
  moveUpKnifeDuelLadder(second);
  expect(Manager.vo.userVo.knifePassLv).toBe(0);
  moveUpKnifeDuelLadder(first);
  UIManager.Open(MORE_GAMES_VIEW_PATH, MVC.openArgs().setParam({ pageIndex: 30 }));
  await game.runSeconds(0.5);
  const { content, btn_start, btn_video, playerLevel } = UIManager.getView(MORE_GAMES_VIEW_PATH)!.knife;
  const getBeatenMarks = () =>
    content.children.map((rung) => rung.getComponent(KnifeOpponentItem)!.beaten.active);
  expect([getBeatenMarks().includes(true), playerLevel.string]).toEqual([false, '第2关']);
  await game.runSeconds(0.5);
  expect(getBeatenMarks()).toEqual([true, false, false, false, false, false]);
  // The duel is still locked, so it has an ad button instead of the start button.
  expect([btn_start.active, btn_video.node.active]).toEqual([false, true]);
});

it("the tabs don't scroll, because a tap that slips would then be lost", async () => {
  UIManager.Open(MORE_GAMES_VIEW_PATH);
  await game.runSeconds(0.5);
  const tabs = findComponents(MORE_GAMES_VIEW_PATH, ScrollView).find(({ node }) => node.name === 'modes')!;
  tabs.scrollToVerticalFraction(0);
  expect(tabs.getScrollOffset().y).toBe(0);
});

it('every mode without a tab of its own is in the list of further games', async () => {
  UIManager.Open(MINI_GAME_LIST_VIEW_PATH);
  await game.runUntilIdle();
  expect(getVisibleTexts(MINI_GAME_LIST_VIEW_PATH)).toEqual(
    expect.arrayContaining(['裁剪图案', '龙神战争', '守中路', '弹跳球']),
  );
});

it('rewarded ads unlock a challenge level early and permanently', async () => {
  UIManager.Open(LEVEL_LIST_VIEW_PATH, MVC.openArgs().setParam({ passList: [100001, 100002] }));
  await game.runSeconds(0.5);
  const [, second] = findComponents(LEVEL_LIST_VIEW_PATH, MoreGamesItem);
  const isOpen = () => second.openGame.activeInHierarchy;
  const openStates = [isOpen()];
  for (let i = 0; i < 2; i++) {
    second.onVideo();
    openStates.push(isOpen());
  }
  expect([openStates, Manager.vo.userVo.unLockMode]).toEqual([[false, false, true], ['13_100002']]);
  Manager.vo.knapsackVo.setVal(Item.Energy, 3);
  second.play();
  await game.runUntilIdle();
  expect([requestedFightParams, getItemCount(Item.Energy)]).toEqual([[{ id: 100002 }], 1]);
});
