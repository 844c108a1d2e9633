import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { assets, Prefab, RichText } from '#engine';
import { compilePrefab } from '#engine/prefab/compilePrefab';
import { Cfg } from '#game/config/Cfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { BuffModel } from '#game/module/fight/buff/BuffModel';
import type { BuffCard, CardChoiceRequest, CardPoolSettings } from '#game/module/fight/buff/cards';
import type { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import type { BuffView } from '#game/module/fight/buff/view/BuffView';
import { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import { CampType } from '#game/module/fight/entity/CampType';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { Role } from '#game/module/fight/entity/Role';
import { Game } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/waves/BronMonsterManger';
import { RewardEvent } from '#game/module/fight/waves/RewardEvent';
import { FightWorld } from '#game/module/fight/world/FightWorld';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { BuffCardChoice, BuffStrip, Popup } from '#kit';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';

const game = await createGameForFights();
afterAll(() => game.end());

const CARD_CHOICE_VIEW_PATH = 'ui/choice/FightBuffView';
const cardChoicePopup = (
  <Popup name="FightBuffView" view={<FightBuffView />}>
    <BuffCardChoice />
  </Popup>
);
assets.resources.addAsset(CARD_CHOICE_VIEW_PATH, new Prefab(compilePrefab('FightBuffView', cardChoicePopup)));
const BUFF_STRIP_PREFAB_PATH = 'ui/choice/buffStrip';
assets.resources.addAsset(BUFF_STRIP_PREFAB_PATH, new Prefab(compilePrefab('buffStrip', <BuffStrip />)));

const recordedCardRequests: [pool: number, request: CardChoiceRequest][] = [];
/** Cards that the fight offers at the next request. */
let offeredCards: BuffCard[];
/** How many more times the player may reroll the cards or take all of them. */
let remainingCardActions: CardPoolSettings;

class CardChoiceWorld extends FightWorld {
  override recordVo = {
    vo: { poolADMap: { 1: remainingCardActions } },
    defaultData: { poolADMap: { 1: { resetNum: 3, getAll: 1 } } },
    SaveData() {},
  };

  override pickRandomCards(pool: number, request: CardChoiceRequest): BuffCard[] {
    recordedCardRequests.push([pool, { ...request }]);
    request.showNum = (request.showNum ?? 3) + 1;
    return offeredCards;
  }
}

const grantedBuffIds: number[] = [];
const recordGrantedBuff = (id: number) => grantedBuffIds.push(id);
const reportAdResult = (done: (code: VideoAdCode) => void) => {
  stateDuringAd = Game.mgr!.gameState;
  done(adResultCode);
};
let stateDuringAd: Game.State;
let adResultCode: VideoAdCode;

beforeEach(() => {
  remainingCardActions = { freeResetNum: 1, resetNum: 2, getAll: 1 };
  offeredCards = [
    { id: 1, isAd: 1 },
    { id: 4, isAd: 0 },
    { id: 5, isAd: 0 },
  ];
  recordedCardRequests.length = grantedBuffIds.length = 0;
  adResultCode = VideoAdCode.COMPLETE;
  Notifier.addListener(ListenID.Fight_AddBuff, recordGrantedBuff);
  Notifier.addListener(ListenID.Ad_ShowVideo, reportAdResult);
  startFight(CardChoiceWorld);
});
afterEach(async () => {
  Notifier.removeListener(ListenID.Fight_AddBuff, recordGrantedBuff);
  Notifier.removeListener(ListenID.Ad_ShowVideo, reportAdResult);
  UIManager.layerRoots(MVC.eUILayer.Panel).destroyAllChildren();
  destroyFight();
  await game.runFrame();
});

async function openCardChoice(param: CardChoiceRequest = {}): Promise<FightBuffView> {
  UIManager.Open(CARD_CHOICE_VIEW_PATH, MVC.openArgs().setParam(param));
  await game.runSeconds(0.1);
  const view = UIManager.getView<FightBuffView>(CARD_CHOICE_VIEW_PATH)!;
  await game.runSeconds(1.2);
  return view;
}

const getCardIds = (items: readonly BuffCardItem[]) => items.map(({ config }) => config.id);
const getVisibleCardIds = (view: FightBuffView) =>
  getCardIds(view.itemList.filter(({ node }) => node.active));
const pickCard = (view: FightBuffView, id: number) =>
  game.tap(view.itemList.find(({ config }) => config.id === id)!.node);

describe('the choice of cards', () => {
  it('closes immediately if the fight has no cards to offer', async () => {
    destroyFight();
    startFight();
    const view = await openCardChoice();
    expect([view.isValid, Game.mgr!.gameState]).toEqual([false, Game.State.START]);
  });

  it('pauses the fight, shows free cards first, and closes after giving the hero the chosen card', async () => {
    const view = await openCardChoice();
    expect([getVisibleCardIds(view), Game.mgr!.gameState]).toEqual([[4, 5, 1], Game.State.PAUSE]);
    await pickCard(view, 5);
    expect([grantedBuffIds, getVisibleCardIds(view), view.nodeArr.map(({ active }) => active)]).toEqual([
      [5],
      [5],
      [false, false],
    ]);
    await pickCard(view, 5);
    await game.runSeconds(0.8);
    expect([grantedBuffIds, view.isValid, Game.mgr!.gameState]).toEqual([[5], false, Game.State.START]);
  });

  it('gives the hero several cards together, in the order in which the player chose them', async () => {
    const view = await openCardChoice({ selectLimt: 2 });
    await pickCard(view, 5);
    expect([grantedBuffIds, getVisibleCardIds(view)]).toEqual([[], [4, 5, 1]]);
    await pickCard(view, 4);
    expect([grantedBuffIds, getVisibleCardIds(view)]).toEqual([[5, 4], [4]]);
  });

  it('only gives the card for an ad if the ad was watched to its end, and keeps the fight paused during the ad', async () => {
    const view = await openCardChoice();
    adResultCode = VideoAdCode.NOT_COMPLITE;
    await pickCard(view, 1);
    expect([grantedBuffIds, getVisibleCardIds(view)]).toEqual([[], [4, 5, 1]]);
    expect([stateDuringAd, Game.mgr!.gameState]).toEqual([Game.State.PAUSE, Game.State.PAUSE]);
    adResultCode = VideoAdCode.COMPLETE;
    await pickCard(view, 1);
    expect(grantedBuffIds).toEqual([1]);
  });

  it('can be rerolled, first for free and then for an ad, and always requests the same number of cards', async () => {
    const play = vi.spyOn(Manager.audio, 'playAudio');
    const view = await openCardChoice({ showNum: 3 });
    const [rerollLabel, takeAllLabel] = view.richTextArr;
    expect([rerollLabel.string, takeAllLabel.string]).toEqual([
      '<b>剩余免费<color=#00ff00>1</c>次',
      '<b>剩余次数<color=#00ff00>1/1</c>',
    ]);
    offeredCards = [{ id: 6, isAd: 0 }, ...offeredCards];
    for (let i = 0; i < 2; i++) {
      await game.tap(view.nodeArr[0]);
      await game.runSeconds(1.3);
    }
    expect([getVisibleCardIds(view), remainingCardActions]).toEqual([
      [6, 4, 5, 1],
      { freeResetNum: 0, resetNum: 1, getAll: 1 },
    ]);
    expect(rerollLabel.string).toBe('<b>剩余次数<color=#00ff00>1/3</c>');
    expect(recordedCardRequests).toEqual([
      [1, { showNum: 3 }],
      [1, { showNum: 3, isReset: true, isPay: false }],
      [1, { showNum: 3, isReset: true, isPay: true }],
    ]);
    // The level-up sound is played only once, not for each reroll.
    expect(play.mock.calls.filter(([id]) => id === SoundDefine.lvup)).toHaveLength(1);
  });

  it('gives the hero all cards for one ad', async () => {
    const view = await openCardChoice();
    await game.tap(view.nodeArr[1]);
    expect([grantedBuffIds, remainingCardActions.getAll]).toEqual([[4, 5, 1], 0]);
  });

  it('uses the settings from the table row of the requested pool', async () => {
    const [row] = Cfg.PoolList.getArray();
    await openCardChoice({ poolID: row.id });
    expect(recordedCardRequests).toEqual([
      [row.id, { poolID: row.id, isBinding: row.isEquipId === 1, showNum: row.distilNum }],
    ]);
  });

  it('closes immediately if there are no cards left', async () => {
    offeredCards = [];
    const view = await openCardChoice();
    expect([view.isValid, Game.mgr!.gameState]).toEqual([false, Game.State.START]);
  });
});

it('the strip of buffs shows an icon for each active buff, shrinks the icons if there are many, and lists the buffs after a tap', async () => {
  const hero = addFighter(Game.mgr!, { type: Role, camp: CampType.One });
  hero.entityType = EntityType.Role;
  Game.mgr!.mainRole = hero;
  const stripLoading = Manager.loader.loadPrefab(BUFF_STRIP_PREFAB_PATH);
  await game.runSeconds(0.1);
  const strip = await stripLoading;
  UIManager.layerRoots(MVC.eUILayer.Panel).addChild(strip);
  const getVisibleIcons = () =>
    strip.getChildByName('content')!.children.filter(({ active, scale }) => active && scale > 0);
  const getIconScales = () => getVisibleIcons().map(({ scale }) => Math.round(100 * scale));
  const getIconPositions = () => getVisibleIcons().map(({ x, y }) => `${x} ${y}`);
  const BUFF_LIST_VIEW_PATH = 'ui/buff/BuffView';

  await game.tap(strip);
  await game.runSeconds(0.3);
  expect([getIconScales(), UIManager.isOpenOrLoading(BUFF_LIST_VIEW_PATH)]).toEqual([[], false]);
  const shownIds = [1, 4, 5, 6, 7, 8, 9];
  // Buff 9991 has no icon, so the strip doesn't show it.
  for (const id of [...shownIds, 9991]) hero.addBuff(id);
  await game.runSeconds(0.5);
  expect(getIconScales()).toEqual(shownIds.map(() => 60));
  hero.buffMgr!.clearBuffByID(4);
  hero.buffMgr!.clearBuffByID(5);
  await game.runSeconds(0.25);
  // Icons grow in place, so their positions don't change during the animation.
  const positionsWhileGrowing = getIconPositions();
  expect(getIconScales()).not.toContain(75);
  await game.runSeconds(0.25);
  expect(getIconScales()).toEqual([75, 75, 75, 75, 75]);
  expect(getIconPositions()).toEqual(positionsWhileGrowing);

  await game.tap(strip.getChildByName('content')!);
  await game.runSeconds(0.5);
  const rows = UIManager.getView<BuffView>(BUFF_LIST_VIEW_PATH)!.nodeArr[0].children;
  const texts = rows.map((row) => row.getComByPath(RichText, 'text')!.string);
  expect(texts).toEqual([1, 6, 7, 8, 9].map((id) => `<b>${Cfg.Buff.get(id)!.desc}`));
  UIManager.Close(BUFF_LIST_VIEW_PATH);
  await game.runSeconds(0.5);
});

describe('the cards from a treasure', () => {
  const LEVEL = 1;
  let hero: Role;
  let pools: { norPassPool: number[]; advPassPool: number[] };

  beforeEach(() => {
    const world = Game.mgr!;
    hero = addFighter(world, { type: Role, camp: CampType.One });
    world.mainRole = hero;
    world.bronMonsterMgr = Object.assign(world.gameNode.addComponent(BronMonsterManger), { level: LEVEL });
    pools = Cfg.Skiilpool.get(LEVEL) as typeof pools;
  });

  it("exclude the hero's buffs, and are all offered in table order if no weights apply", () => {
    const [held, ...free] = pools.norPassPool;
    hero.addBuff(held);
    const ids = (cards: BuffCard[] | undefined, ad: number) =>
      cards!.filter(({ isAd }) => isAd === ad).map(({ id }) => id);
    const allCards = BuffModel.instance.getBuffPool(9, 9, RewardEvent.Type.SkillBuff, false);
    expect(ids(allCards, 0)).toEqual(free);
    const twoCards = BuffModel.instance.getBuffPool(0, 2);
    expect([new Set(ids(twoCards, 0)).size, ids(twoCards, 1)]).toEqual([2, []]);
    Game.mgr!.mainRole = null;
    expect(BuffModel.instance.getBuffPool()).toBeUndefined();
  });

  it('can only be taken after all of them have appeared', async () => {
    UIManager.Open('ui/buff/FightPassiveSkillView', MVC.openArgs().setParam(RewardEvent.Type.SkillBuff));
    await game.runSeconds(0.7);
    const [first, second] = UIManager.getView('ui/buff/FightPassiveSkillView')!.itemList;
    await game.tap(first.node);
    await game.runSeconds(1.5);
    expect(grantedBuffIds).toEqual([]);
    for (const { node } of [first, second]) await game.tap(node);
    expect(grantedBuffIds).toEqual(getCardIds([first, second]));
    await game.runSeconds(0.5);
  });

  it('never require more choices than there are cards', async () => {
    const free = pools.norPassPool[0];
    for (const id of new Set([...pools.norPassPool, ...pools.advPassPool])) if (id !== free) hero.addBuff(id);
    UIManager.Open('ui/buff/FightPassiveSkillView', MVC.openArgs().setParam(RewardEvent.Type.SkillBuff));
    await game.runSeconds(2.5);
    const view = UIManager.getView('ui/buff/FightPassiveSkillView')!;
    expect(view.selectLimt).toBe(view.bufflist.length);
    for (const { node } of view.itemList) await game.tap(node);
    expect(new Set(grantedBuffIds)).toEqual(new Set([free]));
    await game.runSeconds(0.5);
    expect(view.isValid).toBe(false);
  });

  it("aren't shown at all if there is nothing to offer", async () => {
    UIManager.Open('ui/buff/FightGameBitView', MVC.openArgs().setParam(12345));
    await game.runSeconds(0.5);
    expect(UIManager.getView('ui/buff/FightGameBitView')).toBeNull();
    expect(Manager.ui.queue).toEqual([]);
  });
});
