/*
 * Checks the lobby's pages and pop-ups from the player's side. All tests share one game, and each
 * starts by opening the lobby as a new player. A test sets up progress directly, shows a tab or a
 * pop-up, calls the view's own handlers in place of taps, and then reads labels, nodes and stored
 * progress. Views need game time to open and to follow a change, so the steps between an action
 * and its check advance the game explicitly. Some tests also put shared state back by hand, such
 * as the passed chapters or the step of the guide.
 */
import { afterAll, beforeEach, describe, expect, it } from 'vitest';
import { Button, Label, ScrollView } from '#engine';
import { CallID } from '#game/CallID';
import { VideoButton } from '#game/component/UI/rewardButtons';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleType, UnlockMethod } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { GuidesModel } from '#game/module/guides/GuidesModel';
import { EnergyOffer } from '#game/module/lobby/energy/buyEnergy';
import type { M20_Pop_GetEnergy } from '#game/module/lobby/energy/M20_Pop_GetEnergy';
import type { M20_Pop_EquipInfo } from '#game/module/lobby/equipment/M20_Pop_EquipInfo';
import { M20EquipitemList } from '#game/module/lobby/equipment/M20EquipitemList';
import type { M20_Pop_RoleHelp } from '#game/module/lobby/heroes/M20_Pop_RoleHelp';
import type { M20_Pop_RoleInfo } from '#game/module/lobby/heroes/M20_Pop_RoleInfo';
import { roleItem } from '#game/module/lobby/heroes/roleItem';
import type { M20_PrePare_Fight } from '#game/module/lobby/M20_PrePare_Fight';
import type { M20_Pop_Insufficient_Props_Tips } from '#game/module/lobby/notices/M20_Pop_Insufficient_Props_Tips';
import { PassType } from '#game/module/lobby/PassType';
import type { M20_Challenge_Buff } from '#game/module/lobby/runs/M20_Challenge_Buff';
import type { M20_ChallengeCoinView } from '#game/module/lobby/runs/M20_ChallengeCoinView';
import { M20_PartItem } from '#game/module/lobby/shop/M20_PartItem';
import type { M20_Pop_SignIn } from '#game/module/lobby/signIn/M20_Pop_SignIn';
import { claimDailySignInReward } from '#game/module/lobby/signIn/signInRewards';
import { Tab } from '#game/module/lobby/tabs';
import { NotifyID } from '#game/NotifyID';
import { GuideStep } from '#game/vo/GuideStep';
import { createGameWithLobby, getItemCount, openLobbyAsNewPlayer, progress } from './createGameWithLobby';

/**
 * Awaited at the top level, so that the game exists before a hook or a test runs.
 */
const game = await createGameWithLobby();
const VIEW_FOLDER = 'ui/ModeBackpackHero/';
const NOT_ENOUGH_GOODS_VIEW_PATH = `${VIEW_FOLDER}M20_Pop_Insufficient_Props_Tips`;

const getLobbyMenu = () => Notifier.call(CallID.M20_GetMenuView)!;
const showTab = async (tab: Tab) => {
  getLobbyMenu().showTab(tab);
  // Gives the page time to appear, because the tests look for cards on active nodes only.
  await game.runSeconds(1);
};

/** Opens a pop-up by calling `open`, and returns the pop-up. If it is already open, it is closed first. */
async function openPopup<T extends MVC.BaseView>(path: string, open: () => void): Promise<T> {
  // An open pop-up would still have the arguments of its previous opening. Closing it first makes
  // `open` produce a view for the new ones.
  if (UIManager.getView(path)) {
    UIManager.Close(path);
    await game.runSeconds(0.5);
  }
  open();
  // The view is looked up only after the opening has had time to finish. The assertion on the
  // result is for the type checker alone, so a pop-up that didn't open first shows up where the
  // caller uses it.
  await game.runUntilIdle();
  await game.runSeconds(0.5);
  return UIManager.getView<T>(path)!;
}

/** Simulates that a new day begins while the game is open. */
function beginNextDay(): void {
  // 24 × 60 × 60 × 1000 ms is a whole day, so the date changes at whatever time of day the test
  // runs.
  game.currentTimeMs += 86_400_000;
  Notifier.send(NotifyID.Time_NewDay);
  // Set between the two notifications, so that the flag is already true when M20_CheckPackData is
  // sent.
  Manager.vo.userVo.dailyData.isnewday = true;
  Notifier.send(ListenID.M20_CheckPackData);
}

/**
 * Lets a guide test decide by itself which pieces have fragments for an upgrade, whatever the new
 * player starts with.
 */
function removeAllFragments(): void {
  for (const id of progress.fragmentsPack.keys) progress.fragmentsPack.del(id);
}

// Runs before the hooks inside the groups below, which need the lobby's menu in order to switch
// tabs.
beforeEach(() => openLobbyAsNewPlayer(game));
afterAll(() => game.end());

describe('the equipment page', () => {
  const page = () => Notifier.call(CallID.M20_SelectEquip)!;
  // Searches again on every call and skips hidden cards, so a test reads the card that is
  // displayed at that moment. While the page is hidden, nothing is found.
  const card = (piece: number) =>
    page()
      .node.getComponentsInChildren(M20EquipitemList)
      .find(({ node, equipcfg }) => node.activeInHierarchy && equipcfg?.id === piece)!;
  const getEquippedIds = () => progress.userEquipPack.equipmentInUse.map(({ id }) => id);

  beforeEach(() => showTab(Tab.Equip));

  it('lets a piece replace another one, even if more equipment is unlocked meanwhile', async () => {
    progress.userEquipPack.addEquipment(1009);
    await game.runFrames(2);
    const [first, second] = getEquippedIds();
    // All eight slots are taken, so this doesn't equip 1009 yet. The page waits for a click on the
    // piece that has to give way.
    page().onSelectItem(card(1009));
    for (const piece of [1010, 1011]) progress.userEquipPack.addEquipment(piece);
    await game.runFrames(2);
    // 1010 isn't equipped, so it can't be the piece to replace, and the first slot stays as it
    // was.
    card(1010).onClick();
    expect(getEquippedIds()[0]).toBe(first);
    // This click completes the exchange: 1009 takes over index 1 of the second piece, and the
    // count stays at eight.
    card(second).onClick();
    expect([getEquippedIds()[1], getEquippedIds().length, card(1009).isEquip]).toEqual([1009, 8, true]);
    // The exchange is over by now, so a click on an equipped piece leaves it in its slot and
    // displays its `dropNode` instead.
    card(first).onClick();
    expect([getEquippedIds()[0], card(first).dropNode.active]).toEqual([first, true]);
  });

  it('equips a piece immediately if there is a free slot', async () => {
    progress.userEquipPack.addEquipment(1010);
    const [first] = getEquippedIds();
    // Takes the piece out of its slot, which leaves seven of eight in use.
    card(first).delete();
    await game.runFrames(2);
    expect(page().fittedCount.string).toBe('7/8');
    // The same call as in the test above, but with a free slot no second click is needed. The new
    // piece is added at the end of the list.
    page().onSelectItem(card(1010));
    expect([getEquippedIds().at(-1), page().fittedCount.string]).toEqual([1010, '8/8']);
  });

  it('is updated when it is shown again, but not while it is hidden', async () => {
    const fragments = () => card(1001).equipFrame.string;
    const before = fragments();
    // The label itself is kept, because `card` finds only active nodes and couldn't reach it while
    // another tab is displayed.
    const label = card(1001).equipFrame;
    await showTab(Tab.Fight);
    progress.fragmentsPack.addGoods(1001, 3);
    await game.runFrames(3);
    expect(label.string).toBe(before);
    await showTab(Tab.Equip);
    // The card shows the fragments the player has and those the upgrade needs, so the three added
    // above give 3 of 6.
    expect(fragments()).toBe('3/6');
  });
});

describe('a piece of equipment', () => {
  // Reads the goods named in the arguments of the view queued last. An empty queue gives
  // undefined, which means that nothing was reported as missing.
  const getMissingGoods = () => UIManager.queue.at(-1)?.args?.param;
  const open = (equipid: number) =>
    openPopup<M20_Pop_EquipInfo>(`${VIEW_FOLDER}M20_Pop_EquipInfo`, () =>
      Notifier.send(ListenID.M20_ShowEquipInfo, MVC.openArgs().setParam({ equipid })),
    );

  it('shows how many fragments are still missing', async () => {
    // Takes a visible piece that is unlocked by fragments from the configuration, so the test
    // isn't tied to a certain id or amount. If the piece takes 20 fragments, the pack gets 17 and
    // the label must ask for 3.
    const { id, Count } = Cfg.RoleUnlock.find({
      type: RoleType.Equipment,
      isShow: 1,
      unlock: UnlockMethod.Fragments,
    })!;
    progress.fragmentsPack.setVal(id, Count - 3);
    const { lockTips } = await open(id);
    expect(lockTips.string).toBe('3个碎片解锁');
  });

  it("that can't be upgraded yet leads to the sources that the main chapters have unlocked", async () => {
    // Returns the names of the sources that are visible for one kind of goods. Each call closes
    // and reopens the pop-up, so the list follows the progress set just before it.
    const openSourceList = async (currencyType: number) => {
      const args = MVC.openArgs().setParam({ currencyType });
      const { ways } = await openPopup<M20_Pop_Insufficient_Props_Tips>(NOT_ENOUGH_GOODS_VIEW_PATH, () =>
        UIManager.Open(NOT_ENOUGH_GOODS_VIEW_PATH, args),
      );
      return ways.children.filter(({ active }) => active).map(({ name }) => name);
    };
    expect(await openSourceList(Item.Coin)).toEqual(['shop']);
    // With no chapter passed, only the shop was listed. Six passed main chapters add the sweep,
    // and a challenge that depends on whether coins or fragments are missing.
    Manager.leveMgr.vo.curPassLv = 6;
    expect(await openSourceList(Item.Coin)).toEqual(['shop', 'sweep', 'coin_challenge']);
    expect(await openSourceList(1004)).toEqual(['shop', 'sweep', 'challenge']);
    // Fragments of heroes aren't available on any of these pages.
    expect(await openSourceList(3000)).toEqual([]);
    // While the points challenge is locked, its button leads to the challenge with the dragons.
    const getButtonText = (sourceName: string) =>
      UIManager.getView(NOT_ENOUGH_GOODS_VIEW_PATH)!
        .ways.getChildByName(sourceName)!
        .getComByChild(Label, 'label')!.string;
    expect(getButtonText('challenge')).toBe('神龙之战');
    // This is the progress of the backpack battle, which is counted apart from the main chapters
    // in `leveMgr`. The pop-up is then opened again to get the new text.
    progress.rVo.curPassLv = 4;
    await openSourceList(1004);
    expect(getButtonText('challenge')).toBe('积分挑战');
    progress.rVo.curPassLv = 0;
    // The sweep leads to the fight page with the preparation for chapter 6, the last main chapter
    // that was passed.
    UIManager.getView(NOT_ENOUGH_GOODS_VIEW_PATH)!.onBtn(null, 'sweep');
    await game.runSeconds(1);
    const { curSelectPass } = UIManager.getView<M20_PrePare_Fight>(`${VIEW_FOLDER}M20_PrePare_Fight`)!;
    expect([getLobbyMenu().curmenu, curSelectPass.lvid]).toEqual(['Fight', 6]);
    // Puts the main chapters back, so that nothing after this test builds on six passed ones.
    Manager.leveMgr.vo.curPassLv = 0;
  });

  it('is only upgraded for all of the required fragments and the full price', async () => {
    const { upgradeNeedle, upgradeCost } = Cfg.EquipLv.find({ equipId: 1004, lv: 1 })!;
    progress.fragmentsPack.setVal(1004, upgradeNeedle);
    // The second entry of `upgradeCost` is the amount of coins. One coin less, with all the
    // fragments there, makes the price the only obstacle.
    Manager.vo.knapsackVo.setVal(Item.Coin, upgradeCost[1] - 1);
    const card = await open(1004);
    card.upgrade();
    const getUpgradeState = () => [
      progress.getEquipLv(1004),
      progress.fragmentsPack.has(1004),
      getItemCount(Item.Coin),
    ];
    expect([...getUpgradeState(), getMissingGoods()]).toEqual([
      1,
      upgradeNeedle,
      upgradeCost[1] - 1,
      { currencyType: Item.Coin },
    ]);
    // Removes the report about the coins, so that an empty queue below proves that the next taps
    // added none.
    UIManager.cleanQueue();
    // Without an amount, one unit is added, which is exactly the missing coin.
    Manager.vo.knapsackVo.addGoods(Item.Coin);
    // The first tap spends everything. The second one follows at once and must be ignored: no
    // further level, and no report of missing goods either.
    for (let tap = 0; tap < 2; tap++) card.upgrade();
    expect([...getUpgradeState(), getMissingGoods()]).toEqual([2, 0, 0, undefined]);
    // After this pause a tap counts again. Fragments and coins are both at 0 now, and the
    // fragments are the ones reported.
    await game.runSeconds(1.1);
    card.upgrade();
    expect(getMissingGoods()).toEqual({ currencyType: 1004 });
    // The queued pop-up has to open before it can be closed; otherwise it would still be waiting
    // in the queue when the test ends.
    await game.runUntilIdle();
    UIManager.Close(NOT_ENOUGH_GOODS_VIEW_PATH);
  });

  it("can't be upgraded beyond its highest level, and says so", async () => {
    // `upgrade` takes a number of levels to add, so the difference to 10 lands exactly on the
    // highest one. From level 1 that is 9.
    progress.userEquipPack.upgrade(1004, 10 - progress.getEquipLv(1004));
    // More than enough fragments, so that a lack of them can't be what stops the upgrade.
    progress.fragmentsPack.setVal(1004, 999);
    const card = await open(1004);
    card.upgrade();
    expect([progress.getEquipLv(1004), progress.fragmentsPack.has(1004)]).toEqual([10, 999]);
    expect([card.upgradeText.string, card.price.active]).toEqual(['已满级', false]);
  });
});

it("the buttons beside the player's currencies lead to the offers for these currencies", async () => {
  const getVisibleOffers = async (buttonKey: string) => {
    // The button is expected to scroll the shop's list to the matching offers, and the second that
    // follows lets the scrolling finish.
    getLobbyMenu().onBtn(null, buttonKey);
    await game.runSeconds(1);
    const list = Notifier.call(CallID.M20_GetShopView)!.node.getComponentInChildren(ScrollView)!;
    const bounds = list.node.getWorldBounds();
    // An offer counts as visible if its centre lies within the list. One that is cut off at the
    // edge by less than half still counts.
    return list
      .content!.getComponentsInChildren(M20_PartItem)
      .filter(({ node }) => node.activeInHierarchy && bounds.contains(node.getWorldBounds().center))
      .map(({ goodname }) => goodname.string);
  };
  await showTab(Tab.Shop);
  expect(await getVisibleOffers('getCoin')).toContain('一堆金币');
  expect(await getVisibleOffers('getDiamond')).toContain('钻石');
});

it('a score challenge has new buffs if a new day begins while its buffs are displayed', async () => {
  const path = `${VIEW_FOLDER}M20_Challenge_Buff`;
  await openPopup(path, () => UIManager.Open(path));
  // Reads the list from progress on every call, so that a replaced array is noticed.
  const getBuffs = () => progress.rVo.activityList[PassType.Challenge].cgBuffList;
  const previousBuffs = getBuffs();
  beginNextDay();
  expect(getBuffs()).toHaveLength(2);
  // Compares the arrays by identity, so buffs that happen to equal the previous ones still count
  // as new.
  expect(getBuffs()).not.toBe(previousBuffs);
  UIManager.Close(path);
});

it("the player can't pay for new buffs of a score challenge while keeping all of them", async () => {
  const path = `${VIEW_FOLDER}M20_Challenge_Buff`;
  const view = await openPopup<M20_Challenge_Buff>(path, () => UIManager.Open(path));
  const buttons = [Button, VideoButton].flatMap((type) =>
    view.node.getComponentsInChildren<Button | VideoButton>(type),
  );
  // The buttons are collected once, but their visibility is checked on each call, so the result
  // follows the locks.
  const getVisibleRerolls = () =>
    buttons
      .filter(({ node }) => node.activeInHierarchy)
      .flatMap(({ clickEvents }) => clickEvents.map(({ handler }) => handler))
      .filter((handler) => ['onBuyReset', 'onAdReset'].includes(handler));
  // Each click toggles the lock of one slot. Locking slot 0 leaves both rerolls, locking slot 1 as
  // well hides them, unlocking slot 0 brings them back, and unlocking slot 1 changes nothing. That
  // gives 2, 0, 2, 2.
  const rerollCounts = ['0', '1', '0', '1'].map((slot) => {
    view.onClickLock(null, slot);
    return getVisibleRerolls().length;
  });
  // Closed before the check, so that a failed expectation doesn't leave the pop-up open for the
  // next test.
  UIManager.Close(path);
  expect(rerollCounts).toEqual([2, 0, 2, 2]);
});

it('the player gets a coupon for an ad if the coins of the best run are gone because a new day has begun', async () => {
  const path = `${VIEW_FOLDER}M20_ChallengeCoinView`;
  const view = await openPopup<M20_ChallengeCoinView>(path, () => UIManager.Open(path));
  // Stored while the view is already open, so the new day takes the run away under a view that is
  // still displayed.
  progress.rVo.activityList[PassType.ChallengeCoin].data = [5, 70];
  const coupons = getItemCount(Item.adcoupons_out);
  beginNextDay();
  view.onSweepByVideo();
  expect(getItemCount(Item.adcoupons_out)).toBe(coupons + 1);
  UIManager.Close(path);
});

it('the sign-in and the offers of energy are available again if a new day begins while they are displayed', async () => {
  const open = <T extends MVC.BaseView>(name: string) =>
    openPopup<T>(VIEW_FOLDER + name, () => UIManager.Open(VIEW_FOLDER + name));
  // The offer is used up and the first day claimed before the pop-ups open, so both start in the
  // state in which nothing is left to take.
  progress.dailyAdpack.setVal(EnergyOffer.ForDiamonds, 0);
  claimDailySignInReward(1, false);
  const { coincount } = await open<M20_Pop_GetEnergy>('M20_Pop_GetEnergy');
  const { root } = await open<M20_Pop_SignIn>('M20_Pop_SignIn');
  // The label and this node are kept from before the new day. Their change below shows that the
  // open pop-ups update themselves, without being opened again.
  const secondDay = root.getChildByPath('2/itemSign/claimable')!;
  expect([coincount.string, secondDay.active]).toEqual(['今日剩余0次', false]);
  beginNextDay();
  expect([coincount.string, secondDay.active]).toEqual(['今日剩余3次', true]);
});

it('an offer has no empty discount badge, whatever discount the server sets', async () => {
  await showTab(Tab.Shop);
  const [offer] = Notifier.call(CallID.M20_GetShopView)!.node.getComponentsInChildren(M20_PartItem);
  // A discount of 1 is no reduction, and 0.95 gets no badge either; only 0.7 does, with the text
  // 7折. A hidden badge gives false, whatever its label contains.
  const badgeTexts = [1, 0.95, 0.7].map((discount) => {
    offer.setdata(Cfg.BagShopItem.get(510)!, discount);
    return offer.discountnode.active && offer.discount.string;
  });
  expect(badgeTexts).toEqual([false, false, '7折']);
});

it('the guide points at a piece of equipment again if the player had turned away from it', async () => {
  const { userVo } = Manager.vo;
  let guideCount = 0;
  const count = () => void guideCount++;
  // Counts how often the guide focuses on something: once for the equipment page, and once more
  // for the details of the piece.
  Notifier.addListener(ListenID.Common_Guide_Forcus, count);
  userVo.guideIndex = 12;
  await showTab(Tab.Equip);
  userVo.guideIndex = 13;
  await openPopup(`${VIEW_FOLDER}M20_Pop_EquipInfo`, () =>
    Notifier.send(ListenID.M20_ShowEquipInfo, MVC.openArgs().setParam({ equipid: 1004 })),
  );
  // Removed before the check, because a listener left behind by a failure would go on counting in
  // later tests.
  Notifier.removeListener(ListenID.Common_Guide_Forcus, count);
  userVo.guideIndex = 17;
  expect(guideCount).toBe(2);
});

it('the guide points at a piece of equipment even if the player opens the page immediately', async () => {
  const { userVo } = Manager.vo;
  removeAllFragments();
  await showTab(Tab.Fight);
  userVo.guideIndex = GuideStep.OpenEquipmentTab;
  // Runs the menu's update with the new step, and the tab is then opened with no game time in
  // between. The guide has to cope with both happening at once.
  getLobbyMenu().setInfo();
  await showTab(Tab.Equip);
  userVo.guideIndex = GuideStep.End;
  const [firstCard] = Notifier.call(CallID.M20_SelectEquip)!.equipBox.children;
  // Without fragments there is no piece to prefer, so the guide is expected at the first card of
  // the equipped ones.
  expect(GuidesModel.instance.beginnerGuide.focus?.targetNode).toBe(firstCard);
});

it('the guide only continues with the upgrade if the player opens a piece that can be upgraded', async () => {
  const { userVo } = Manager.vo;
  userVo.guideIndex = GuideStep.OpenEquipmentDetails;
  const recordedSteps: number[] = [];
  // The order matters: 1016 can't be upgraded and must leave the step unchanged, whereas 1004
  // moves the guide on to the next step.
  for (const equipid of [1016, 1004]) {
    await openPopup(`${VIEW_FOLDER}M20_Pop_EquipInfo`, () =>
      Notifier.send(ListenID.M20_ShowEquipInfo, MVC.openArgs().setParam({ equipid })),
    );
    recordedSteps.push(userVo.guideIndex);
  }
  userVo.guideIndex = GuideStep.End;
  expect(recordedSteps).toEqual([GuideStep.OpenEquipmentDetails, GuideStep.Upgrade]);
});

it('the guide points at the piece that can be upgraded, even if the player has just removed it', async () => {
  const DAGGER_ID = 1000;
  const { userVo } = Manager.vo;
  removeAllFragments();
  // After the removal above, these are the only fragments, so the dagger is the one piece that the
  // guide can choose.
  progress.fragmentsPack.addGoods(DAGGER_ID, 6);
  await showTab(Tab.Equip);
  userVo.guideIndex = GuideStep.OpenEquipmentDetails;
  const page = Notifier.call(CallID.M20_SelectEquip)!;
  // Searched for again after the removal, since the piece may be displayed by another card then.
  const getCard = () =>
    page.node.getComponentsInChildren(M20EquipitemList).find(({ equipcfg }) => equipcfg?.id === DAGGER_ID)!;
  page.onClickItem(getCard());
  getCard().delete();
  await game.runSeconds(0.5);
  expect(getCard().isEquip).toBe(false);
  expect(GuidesModel.instance.beginnerGuide.focus?.targetNode).toBe(getCard().node);
  userVo.guideIndex = GuideStep.End;
  // Equips the dagger again and so undoes the removal.
  progress.AssembleEquip(DAGGER_ID);
});

it('the guide points at a piece of equipment again if the player has closed the details without an upgrade', async () => {
  const { userVo } = Manager.vo;
  removeAllFragments();
  await showTab(Tab.Equip);
  // Set only after the page is displayed, so that the focus checked below comes from the details
  // and their closing, not from opening the tab.
  userVo.guideIndex = GuideStep.OpenEquipmentDetails;
  const details = await openPopup(`${VIEW_FOLDER}M20_Pop_EquipInfo`, () =>
    Notifier.send(ListenID.M20_ShowEquipInfo, MVC.openArgs().setParam({ equipid: 1004 })),
  );
  details.close();
  await game.runSeconds(0.5);
  userVo.guideIndex = GuideStep.End;
  const [firstCard] = Notifier.call(CallID.M20_SelectEquip)!.equipBox.children;
  expect(GuidesModel.instance.beginnerGuide.focus?.targetNode).toBe(firstCard);
});

describe('heroes', () => {
  const open = (roleid: number) =>
    openPopup<M20_Pop_RoleInfo>(`${VIEW_FOLDER}M20_Pop_RoleInfo`, () =>
      Notifier.send(ListenID.M20_ShowRoleInfo, MVC.openArgs().setParam({ roleid })),
    );
  // Gives undefined if the hero has no visible card. One test relies on this, because the active
  // hero is missing from the list.
  const card = (hero: number) =>
    Notifier.call(CallID.M20_SelectRole)!
      .node.getComponentsInChildren(roleItem)
      .find(({ node, equipcfg }) => node.activeInHierarchy && equipcfg?.id === hero);

  beforeEach(() => showTab(Tab.Role));

  it('can only be played when they are unlocked, which takes all of their fragments', async () => {
    // Selecting a locked hero has no effect, so 3000 stays the active one.
    card(3002)!.select();
    expect(progress.cutUseRole.roleId).toBe(3000);
    progress.addFragment(3002, 19);
    const info = await open(3002);
    info.unlockOnclick();
    expect(progress.roleIsUnlock(3002)).toBe(false);
    // 19 + 2 makes 21 fragments, and unlocking takes 20. The second tap must neither take the last
    // one nor raise the level.
    progress.addFragment(3002, 2);
    for (let tap = 0; tap < 2; tap++) info.unlockOnclick();
    await game.runSeconds(0.5);
    expect([progress.getRoleLv(3002), progress.fragmentsPack.has(3002)]).toEqual([1, 1]);
    card(3002)!.select();
    await game.runFrames(2);
    expect([progress.cutUseRole.roleId, card(3002), !!card(3000)]).toEqual([3002, undefined, true]);
  });

  it('are upgraded for coins and fragments, up to their highest level', async () => {
    progress.fragmentsPack.setVal(3000, 1);
    // One fragment and 100 coins pay for exactly one level, so the second tap finds nothing left
    // to spend.
    Manager.vo.knapsackVo.setVal(Item.Coin, 100);
    const info = await open(3000);
    const { scale } = info.figure.node;
    for (let tap = 0; tap < 2; tap++) info.upgrade();
    expect([progress.getRoleLv(3000), progress.fragmentsPack.has(3000), getItemCount(Item.Coin)]).toEqual([
      2, 0, 0,
    ]);
    await game.runSeconds(1);
    expect(info.figure.node.scale).toBe(scale);
    UIManager.cleanQueue();
    // The level of a hero is stored under "role" and its id. Writing 20 puts him at his highest
    // level without going through the upgrades.
    progress.fightinfopack.setVal('role3000', 20);
    progress.fragmentsPack.setVal(3000, 999);
    Manager.vo.knapsackVo.setVal(Item.Coin, 99_999);
    // Opening the pop-up again makes it start from the new level. The coins must stay untouched
    // although they would be enough.
    (await open(3000)).upgrade();
    expect([progress.getRoleLv(3000), getItemCount(Item.Coin)]).toEqual([20, 99_999]);
  });

  it('support the active hero, each in a slot of its own', async () => {
    progress.unlockRole(3001);
    const path = `${VIEW_FOLDER}M20_Pop_RoleHelp`;
    const view = await openPopup<M20_Pop_RoleHelp>(path, () => UIManager.Open(path));
    const getHelperIds = () => [...progress.rVo.helplist];
    // No chapter of the backpack battle is passed yet, so there is no slot and the hero isn't
    // added.
    view.checkRole(3000);
    expect(getHelperIds()).toEqual([]);
    progress.rVo.curPassLv = 6;
    // Six chapters open one slot. 3000 takes it, and 3001 is turned away.
    for (const hero of [3000, 3001]) view.checkRole(hero);
    expect(getHelperIds()).toEqual([3000]);
    progress.rVo.curPassLv = 12;
    // Twelve chapters open the second slot, so 3001 can join before 3000 is taken out.
    view.checkRole(3001);
    view.unsetHelping(3000);
    expect(getHelperIds()).toEqual([3001]);
    expect(view.slots.map((slot) => slot.getComByChild(Label, 'text')!.node.active)).toEqual([false, true]);
    const countBonuses = () => view.attributes.children.filter(({ active }) => active).length;
    const previousBonusCount = countBonuses();
    // 3001 is the only helper, and as the active hero she can't support herself. The two bonuses
    // therefore disappear once the view is refreshed.
    progress.useRole(3001);
    view.refreshData();
    expect([previousBonusCount, countBonuses()]).toEqual([2, 0]);
  });
});
