import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { Button, type Node, ScrollView } from '#engine';
import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { M20_PartItem } from '#game/module/lobby/shop/M20_PartItem';
import { Tab } from '#game/module/lobby/tabs';
import { createGameWithLobby, getItemCount, simulateLogin } from '../progression/createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

const BACKPACK_VIEW_FOLDER = 'ui/ModeBackpackHero/';
const ENERGY_VIEW_PATH = `${BACKPACK_VIEW_FOLDER}M20_Pop_GetEnergy`;
const OPENED_VIEW_PATHS = [
  ENERGY_VIEW_PATH,
  `${BACKPACK_VIEW_FOLDER}M20_Pop_GameRewardView`,
  `${BACKPACK_VIEW_FOLDER}M20_Challenge_Buff`,
];
const SPENDABLE_ITEM_IDS = [Item.Energy, Item.Diamond, Item.adcoupons_out];

beforeAll(async () => {
  simulateLogin();
  const { userVo, knapsackVo } = Manager.vo;
  userVo.guideIndex = 17;
  userVo.dailyData.ignoreSelectAlert[GameSeting.PopViewType.ADCouponsConfig] = 1;
  Notifier.send(ListenID.BottomBar_OpenView, 1);
  await game.runUntilIdle();
  await game.runSeconds(1);
  for (const item of SPENDABLE_ITEM_IDS) knapsackVo.setVal(item, 10_000);
});
beforeEach(async () => {
  for (const path of OPENED_VIEW_PATHS) if (UIManager.getView(path)) UIManager.Close(path);
  await game.runSeconds(1);
});

const findNode = (root: Node, name: string): Node | undefined =>
  root.name === name ? root : root.children.flatMap((child) => findNode(child, name) ?? [])[0];

async function openTab(tab: Tab): Promise<void> {
  Notifier.call(CallID.M20_GetMenuView)!.showTab(tab);
  await game.runUntilIdle();
  await game.runSeconds(1);
}

/** Opens the shop, and scrolls to its lower end (0) or its upper end (1). */
async function openShopAndScroll(end: 0 | 1): Promise<Node> {
  await openTab(Tab.Shop);
  const { node } = Notifier.call(CallID.M20_GetShopView)!;
  node.getComponentInChildren(ScrollView)!.scrollToVerticalFraction(end, 0);
  await game.runFrame();
  return node;
}

async function openView(path: string): Promise<Node> {
  UIManager.Open(path);
  await game.runUntilIdle();
  await game.runSeconds(1.5);
  return UIManager.getView(path)!.node;
}

it.each<[what: string, target: () => Promise<Node>, cost: number[]]>([
  [
    'buying a pack of coins',
    async () =>
      (await openShopAndScroll(0))
        .getComponentsInChildren(M20_PartItem)
        .find(({ goodname }) => goodname.string === '一箱金币')!.contentClick.node,
    [0, 1500, 0],
  ],
  [
    'refreshing the offers for a coupon',
    async () => findNode(await openShopAndScroll(1), 'btnrefrsh')!,
    [0, 0, 1],
  ],
  [
    'rerolling the boosts of the Score Run',
    async () =>
      (await openView(`${BACKPACK_VIEW_FOLDER}M20_Challenge_Buff`))
        .getComponentsInChildren(Button)
        .find(({ clickEvents }) => clickEvents[0]?.handler === 'onBuyReset')!.node,
    [0, 10, 0],
  ],
  [
    'closing a pop-up whose close button covers the start button of a challenge',
    async () => {
      Manager.leveMgr.vo.curPassLv = 9;
      await openTab(Tab.Activity);
      return findNode(await openView(ENERGY_VIEW_PATH), 'btn_close')!;
    },
    [0, 0, 0],
  ],
])('%s happens only once, no matter how quickly the player taps', async (_what, findTarget, cost) => {
  const { x, y, width, height } = (await findTarget()).getWorldBounds();
  const before = SPENDABLE_ITEM_IDS.map(getItemCount);
  for (let tap = 0; tap < 4; tap++) {
    await game.tap({ x: x + width / 2, y: y + height / 2 });
    await game.runSeconds(0.2);
  }
  await game.runSeconds(1);
  expect(SPENDABLE_ITEM_IDS.map((item, i) => before[i] - getItemCount(item))).toEqual(cost);
});
