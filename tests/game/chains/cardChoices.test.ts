/*
 * Opens the card, chest and hero-choice views in real chapters of one shared headless game and
 * checks what taps on them do to the hero, the view and the saved state. Most tests go through
 * openCardView, which starts a chapter, disarms the hero and waits until the view can be used;
 * tests that depend on the first moments after opening do these steps themselves. The cleanup
 * after each test closes leftover views before it leaves the chapter, and resets the guide index.
 */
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
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { poolType } from '#game/module/ModeChains/game/enums';
import { pickRandomChapterCards } from '#game/module/ModeChains/pickRandomChapterCards';
import type { M33_FightBuffView } from '#game/module/ModeChains/view/M33_FightBuffView';
import type { M33_RoleSelect } from '#game/module/ModeChains/view/M33_RoleSelect';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { createGameForChapters, disarmHero, leaveChapter, startChapter } from './chapterFixtures';

const game = await createGameForChapters(ItemController, ADController);
const CARD_VIEW_PATH = 'ui/ModeChains/M33_FightBuffView';
const CHEST_VIEW_PATH = 'ui/ModeChains/M33_FightBuff2C1View';
/** ID of the skill that the daggers give the hero in chapters. */
const DAGGER_SKILL_ID = 10060;
const HERO_CHOICE_VIEW_PATH = 'ui/ModeChains/M33_RoleSelect';
const RESULT_VIEW_PATH = 'ui/ModeChains/M33_Pop_GameEnd';
const { userVo } = Manager.vo;

afterEach(async () => {
  // Views that are still loading are closed too, or they could open during the next test.
  for (const path of [CARD_VIEW_PATH, CHEST_VIEW_PATH, HERO_CHOICE_VIEW_PATH, RESULT_VIEW_PATH])
    if (UIManager.isOpenOrLoading(path)) UIManager.Close(path);
  await game.runSeconds(0.5);
  await leaveChapter(game);
  // Undoes the change made by the test of the hint for new players.
  userVo.guideIndex = 1;
});
afterAll(() => game.end());

/**
 * Stops at the first inactive node on each branch, so a node with the right name below a hidden
 * parent doesn't count as visible.
 */
const isNodeVisible = (root: Node, name: string): boolean =>
  root.activeInHierarchy && (root.name === name || root.children.some((child) => isNodeVisible(child, name)));

async function openCardView(
  path: string,
  param: object,
): Promise<{ world: ChapterWorld; view: FightBuffView }> {
  const world = await startChapter(game, { id: 1 });
  disarmHero(world);
  UIManager.Open(path, MVC.openArgs().setParam(param));
  // Long enough for the view to load and for the initial period to pass in which a tap on the
  // decline button is ignored.
  await game.runSeconds(2.5);
  return { world, view: UIManager.getView(path)! };
}

const tapCard = (card: BuffCardItem) => game.tap(card.node);

describe('the cards of a chapter', () => {
  it.each([
    { type: poolType.NormalBuff, title: '选择强化属性', declining: [false, false] },
    { type: poolType.HighBuff, title: '请选择武器', declining: [false, false] },
    { type: 30001, title: '选择恶魔祝福', declining: [true, false] },
    { type: 40024, title: '体面吧!屠龙勇士', declining: [false, true] },
  ])(
    'from pool $type have the title $title and the expected buttons to decline',
    async ({ type, title, declining: visibleButtons }) => {
      // Pools above 9999 are also passed as poolID: 30001 gives both type and poolID 30001. For
      // smaller types the condition is false, and spreading false adds nothing.
      const { view } = await openCardView(CARD_VIEW_PATH, { type, ...(type > 9999 && { poolID: type }) });
      expect(view.labelArr[0].string).toBe(title);
      // The two results stand in the same order as the declining column: first the button that
      // costs health, then the one that brings a curse.
      expect(['GiveUpBtn_1', 'GiveUpBtn_2'].map((name) => isNodeVisible(view.node, name))).toEqual(
        visibleButtons,
      );
    },
  );

  it("can be declined for half of the hero's health, or for one curse", async () => {
    const { world, view } = await openCardView(CARD_VIEW_PATH, { type: 30001, poolID: 30001 });
    const hero = world.mainRole!;
    const before = hero.curHp;
    await game.tap(findNode(view.node, 'GiveUpBtn_1'));
    await game.runSeconds(0.5);
    // An odd amount is rounded up in the hero's favour: 75 health would leave 38.
    expect([hero.curHp, UIManager.getView(CARD_VIEW_PATH)]).toEqual([Math.ceil(before / 2), null]);

    // Opened directly, because openCardView would start another chapter and replace the hero whose
    // buffs are counted.
    UIManager.Open(CARD_VIEW_PATH, MVC.openArgs().setParam({ type: 40024, poolID: 40024 }));
    await game.runSeconds(2.5);
    // Adds up the layers rather than counting buffs, so a curse counts as one more whether it is a
    // new buff or another layer of an existing one.
    const getTotalStacks = () => hero.buffMgr!.bufflist.reduce((sum, { buffLayer }) => sum + buffLayer, 0);
    const stacksBefore = getTotalStacks();
    await game.tap(findNode(UIManager.getView(CARD_VIEW_PATH)!.node, 'GiveUpBtn_2'));
    await game.runSeconds(4);
    expect(getTotalStacks()).toBe(stacksBefore + 1);
  });

  it("can't be declined after the player has taken one", async () => {
    const { view } = await openCardView(CARD_VIEW_PATH, { type: 30001, poolID: 30001 });
    await tapCard(view.itemList[0]);
    expect([view.selectIDList.length, isNodeVisible(view.node, 'GiveUpBtn_1')]).toEqual([1, false]);
  });

  it.each([0.05, 0.15, 0.25, 0.35])(
    "don't block a finger that starts to steer %f s after a card was taken",
    async (seconds) => {
      const { world, view } = await openCardView(CARD_VIEW_PATH, { type: poolType.NormalBuff });
      await tapCard(view.itemList[0]);
      await game.runSeconds(seconds);
      const { x } = world.mainRole!.node;
      // The finger goes down shortly after the card was taken but only moves a second later. If
      // the view still caught the touch at its start, the move wouldn't steer the hero.
      game.startTouch(375, 300);
      await game.runSeconds(1);
      game.moveTouch(475, 300);
      // Gives the game a frame to handle the move before the finger is lifted.
      await game.runFrame();
      game.endTouch();
      expect(world.mainRole!.node.x).toBeGreaterThan(x + 50);
    },
  );

  it('for a weapon only appear when the weapon has reached the level that unlocks them', async () => {
    const world = await startChapter(game, { id: 1 });
    world.mainRole!.addSkill(DAGGER_SKILL_ID);
    const levels = Cfg.EquipLv.filter({ equipId: 1000 }).slice(0, 5);
    // All five cards have the same weight, and as many are requested as the pool contains. A card
    // missing from the result is therefore locked and not just unlucky.
    const pool: WeightedIds = [levels.map(({ unlockBuff }) => unlockBuff!), levels.map(() => 1)];
    const drawCardIds = () =>
      pickRandomChapterCards(world, poolType.NormalBuff, { showNum: 5 }, pool).map(({ id }) => id);
    expect(drawCardIds()).toEqual([levels[0].unlockBuff]);
    const { userEquipPack } = ModeBackpackHeroModel.instance;
    // Raises the weapon by two levels, so the cards of the first three levels are available
    // instead of only the first.
    userEquipPack.upgrade(1000, 2);
    // The draw is random, so the IDs are sorted before the comparison, which relies on the table
    // listing them in ascending order.
    expect(drawCardIds().sort()).toEqual(levels.slice(0, 3).map(({ unlockBuff }) => unlockBuff));
  });

  it("aren't declined by a tap that was meant for steering, because this would cost health", async () => {
    const world = await startChapter(game, { id: 1 });
    disarmHero(world);
    const hero = world.mainRole!;
    const { curHp } = hero;
    UIManager.Open(CARD_VIEW_PATH, MVC.openArgs().setParam({ type: 30001, poolID: 30001 }));
    // Waits frame by frame, so that the 0.4 s below count from the moment the view exists, however
    // long it took to load.
    while (!UIManager.getView(CARD_VIEW_PATH)) await game.runFrame();
    await game.runSeconds(0.4);
    const view = UIManager.getView<M33_FightBuffView>(CARD_VIEW_PATH)!;
    const button = view.btnList.getChildByName('GiveUpBtn_1')!;
    await game.tap(button);
    await game.runSeconds(1);
    expect([hero.curHp, UIManager.getView(CARD_VIEW_PATH)]).toEqual([curHp, view]);
    // The same button works a little later, which proves that the first tap was ignored and didn't
    // just miss it.
    await game.tap(button);
    expect(hero.curHp).toBeLessThan(curHp);
  });

  it('can be rerolled by sharing the game instead of watching an ad, but only while the player has shares left today', async () => {
    vi.spyOn(quorinSdk, 'canShare', 'get').mockReturnValue(true);
    const showAd = vi.spyOn(quorinSdk, 'showVideoAD');
    // Reports success immediately, as if the player had shared the game.
    const share = vi.spyOn(quorinSdk, 'share').mockImplementation((_type, _info, done) => done?.());
    // Leaves a single share for today, so the first reroll uses it and the second has to fall back
    // on an ad.
    userVo.dailyData.videoToShare = { 2682: 1 };
    const { world, view } = await openCardView(CARD_VIEW_PATH, { type: poolType.NormalBuff });
    // Without free rerolls, each of the two remaining ones needs a share or an ad. The view was
    // opened with the previous counts, so resetBtn has to follow.
    Object.assign(world.rVo.poolADMap[poolType.NormalBuff], { freeResetNum: 0, resetNum: 2 });
    view.resetBtn();
    for (let draw = 0; draw < 2; draw++) {
      await game.tap(view.nodeArr[0]);
      await game.runSeconds(1.5);
    }
    expect([share.mock.calls.length, showAd.mock.calls.length]).toEqual([1, 1]);
  });

  it('include a hint for new players, which points to the best card and ends when the player takes it', async () => {
    const onNodeFocused = vi.fn();
    // Registered before the view opens, since the hint is sent while it opens and would be missed
    // afterwards.
    Notifier.addListener(ListenID.Common_Guide_Forcus, onNodeFocused);
    userVo.guideIndex = 2;
    const { view } = await openCardView(CARD_VIEW_PATH, { type: poolType.NormalBuff });
    const best = Math.max(...view.itemList.map(({ rarity }) => rarity));
    // Finds the card through the node in the first focus event. Only its rarity is compared,
    // because several cards can share the highest one.
    const card = view.itemList.find(({ node }) => node === onNodeFocused.mock.calls[0][0].targetNode)!;
    expect(card.rarity).toBe(best);
    await tapCard(card);
    expect(userVo.guideIndex).toBe(11);
    Notifier.removeListener(ListenID.Common_Guide_Forcus, onNodeFocused);
  });
});

it('a gold-mine box shows its cards after opening, and a small box can be declined to get a larger one', async () => {
  const { world, view } = await openCardView(CHEST_VIEW_PATH, {
    type: 9002,
    poolID: 40021,
    goldMineBoxIndex: 0,
  });
  expect([view.itemList.length > 1, isNodeVisible(view.node, 'nodeArr1')]).toEqual([true, true]);
  // The cast gives access to a method that the view's type doesn't expose. The spy still calls the
  // real method, so the box index can change as checked below.
  const resetBox = vi.spyOn(world.uiView as unknown as { resetGoldMineBox(): void }, 'resetGoldMineBox');
  await game.tap(view.nodeArr[1]);
  await game.runSeconds(0.5);
  expect([resetBox.mock.calls.length, UIManager.getView(CHEST_VIEW_PATH)]).toEqual([1, null]);
  expect(world.rVo.goldMineBoxIndex).toBeGreaterThan(1);
});

describe('the choice of a hero in the prequel', () => {
  it("isn't offered if the player loses or leaves before it is loaded", async () => {
    // Keeps the view in its loading state, so that both ways of ending the chapter happen before
    // it can open.
    const loads = game.loadInterceptor.hold(/M33_RoleSelect/);
    for (const end of [ListenID.Fight_End, ListenID.Fight_BackToMain] as const) {
      await startChapter(game, { id: 10001 });
      await game.runSeconds(1);
      const isHeroChoiceOpening = () => UIManager.isOpenOrLoading(HERO_CHOICE_VIEW_PATH);
      expect(isHeroChoiceOpening()).toBe(true);
      Notifier.send(end);
      // No frame runs after the event, so the pending view has to be cancelled at once.
      expect(isHeroChoiceOpening()).toBe(false);
      await leaveChapter(game);
    }
    // Lets the held loads finish late, after both chapters are over. Even then the view must not
    // appear.
    loads.release();
    await game.runSeconds(2);
    expect(UIManager.getView(HERO_CHOICE_VIEW_PATH)).toBe(null);
  });

  it('closes immediately if there is no fight', async () => {
    UIManager.Open(HERO_CHOICE_VIEW_PATH);
    await game.runSeconds(1);
    expect(UIManager.isOpenOrLoading(HERO_CHOICE_VIEW_PATH)).toBe(false);
  });

  it('gives the player the chosen hero, but not a hero of a later chapter', async () => {
    const world = await startChapter(game, { id: 10001 });
    await game.runSeconds(2);
    const view = UIManager.getView<M33_RoleSelect>(HERO_CHOICE_VIEW_PATH)!;
    const [archer, gunner] = view.skillRoot.children;
    await game.tap(gunner);
    await game.runSeconds(0.5);
    // The locked hero must leave the choice open and show a lock, while the first hero stays
    // available.
    expect([
      UIManager.getView(HERO_CHOICE_VIEW_PATH),
      isNodeVisible(gunner, 'lock'),
      isNodeVisible(archer, 'lock'),
    ]).toEqual([view, true, false]);
    await game.tap(archer);
    await game.runSeconds(1);
    expect([UIManager.getView(HERO_CHOICE_VIEW_PATH), world.mainRole!.myData?.id]).toEqual([null, 30307]);
  });
});

/**
 * Unlike isNodeVisible, also finds inactive nodes. If several nodes have the name, the first in
 * depth-first order wins; if none has it, the result is undefined despite the return type.
 */
function findNode(root: Node, name: string): Node {
  const search = (node: Node): Node | undefined =>
    node.name === name ? node : node.children.map(search).find(Boolean);
  return search(root)!;
}
