import { afterAll, afterEach, describe, expect, it, vi } from 'vitest';
import type { Node } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columnTypes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { ADController } from '#game/module/ad/ADController';
import type { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import type { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import { ItemController } from '#game/module/item/ItemController';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { drawChapterCards } from '#game/module/ModeChains/drawChapterCards';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';
import { poolType } from '#game/module/ModeChains/game/enums';
import type { M33_RoleSelect } from '#game/module/ModeChains/view/M33_RoleSelect';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { disarm, leaveChapter, newPlayerStage, openChapter } from './chapterStage';

const stage = await newPlayerStage(ItemController, ADController);
const CARD_VIEW = 'ui/ModeChains/M33_FightBuffView';
const CHEST_VIEW = 'ui/ModeChains/M33_FightBuff2C1View';
/** ID of the skill that the daggers give the hero in chapters. */
const DAGGER_SKILL = 10060;
const START = 'ui/ModeChains/M33_RoleSelect';
const END = 'ui/ModeChains/M33_Pop_GameEnd';
const { userVo } = Manager.vo;

afterEach(async () => {
  for (const path of [CARD_VIEW, CHEST_VIEW, START, END])
    if (UIManager.isOpenOrLoading(path)) UIManager.Close(path);
  await stage.seconds(0.5);
  await leaveChapter(stage);
  userVo.guideIndex = 1;
  vi.restoreAllMocks();
});
afterAll(() => stage.end());

const isNodeVisible = (root: Node, name: string): boolean =>
  root.activeInHierarchy && (root.name === name || root.children.some((child) => isNodeVisible(child, name)));

async function open(path: string, param: object): Promise<{ world: ChainsWorld; view: FightBuffView }> {
  const world = await openChapter(stage, { id: 1 });
  disarm(world);
  UIManager.Open(path, MVC.openArgs().setParam(param));
  await stage.seconds(2.5);
  return { world, view: UIManager.getView(path)! };
}

const tapCard = (card: BuffCardItem) => stage.tap(card.node);

describe('the cards of a chapter', () => {
  it.each([
    { type: poolType.NormalBuff, title: '选择强化属性', declining: [false, false] },
    { type: poolType.HighBuff, title: '请选择武器', declining: [false, false] },
    { type: 30001, title: '选择恶魔祝福', declining: [true, false] },
    { type: 40024, title: '体面吧!屠龙勇士', declining: [false, true] },
  ])(
    'from pool $type have the title $title and the expected buttons to decline',
    async ({ type, title, declining }) => {
      const { view } = await open(CARD_VIEW, { type, ...(type > 9999 && { poolID: type }) });
      expect(view.labelArr[0].string).toBe(title);
      expect(['GiveUpBtn_1', 'GiveUpBtn_2'].map((name) => isNodeVisible(view.node, name))).toEqual(declining);
    },
  );

  it("can be declined for half of the hero's health, or for one curse", async () => {
    const { world, view } = await open(CARD_VIEW, { type: 30001, poolID: 30001 });
    const hero = world.mainRole!;
    const before = hero.curHp;
    await stage.tap(find(view.node, 'GiveUpBtn_1'));
    await stage.seconds(0.5);
    expect([hero.curHp, UIManager.getView(CARD_VIEW)]).toEqual([Math.ceil(before / 2), null]);

    UIManager.Open(CARD_VIEW, MVC.openArgs().setParam({ type: 40024, poolID: 40024 }));
    await stage.seconds(2.5);
    const layers = () => hero.buffMgr!.bufflist.reduce((sum, { buffLayer }) => sum + buffLayer, 0);
    const held = layers();
    await stage.tap(find(UIManager.getView(CARD_VIEW)!.node, 'GiveUpBtn_2'));
    await stage.seconds(4);
    expect(layers()).toBe(held + 1);
  });

  it("can't be declined after the player has taken one", async () => {
    const { view } = await open(CARD_VIEW, { type: 30001, poolID: 30001 });
    await tapCard(view.itemList[0]);
    expect([view.selectIDList.length, isNodeVisible(view.node, 'GiveUpBtn_1')]).toEqual([1, false]);
  });

  it.each([0.05, 0.15, 0.25, 0.35])(
    "don't block a finger that starts to steer %f s after a card was taken",
    async (seconds) => {
      const { world, view } = await open(CARD_VIEW, { type: poolType.NormalBuff });
      await tapCard(view.itemList[0]);
      await stage.seconds(seconds);
      const { x } = world.mainRole!.node;
      stage.touchStart(375, 300);
      await stage.seconds(1);
      stage.touchMove(475, 300);
      await stage.frame();
      stage.touchEnd();
      expect(world.mainRole!.node.x).toBeGreaterThan(x + 50);
    },
  );

  it('for a weapon only appear when the weapon has reached the level that unlocks them', async () => {
    const world = await openChapter(stage, { id: 1 });
    world.mainRole!.addSkill(DAGGER_SKILL);
    const levels = Cfg.EquipLv.filter({ equipId: 1000 }).slice(0, 5);
    const pool: WeightedIds = [levels.map(({ unlockBuff }) => unlockBuff!), levels.map(() => 1)];
    const dealt = () =>
      drawChapterCards(world, poolType.NormalBuff, { showNum: 5 }, pool).map(({ id }) => id);
    expect(dealt()).toEqual([levels[0].unlockBuff]);
    const { userEquipPack } = ModeBackpackHeroModel.instance;
    userEquipPack.upgrade(1000, 2);
    expect(dealt().sort()).toEqual(levels.slice(0, 3).map(({ unlockBuff }) => unlockBuff));
  });

  it('can be rerolled by sharing the game instead of watching an ad, but only while the player has shares left today', async () => {
    vi.spyOn(quorinSdk, 'canShare', 'get').mockReturnValue(true);
    const video = vi.spyOn(quorinSdk, 'showVideoAD');
    const share = vi.spyOn(quorinSdk, 'share').mockImplementation((_type, _info, done) => done?.());
    userVo.dailyData.videoToShare = { 2682: 1 };
    const { world, view } = await open(CARD_VIEW, { type: poolType.NormalBuff });
    Object.assign(world.rVo.poolADMap[poolType.NormalBuff], { freeResetNum: 0, resetNum: 2 });
    view.resetBtn();
    for (let draw = 0; draw < 2; draw++) {
      await stage.tap(view.nodeArr[0]);
      await stage.seconds(1.5);
    }
    expect([share.mock.calls.length, video.mock.calls.length]).toEqual([1, 1]);
  });

  it('include a hint for new players, which points to the best card and ends when the player takes it', async () => {
    const focused = vi.fn();
    Notifier.addListener(ListenID.Common_Guide_Forcus, focused);
    userVo.guideIndex = 2;
    const { view } = await open(CARD_VIEW, { type: poolType.NormalBuff });
    const best = Math.max(...view.itemList.map(({ rarity }) => rarity));
    const card = view.itemList.find(({ node }) => node === focused.mock.calls[0][0].targetNode)!;
    expect(card.rarity).toBe(best);
    await tapCard(card);
    expect(userVo.guideIndex).toBe(11);
    Notifier.removeListener(ListenID.Common_Guide_Forcus, focused);
  });
});

it('a gold-mine box shows its cards after opening, and the cards of a small box can be declined', async () => {
  const { world, view } = await open(CHEST_VIEW, { type: 9002, poolID: 40021, goldMineBoxIndex: 0 });
  expect([view.itemList.length > 1, isNodeVisible(view.node, 'nodeArr1')]).toEqual([true, true]);
  const redraw = vi.spyOn(world.uiView as unknown as { resetGoldMineBox(): void }, 'resetGoldMineBox');
  await stage.tap(view.nodeArr[1]);
  await stage.seconds(0.5);
  expect([redraw.mock.calls.length, UIManager.getView(CHEST_VIEW)]).toEqual([1, null]);
});

describe('the choice of a hero in the prequel', () => {
  it("isn't offered if the player loses or leaves before it is loaded", async () => {
    const loads = stage.loads.hold(/M33_RoleSelect/);
    for (const end of [ListenID.Fight_End, ListenID.Fight_BackToMain] as const) {
      await openChapter(stage, { id: 10001 });
      await stage.seconds(1);
      const isComing = () => UIManager.isOpenOrLoading(START);
      expect(isComing()).toBe(true);
      Notifier.send(end);
      expect(isComing()).toBe(false);
      await leaveChapter(stage);
    }
    loads.release();
    await stage.seconds(2);
    expect(UIManager.getView(START)).toBe(null);
  });

  it('closes immediately if there is no fight', async () => {
    UIManager.Open(START);
    await stage.seconds(1);
    expect(UIManager.isOpenOrLoading(START)).toBe(false);
  });

  it('gives the player the chosen hero, but not a hero of a later chapter', async () => {
    const world = await openChapter(stage, { id: 10001 });
    await stage.seconds(2);
    const view = UIManager.getView<M33_RoleSelect>(START)!;
    const [archer, gunner] = view.skillRoot.children;
    await stage.tap(gunner);
    await stage.seconds(0.5);
    expect([UIManager.getView(START), isNodeVisible(gunner, 'lock'), isNodeVisible(archer, 'lock')]).toEqual([
      view,
      true,
      false,
    ]);
    await stage.tap(archer);
    await stage.seconds(1);
    expect([UIManager.getView(START), world.mainRole!.myData?.id]).toEqual([null, 30307]);
  });
});

function find(root: Node, name: string): Node {
  const search = (node: Node): Node | undefined =>
    node.name === name ? node : node.children.map(search).find(Boolean);
  return search(root)!;
}
