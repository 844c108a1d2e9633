/*
 * Checks what happens after a fight ends or the hero is defeated: saved progress, rewards, the
 * result view, the revive view with its ads, and the announcement of new weapons. Unlike tests
 * that merely record pop-ups, these open the real views and tap their buttons, so waiting times
 * matter: views appear late and ignore early touches. `endFightAtProgress` and `defeatHero` bring
 * about the two situations, and `grantedRewards` collects what the player receives. Before each
 * test, storage, inventory and rewards are reset. Afterwards the fight is left and remaining views
 * are closed.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Button, Camera, director, type Node, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import type { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { ADController } from '#game/module/ad/ADController';
import { Game } from '#game/module/fight/Game';
import { offerCards } from '#game/module/fight/util/drops';
import { ItemController } from '#game/module/item/ItemController';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { poolType } from '#game/module/ModeChains/game/enums';
import { ModeChainsModel } from '#game/module/ModeChains/ModeChainsModel';
import type { M33_FightBuffView } from '#game/module/ModeChains/view/M33_FightBuffView';
import type { M33_Pop_GameEnd } from '#game/module/ModeChains/view/M33_Pop_GameEnd';
import type { SettingView } from '#game/module/setting/SettingView';
import { type AdResultCallback, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { RecordVo } from '#game/vo/RecordVo';
import type { Reward } from '#game/vo/Reward';
import { CHAPTER_COUNT } from '../../../assets/tables/facts/chapters';
import { closeViews } from '../kit/closeViews';
import {
  createGameForChapters,
  disarmHero,
  leaveChapter,
  startChapter,
  waitForChapterStart,
} from './chapterFixtures';

const game = await createGameForChapters(ItemController, ADController);
const RESULT_VIEW_PATH = 'ui/ModeChains/M33_Pop_GameEnd';
const REVIVE_VIEW_PATH = 'ui/ModeChains/M33_Pop_Revive';
const NEW_WEAPON_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_NewEquipUnlock';
const inventory = Manager.vo.knapsackVo;
const getChapterProgress = () => Manager.leveMgr.vo;

/** Rewards that the player has received. Each entry contains the rewards of one notification. */
const grantedRewards: Reward[][] = [];
Notifier.addListener(ListenID.Item_GetReward, (rewards) => void grantedRewards.push(rewards));

beforeEach(() => {
  // The storage must be empty before the login is announced, so that anything loaded at login
  // belongs to a new player. The rewards are cleared last, which also drops those that the login
  // itself may have brought.
  Manager.storage.clear();
  Notifier.send(ListenID.Login_Finish);
  grantedRewards.length = 0;
  inventory.list = {};
  // Several tests rely on this amount. Starting a chapter from the result view costs 2 energy, so
  // 28 means one start, and 30 means that none was paid for.
  inventory.addGoods(Item.Energy, 30);
});
afterEach(async () => {
  await leaveChapter(game);
  // Leaving a chapter can announce new weapons.
  await closeViews(game);
});
afterAll(() => game.end());

/**
 * Searches depth-first and skips inactive children with everything below them, so `undefined`
 * means that the node is missing or hidden. The root itself is not checked for being active.
 */
function findActiveNode(root: Node, name: string): Node | undefined {
  if (root.name === name) return root;
  for (const child of root.children) {
    const found = child.active && findActiveNode(child, name);
    if (found) return found;
  }
  return undefined;
}

async function endFightAtProgress(killedRatio: number, isWin: boolean, id = 1): Promise<ChapterWorld> {
  const world = await startChapter(game, { id });
  disarmHero(world);
  // The count is rounded to whole segments: half of 25 segments becomes 13. A ratio above 1 gives
  // more kills than the level has segments.
  world.killMonsterNum = Math.round(killedRatio * world.totalLen);
  // The outcome is sent directly, so a test can combine any progress with a win or a defeat.
  Notifier.send(ListenID.Fight_End, isWin);
  return world;
}

async function waitForResultView(): Promise<{ view: M33_Pop_GameEnd; isShown: (name: string) => boolean }> {
  // Two seconds are enough for the view to open and for its buttons to react, so callers can tap
  // them at once.
  await game.runSeconds(2);
  const view = UIManager.getView(RESULT_VIEW_PATH)!;
  return { view, isShown: (name) => findActiveNode(view.node, name) !== undefined };
}

const getCoinCount = (rewards: Reward[]): number => rewards.find(({ id }) => id === Item.Coin)!.num;

describe('the result of a chapter', () => {
  it('shows the progress of a lost fight, and the player receives the reward for it immediately', async () => {
    const { totalLen } = await endFightAtProgress(0.5, false);
    // The percentage follows from the rounded kill count, not from the ratio: 13 of 25 segments
    // are 52 percent, although the test asked for half.
    const percent = Math.floor((100 * Math.round(0.5 * totalLen)) / totalLen);
    await game.runSeconds(0.3);
    // Progress and coins are checked before the view is awaited, since neither may depend on it. A
    // defeat is worth one coin per percent.
    expect([getChapterProgress().lvRound, inventory.getVal(Item.Coin)]).toEqual([{ 1: percent }, percent]);
    const { view, isShown } = await waitForResultView();
    expect([view.num.string, isShown('btn_playagain'), isShown('btn_next')]).toEqual([
      `${percent}%`,
      true,
      false,
    ]);
    UIManager.Close(RESULT_VIEW_PATH);
    await game.runSeconds(0.5);
    // Closing the view must not hand out the reward a second time.
    expect(grantedRewards).toHaveLength(1);
  });

  it('is saved immediately, in case the player closes the page', async () => {
    Manager.vo.isGetData = true;
    await endFightAtProgress(1, true);
    // Just one frame runs before the stored record is read, so a save that waited for the result
    // view would come too late.
    await game.runFrame(0);
    expect(RecordVo.ReadData('ModeChainsLevel')).toMatchObject({ curPassLv: 1 });
    Manager.vo.isGetData = false;
  });

  it('always has a lower reward for a defeat than for a win, no matter how many segments were destroyed', async () => {
    // Twice as many kills as segments would be 200 percent. A defeat stops at 99 for both progress
    // and coins, so 100 is left to wins.
    await endFightAtProgress(2, false);
    await waitForResultView();
    expect([getChapterProgress().lvRound[1], getCoinCount(grantedRewards[0])]).toEqual([99, 99]);
  });

  it('appears even if choices of cards are still loading', async () => {
    const world = await startChapter(game, { id: 1 });
    disarmHero(world);
    // No frame runs between these offers and the end of the fight, so their views can't have
    // opened yet.
    for (let chest = 0; chest < 2; chest++) offerCards({ type: poolType.NormalBuff });
    world.killMonsterNum = world.totalLen;
    Notifier.send(ListenID.Fight_End, true);
    const { view, isShown } = await waitForResultView();
    expect([view.num.string, isShown('btn_next')]).toEqual(['100%', true]);
  });

  it('contains no reward if the level had no segments', async () => {
    const world = await startChapter(game, { id: 1 });
    disarmHero(world);
    // With no segments, the progress would be 0 divided by 0. The check for exactly 0 also fails
    // for `NaN`.
    world.totalLen = 0;
    Notifier.send(ListenID.Fight_End, false);
    await waitForResultView();
    expect(grantedRewards[0].every(({ num }) => num === 0)).toBe(true);
  });

  it('lets the player start the next chapter after a win, for the energy that it costs', async () => {
    await endFightAtProgress(1, true);
    const { view, isShown } = await waitForResultView();
    expect([getChapterProgress().curPassLv, view.num.string, isShown('btn_next')]).toEqual([1, '100%', true]);
    await game.tap(findActiveNode(view.node, 'btn_next')!);
    await game.runSeconds(2);
    const next = await waitForChapterStart(game);
    expect([
      next.miniGameCfg.lvid,
      inventory.getVal(Item.Energy),
      UIManager.getView(RESULT_VIEW_PATH),
    ]).toEqual([2, 28, null]);
  });

  it('appears before a new weapon is announced', async () => {
    // The player has completed seven chapters and unlocked the eighth, so this win is a first
    // completion, which is what brings the new weapon.
    Object.assign(getChapterProgress(), { curPassLv: 7, lvIdUnlock: [8] });
    await endFightAtProgress(1, true, 8);
    await game.runSeconds(0.8);
    // After 0.8 seconds the result is open but the weapon isn't announced yet. That order is the
    // point of this test, and the next 2 seconds bring the announcement.
    expect([
      getChapterProgress().curPassLv,
      UIManager.getView(RESULT_VIEW_PATH),
      UIManager.getView(NEW_WEAPON_VIEW_PATH),
    ]).toEqual([8, expect.anything(), null]);
    await game.runSeconds(2);
    expect(UIManager.getView(NEW_WEAPON_VIEW_PATH)).not.toBeNull();
  });

  it("doesn't prevent the lobby from announcing a new weapon if the player leaves quickly", async () => {
    Object.assign(getChapterProgress(), { curPassLv: 9, lvIdUnlock: [10] });
    await endFightAtProgress(1, true, 10);
    await game.runSeconds(0.8);
    // The player leaves at a time when, as in the test above, the result view hasn't announced the
    // weapon yet. The lobby has to do it instead.
    UIManager.getView(RESULT_VIEW_PATH)!.onBtn(null, 'BackToMain');
    await game.runSeconds(1);
    expect([
      Game.mgr,
      UIManager.getView(RESULT_VIEW_PATH),
      !!UIManager.getView(NEW_WEAPON_VIEW_PATH),
    ]).toEqual([null, null, true]);
  });

  it('announces a new weapon before the next chapter begins, even if the player continues quickly', async () => {
    Object.assign(getChapterProgress(), { curPassLv: 11, lvIdUnlock: [12] });
    await endFightAtProgress(1, true, 12);
    await game.runSeconds(1.3);
    const nextButton = findActiveNode(UIManager.getView(RESULT_VIEW_PATH)!.node, 'btn_next')!;
    // Neither tap may start the chapter while an announcement is due, so the energy is still 30
    // afterwards. The same button works once all announcements are closed.
    for (let tap = 0; tap < 2; tap++) await game.tap(nextButton);
    await game.runSeconds(1);
    expect([!!UIManager.getView(NEW_WEAPON_VIEW_PATH), inventory.getVal(Item.Energy)]).toEqual([true, 30]);
    // New players get several weapons at once.
    while (UIManager.getView(NEW_WEAPON_VIEW_PATH)) {
      UIManager.Close(NEW_WEAPON_VIEW_PATH);
      await game.runSeconds(1);
    }
    await game.tap(nextButton);
    expect(inventory.getVal(Item.Energy)).toBe(28);
  });

  it("is final, so a hero who dies afterwards isn't offered a revive", async () => {
    const world = await endFightAtProgress(1, true);
    world.mainRole!.toDead();
    await game.runSeconds(1);
    expect([UIManager.getView(REVIVE_VIEW_PATH), getChapterProgress().curPassLv]).toEqual([null, 1]);
  });

  it("doesn't start another fight if the player is still steering when it opens", async () => {
    await endFightAtProgress(0.2, false);
    await game.runSeconds(0.6);
    const view = UIManager.getView(RESULT_VIEW_PATH)!;
    const button = findActiveNode(view.node, 'btn_playagain')!;
    const { x, y } = Camera.getCenterOnScreen(button);
    // The touch begins and ends on the button, so it would be a normal tap if the view didn't
    // ignore touches that began too early. The fresh tap at the end shows that the button does
    // work.
    game.startTouch(x, y);
    await game.runSeconds(1);
    game.endTouch();
    await game.runSeconds(1);
    expect([inventory.getVal(Item.Energy), UIManager.getView(RESULT_VIEW_PATH)]).toEqual([30, view]);
    await game.tap(button);
    expect(inventory.getVal(Item.Energy)).toBe(28);
  });

  it('stays open if the player has no energy for another attempt', async () => {
    await endFightAtProgress(0.2, false);
    // The energy is removed after the fight has started, so it is missing only for the next
    // attempt.
    inventory.list = {};
    const { view } = await waitForResultView();
    await game.tap(findActiveNode(view.node, 'btn_playagain')!);
    await game.runSeconds(2);
    // The finished fight must still be there behind the view, because nothing may be torn down for
    // a start that the player can't pay for.
    expect([UIManager.getView(RESULT_VIEW_PATH), Game.mgr?.isOver]).toEqual([view, true]);
  });

  it('includes an extra reward for a won challenge, which depends on the number of completed chapters', async () => {
    getChapterProgress().curPassLv = 10;
    const { activityList } = ModeChainsModel.instance.rVo;
    // The number is copied before the fight, because the win uses up one attempt in the same
    // entry.
    const attemptsBefore = activityList[2].cgNum;
    await endFightAtProgress(1, true, 10000);
    const { isShown } = await waitForResultView();
    // Both entries are diamonds, but they stay separate in the notification instead of being added
    // up to 304.
    expect(grantedRewards[0].map(({ id, num }) => [id, num])).toEqual([
      [Item.Diamond, 260],
      [Item.Diamond, 44],
    ]);
    expect([isShown('btn_next'), isShown('btn_playagain'), activityList[2].cgNum]).toEqual([
      false,
      false,
      attemptsBefore - 1,
    ]);
  });

  it('can be shown for a sweep, without a fight', async () => {
    const cfg = Cfg.BagModeLv.get(1)!;
    UIManager.Open(RESULT_VIEW_PATH, MVC.openArgs().setParam({ isWin: true, cfg, grantedRewards: [] }));
    const { isShown } = await waitForResultView();
    // The filter returns the sections that are visible. All three must be hidden, since a sweep
    // has no fight whose progress or damage could be shown.
    expect(['buttons', 'progress', 'damage'].filter(isShown)).toEqual([]);
  });
});

describe('a defeated hero', () => {
  /** Simulates that every rewarded ad ends with this result. */
  const simulateAdResult = (code: VideoAdCode) =>
    vi
      .spyOn(quorinSdk, 'showVideoAD')
      .mockImplementation((reportResult: AdResultCallback) => reportResult(code));

  /**
   * Defeats the hero and waits. The default time is long enough for the buttons of the revive view to react to taps.
   * The returned function `press` taps one of these buttons.
   */
  async function defeatHero(
    seconds = 2,
  ): Promise<{ world: ChapterWorld; press: (name: string) => Promise<void> }> {
    // A running fight is reused, so repeated calls defeat the same hero and use up the revives of
    // one fight. A new chapter starts only if there is none.
    const world = Game.mgr ? (Game.mgr as ChapterWorld) : await startChapter(game, { id: 1 });
    disarmHero(world);
    world.mainRole!.toDead();
    await game.runSeconds(seconds);
    const press = async (name: string): Promise<void> => {
      // The view is looked up for each tap, and a tap fails if the view has closed in the
      // meantime.
      await game.tap(findActiveNode(UIManager.getView(REVIVE_VIEW_PATH)!.node, name)!);
      await game.runSeconds(1);
    };
    return { world, press };
  }
  const getRemainingRevives = () => UIManager.getView<Pop>(REVIVE_VIEW_PATH)!.labelArr[0].string;

  it('is revived by rewarded ads, as often as the fight allows', async () => {
    simulateAdResult(VideoAdCode.COMPLETE);
    for (const count of ['(3/3)', '(2/3)', '(1/3)']) {
      const { world, press } = await defeatHero();
      expect(getRemainingRevives()).toBe(count);
      await press('revive');
      expect([world.mainRole!.isDead, world.gameState]).toEqual([false, Game.State.START]);
    }
    // All three revives are used up, so the fourth defeat skips the revive view and leads straight
    // to the result.
    await defeatHero();
    expect([UIManager.getView(REVIVE_VIEW_PATH), UIManager.getView(RESULT_VIEW_PATH)]).toEqual([
      null,
      expect.anything(),
    ]);
  });

  it('can choose the cards of a chest that opened just before the defeat when he is revived', async () => {
    simulateAdResult(VideoAdCode.COMPLETE);
    await startChapter(game, { id: 1 });
    // The hero dies before another frame runs, so the choice of cards is still pending and must
    // survive the defeat.
    offerCards({ type: poolType.HighBuff });
    const { press } = await defeatHero();
    await press('revive');
    expect(UIManager.getView<M33_FightBuffView>('ui/ModeChains/M33_FightBuffView')?.type).toBe(
      poolType.HighBuff,
    );
  });

  it("isn't affected by taps directly after the defeat, because the player was still steering", async () => {
    const showAd = simulateAdResult(VideoAdCode.COMPLETE);
    const { world, press } = await defeatHero(1);
    const isGrey = () =>
      findActiveNode(UIManager.getView(REVIVE_VIEW_PATH)!.node, 'revive')!.getComponent(Sprite)!
        .grayscaleStrength === 1;
    expect(isGrey()).toBe(true);
    // This tap comes too early and has no effect, but `press` then waits a second, after which the
    // button is no longer grey. The second tap is the one that starts the ad.
    await press('revive');
    expect(isGrey()).toBe(false);
    expect([showAd.mock.calls.length, world.mainRole!.isDead]).toEqual([0, true]);
    await press('revive');
    expect([showAd.mock.calls.length, world.mainRole!.isDead]).toEqual([1, false]);

    // The waiting time must apply again to the view of the next defeat, and to the button for
    // giving up as well.
    const { press: pressInSecondView } = await defeatHero(1);
    await pressInSecondView('giveUp');
    expect([!!UIManager.getView(REVIVE_VIEW_PATH), grantedRewards.length]).toEqual([true, 0]);
    await pressInSecondView('giveUp');
    expect([!!UIManager.getView(REVIVE_VIEW_PATH), grantedRewards.length]).toEqual([false, 1]);
  });

  it("isn't given up by a touch that began directly after the defeat and ends later", async () => {
    await defeatHero(0.8);
    const { width, height } = director.windowSize;
    // The touch starts while the view still ignores input and ends when its buttons already react.
    // The moment it began has to count.
    game.startTouch(width / 2, 0.6 * height);
    await game.runSeconds(1.5);
    game.endTouch();
    await game.runSeconds(1);
    expect([!!UIManager.getView(REVIVE_VIEW_PATH), grantedRewards.length]).toEqual([true, 0]);
  });

  it("is revived by an ad even if its end is only reported after the player's next tap", async () => {
    const showAd = simulateAdResult(VideoAdCode.SHOW_SUCCESS);
    const { world, press } = await defeatHero();
    await press('revive');
    await game.tap({ x: 1, y: 1 });
    // The same callback first reported that the ad was shown, and now reports its completion. The
    // tap in between must not have cancelled the revive.
    showAd.mock.lastCall![0](VideoAdCode.COMPLETE);
    expect(world.mainRole!.isDead).toBe(false);
  });

  it("isn't offered a revive any more after the player has left through the settings", async () => {
    await startChapter(game, { id: 1 });
    await game.runSeconds(0.5);
    // With 0 seconds, the revive view has had no time to open before the pause button takes
    // effect.
    const { world } = await defeatHero(0);
    // The player's finger was already on the pause button when the hero died.
    world.uiView!.pauseGame();
    await game.runSeconds(1);
    expect(!!UIManager.getView(REVIVE_VIEW_PATH)).toBe(true);
    UIManager.getView<SettingView>('ui/setting/SettingView')!.onClickHome();
    await game.runSeconds(1);
    expect([Game.mgr, UIManager.getView(REVIVE_VIEW_PATH)]).toEqual([null, null]);
  });

  it('is compensated with a coupon if the ad plays when the player has already given up', async () => {
    const showAd = simulateAdResult(VideoAdCode.AD_ERROR);
    const { press } = await defeatHero();
    await press('revive');
    // This taps directly instead of using `press`, which would let another second pass before the
    // late report.
    await game.tap(findActiveNode(UIManager.getView(REVIVE_VIEW_PATH)!.node, 'giveUp')!);
    const [reportResult] = showAd.mock.lastCall!;
    reportResult(VideoAdCode.COMPLETE);
    expect(inventory.getVal(Item.adcoupons_out)).toBe(1);
  });

  it('can still give up after an ad that was closed early', async () => {
    simulateAdResult(VideoAdCode.NOT_COMPLITE);
    const { world, press } = await defeatHero();
    await press('revive');
    // The hero stays dead, and the view must stay usable, because giving up is now the player's
    // way to the result.
    expect(world.mainRole!.isDead).toBe(true);
    await press('giveUp');
    expect([UIManager.getView(REVIVE_VIEW_PATH), grantedRewards.length]).toEqual([null, 1]);
  });
});

it('the damage panel fits on the screen during a fight, and is centred in the result', async () => {
  const openDamagePanel = async (
    view: Node,
  ): Promise<{ left: number; right: number; top: number; bottom: number }> => {
    const { node } = view
      .getComponentsInChildren(Button)
      .find(({ clickEvents }) => clickEvents[0]?.handler === 'onClickDamagePanel')!;
    await game.tap(node);
    await game.runSeconds(0.5);
    // The bounds start at the lower left corner, so the top is y plus the height.
    const { x, y, width, height } = findActiveNode(node, 'panel')!.getWorldBounds();
    return { left: x, right: x + width, top: y + height, bottom: y };
  };
  const { width, height } = director.designSize;
  const world = await startChapter(game, { id: 1 });
  await game.runSeconds(0.5);
  const during = await openDamagePanel(world.uiView!.node);
  expect([during.left > 0, during.right <= width, during.bottom > 0, during.top < height]).toEqual(
    Array(4).fill(true),
  );
  Notifier.send(ListenID.Fight_End, false);
  const { view } = await waitForResultView();
  const after = await openDamagePanel(view.node);
  // The middle of each pair of edges must be the middle of the design size: 100 and 300 would give
  // 200.
  expect([(after.left + after.right) / 2, (after.top + after.bottom) / 2]).toEqual([width / 2, height / 2]);
});

it.each([
  { level: 2001, button: 'btn_next', offer: 'the next chapter' },
  { level: CHAPTER_COUNT, button: 'btn_playagain', offer: 'a replay after the last chapter' },
])('a win offers $offer', async ({ level, button }) => {
  Object.assign(getChapterProgress(), {
    curPassLv: CHAPTER_COUNT,
    lvRound: { [CHAPTER_COUNT]: 100 },
    lvIdUnlock: [CHAPTER_COUNT, 2001],
  });
  await endFightAtProgress(1, true, level);
  const { isShown } = await waitForResultView();
  // Filtering both names also proves that the other button is hidden.
  expect(['btn_next', 'btn_playagain'].filter(isShown)).toEqual([button]);
});
