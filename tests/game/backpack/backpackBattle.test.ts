import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { director, log } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { CHALLENGE_LEVEL_ID } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import { UIBuffLayout } from '#game/module/fight/buff/view/UIBuffLayout';
import { AccelerateCtr } from '#game/module/fight/ui/AccelerateCtr';
import { ItemController } from '#game/module/item/ItemController';
import { ModeBackpackHeroController } from '#game/module/lobby/ModeBackpackHeroController';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { PassType } from '#game/module/lobby/PassType';
import { payForChallenge } from '#game/module/lobby/runs/challenges';
import { hasSavedRun } from '#game/module/lobby/runs/startRun';
import { BackHeroProp } from '#game/module/ModeBackpackHero/game/BackHeroProp';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/definitions';
import { finishRun } from '#game/module/ModeBackpackHero/game/finishRun';
import { BACKPACK_TUTORIAL_DONE_KEY } from '#game/module/ModeBackpackHero/view/pack/BackpackTutorial';
import type { RunResultPopup } from '#game/module/ModeBackpackHero/view/RunResultPopup';
import { ModeChainsController } from '#game/module/ModeChains/ModeChainsController';
import { getBlastSkillId } from '../../../assets/tables/facts/equipment';
import { createGameForFights } from '../fight/fightFixtures';
import { DEFAULT_MONSTER_SPEC } from '../fight/monsterFixtures';
import { getPackView, getWorld, leaveBattle, placeNewItems, startBattle } from './backpackFixtures';

const BACKPACK_VIEW_FOLDER = 'ui/ModeBackpackHero/';
const DAGGER_ID = 1;
const GLOVES_ID = 21;
const BOW_ID = 81;
const ICE_GUN_ID = 101;
const GRENADE_ID = 1011;

let game: HeadlessGame;
beforeAll(async () => {
  game = await createGameForFights();
  for (const Controller of [ItemController, ModeBackpackHeroController, ModeChainsController])
    new Controller();
  Notifier.send(ListenID.Login_Finish);
  Manager.vo.userVo.gameCount = 5;
  ModeBackpackHeroModel.instance.fightinfopack.setVal(BACKPACK_TUTORIAL_DONE_KEY);
});

afterEach(() => leaveBattle(game));

const getRoundStatus = (): RoundStatus | undefined => getWorld().bronMonsterMgr?.cutStatus;
const getSilverAmount = (): number => getWorld().knapsackMgr.has(Item.silver);

async function waitUntil(isReached: () => boolean): Promise<void> {
  for (let frame = 0; !isReached(); frame++) {
    if (frame > 6000) throw new Error(`The expected state is never reached: ${getRoundStatus()}`);
    await game.runFrame();
  }
}

async function startWave(): Promise<void> {
  getPackView().onBtn(null, 'StartGame');
  await waitUntil(() => getRoundStatus() === RoundStatus.BATTLE);
}

/** Kills each monster of the wave as soon as it appears. */
async function clearWave(): Promise<void> {
  await waitUntil(() => {
    getWorld().clearAllMonster();
    return getRoundStatus() !== RoundStatus.BATTLE;
  });
}

test('the loading screen stays until the backpack covers the field', async () => {
  const backpackOpacities: (number | undefined)[] = [];
  const onVisible = () => backpackOpacities.push(getWorld().packView?.node.opacity);
  Notifier.addListener(ListenID.Game_EndLoadMap, onVisible);
  await startBattle(game, { Lv: 1 });
  Notifier.removeListener(ListenID.Game_EndLoadMap, onVisible);
  expect(backpackOpacities).toEqual([255]);
});

test('the player receives the silver for a wave before the backpack opens again', async () => {
  await startBattle(game, { Lv: 1 });
  await placeNewItems(DAGGER_ID);
  await startWave();
  expect(getWorld().rVo.batch).toBe(0);
  await clearWave();
  expect([getRoundStatus(), getWorld().rVo.batch, getSilverAmount()]).toEqual([RoundStatus.ONTICK, 0, 0]);
  await waitUntil(() => getRoundStatus() === RoundStatus.SELECTEQUIP);
  expect(getSilverAmount()).toBeGreaterThan(0);
  expect([getWorld().rVo.batch, getWorld().batchNum]).toEqual([1, 1]);
});

test('the game speed that the player has chosen applies to every wave', async () => {
  await startBattle(game, { Lv: 1 });
  await placeNewItems(DAGGER_ID);
  await startWave();
  getWorld().uiView!.node.getComponentInChildren(AccelerateCtr)!.setUnlock(2);
  const { gameSpeed } = getWorld();
  getWorld().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  expect(getWorld().gameSpeed).toBe(1);
  await game.runSeconds(1);
  await startWave();
  expect(getWorld().gameSpeed).toBe(gameSpeed);
});

test('each weapon has a single fighter, in the first wave and in later ones', async () => {
  await startBattle(game, { Lv: 1 });
  await placeNewItems(DAGGER_ID);
  for (let wave = 0; wave < 2; wave++) {
    await startWave();
    await game.runSeconds(0.5);
    expect(getWorld().curBackHeroProp).toHaveLength(1);
    getWorld().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
    await game.runSeconds(1);
  }
});

test('weapons take turns equally fast at every frame rate', async () => {
  await startBattle(game, { Lv: 1 });
  await placeNewItems(DAGGER_ID, BOW_ID, ICE_GUN_ID);
  await startWave();
  const { bronMonsterMgr, curBackHeroProp, mainRole, turnOrder } = getWorld();
  // Replace the monsters of the wave, because the player could choose cards after defeating them.
  bronMonsterMgr!.RoundMonster = [];
  const target = { ...DEFAULT_MONSTER_SPEC, atk: 0, hp: 1e9, speed: 0 };
  void bronMonsterMgr!.createMonster(target, mainRole!.position.add({ x: 0, y: 300 }));
  await game.runSeconds(0.5);
  for (const { firstSkill } of curBackHeroProp) firstSkill!.cutCDLimt = 0.1;
  const startSkill = vi.spyOn(turnOrder, 'onSkillStarted');
  const countTurns = async (frameRate: number): Promise<number> => {
    startSkill.mockClear();
    await game.runFrames(5 * frameRate, 1 / frameRate);
    return startSkill.mock.calls.length;
  };
  const turns = await countTurns(60);
  for (const frameRate of [20, 15]) expect(await countTurns(frameRate)).toBeGreaterThan(0.95 * turns);
});

test('after the last wave, the reward is granted and the stored battle is deleted before the result appears', async () => {
  await startBattle(game, { Lv: 1 });
  await placeNewItems(DAGGER_ID);
  const { bronMonsterMgr } = getWorld();
  bronMonsterMgr!.resume(1, bronMonsterMgr!.allBatch - 1);
  const coins = Manager.vo.knapsackVo.has(Item.Coin);
  await startWave();
  await clearWave();
  expect(getRoundStatus()).toBe(RoundStatus.END);
  expect(Manager.vo.knapsackVo.has(Item.Coin)).toBeGreaterThan(coins);
  expect(hasSavedRun()).toBe(false);
  await waitUntil(() => !!UIManager.getView(`${BACKPACK_VIEW_FOLDER}M20_Pop_GameWIn`));
  expect(ModeBackpackHeroModel.instance.rVo.curPassLv).toBe(1);
});

const getCardView = () => UIManager.getView<FightBuffView>(`${BACKPACK_VIEW_FOLDER}M20_FightBuffView`);

/** Starts a wave in which the player has earned two card choices, but has only made the first one. */
async function startWaveWithOneCardDue(): Promise<void> {
  await startBattle(game, { Lv: 1 });
  await placeNewItems(DAGGER_ID);
  await startWave();
  for (const level of [2, 3]) Notifier.send(ListenID.Fight_LevelUp, level);
  await waitUntil(() => !!getCardView());
  getCardView()!.selectItem(getCardView()!.itemList[0].config.id);
  await waitUntil(() => !getCardView());
}

test("a card choice that is still due at the end of a battle doesn't open after the result", async () => {
  await startWaveWithOneCardDue();
  Notifier.send(ListenID.Fight_Win);
  await game.runSeconds(1);
  expect(UIManager.queue.map(({ type }) => type)).toEqual([`${BACKPACK_VIEW_FOLDER}M20_Pop_GameWIn`]);
});

test("a card choice that is still due when the hero dies doesn't cover the offer to revive him", async () => {
  await startWaveWithOneCardDue();
  getWorld().mainRole!.toDead();
  await game.runSeconds(1);
  expect([!!UIManager.getView(`${BACKPACK_VIEW_FOLDER}M20_Pop_Revive`), !!getCardView()]).toEqual([
    true,
    false,
  ]);
  Notifier.send(ListenID.Fight_ReliveSuccess);
  UIManager.Close(`${BACKPACK_VIEW_FOLDER}M20_Pop_Revive`);
  await game.runSeconds(1);
  await startWave();
  await waitUntil(() => !!getCardView());
});

test('if several fighters are ready, the one that has waited longest acts first', async () => {
  await startBattle(game, { Lv: 1 });
  const actingFighters: BackHeroProp[] = [];
  const { onSkill } = BackHeroProp.prototype;
  vi.spyOn(BackHeroProp.prototype, 'onSkill').mockImplementation(function (this: BackHeroProp, skill) {
    actingFighters.push(this);
    onSkill.call(this, skill);
  });
  for (const row of getWorld().bronMonsterMgr!.MonsterLv) row.hp = 1e9;
  await placeNewItems(...Array(9).fill(DAGGER_ID));
  await startWave();
  await waitUntil(() => getWorld().curBackHeroProp.length === 9);
  // With this short cooldown, each fighter is ready again long before all others have acted.
  for (const { firstSkill } of getWorld().curBackHeroProp) {
    firstSkill!.skillCfg.cd = 0.2;
    firstSkill!.checkGain();
  }
  await waitUntil(() => actingFighters.length >= 27);
  const last = actingFighters.slice(9, 18);
  expect(new Set(last).size).toBe(9);
  expect(actingFighters.slice(18, 27)).toEqual(last);
});

test('a weapon keeps firing if its explosions have a cooldown', async () => {
  Object.assign(Cfg.BagSkill.get(getBlastSkillId(GRENADE_ID))!, { cd: 1 });
  await startBattle(game, { Lv: 1 });
  for (const row of getWorld().bronMonsterMgr!.MonsterLv) row.hp = 1e9;
  await placeNewItems(Cfg.EquipMergeLv.find({ equipId: GRENADE_ID, lv: 1 })!.id);
  const onSkill = vi.spyOn(BackHeroProp.prototype, 'onSkill');
  await startWave();
  await waitUntil(() => onSkill.mock.calls.length === 3);
});

test('a merged weapon fires bullets with a different look', async () => {
  await startBattle(game, { Lv: 1 });
  const merged = Cfg.EquipMergeLv.get(DAGGER_ID + 2)!;
  await placeNewItems(DAGGER_ID, merged.id);
  for (const row of getWorld().bronMonsterMgr!.MonsterLv) row.hp = 1e9;
  await startWave();
  const bulletIds = new Set<number>();
  await waitUntil(() => {
    for (const { isActive, vo } of getWorld().bulletList) if (isActive) bulletIds.add(vo.bulletId);
    return bulletIds.size === 2;
  });
  expect(bulletIds).toContain(merged.bulletId);
});

test('the hero keeps breathing until his items attack', async () => {
  await startBattle(game, { Lv: 1 });
  await placeNewItems(DAGGER_ID);
  await startWave();
  const onBreath = vi.fn();
  getWorld().mainRole!.mySkeleton!.setCompletionListener(onBreath);
  await game.runSeconds(3);
  expect(onBreath).toHaveBeenCalledTimes(2);
});

test('damage reduces the armour first, then the home, and then the items in the order in which they were placed', async () => {
  await startBattle(game, { Lv: 1 });
  await placeNewItems(DAGGER_ID, GLOVES_ID);
  await startWave();
  const home = getWorld().mainRole!;
  const [dagger, gloves] = home.equipList;
  expect(gloves.curHp).toBeGreaterThan(0);
  home.addArmor(30, false);
  const hit = (val: number) => home.behit(home.getHurt().set({ baseVal: val }));
  const { curHp } = home;
  hit(30);
  expect([home.curArmor, home.curHp]).toEqual([0, curHp]);
  hit(curHp + dagger.curHp + 5);
  expect([home.curHp, dagger.curHp, gloves.curHp]).toEqual([0, 0, gloves.maxAllHp - 5]);
  expect(home.isDead).toBe(false);
  hit(gloves.curHp);
  expect(home.isDead).toBe(true);
});

test('a revived player can change his backpack before he plays the lost wave again', async () => {
  await startBattle(game, { Lv: 1 });
  await placeNewItems(DAGGER_ID);
  await startWave();
  const home = getWorld().mainRole!;
  home.toDead();
  await waitUntil(() => !!UIManager.getView(`${BACKPACK_VIEW_FOLDER}M20_Pop_Revive`));
  Notifier.send(ListenID.Fight_ReliveSuccess);
  UIManager.Close(`${BACKPACK_VIEW_FOLDER}M20_Pop_Revive`);
  expect([getRoundStatus(), getWorld().batchNum, home.isDead, home.curAllHp]).toEqual([
    RoundStatus.SELECTEQUIP,
    0,
    false,
    home.maxAllHp,
  ]);
  expect(getSilverAmount()).toBe(Manager.vo.switchVo.adReviveSliverCoin);
});

test('in the coin challenge, waves follow each other without a break, and the player keeps the coins that he has collected', async () => {
  await startBattle(game, { Lv: CHALLENGE_LEVEL_ID, PassType: PassType.ChallengeCoin });
  await placeNewItems(DAGGER_ID);
  await startWave();
  await waitUntil(() => {
    getWorld().clearAllMonster();
    return getWorld().batchNum === 2;
  });
  expect([getRoundStatus(), getWorld().rVo.batch]).toEqual([RoundStatus.BATTLE, 1]);
  getWorld().knapsackMgr.addGoods(Item.Coin, 70);
  getWorld().rVo.killNum = 9;
  const coins = Manager.vo.knapsackVo.has(Item.Coin);
  finishRun(getWorld(), true);
  expect(Manager.vo.knapsackVo.has(Item.Coin)).toBeGreaterThanOrEqual(coins + 70);
  expect(ModeBackpackHeroModel.instance.rVo.activityList[PassType.ChallengeCoin].data[0]).toBe(9);
});

test('the last wave of the coin challenge repeats until the time is up', async () => {
  await startBattle(game, { Lv: CHALLENGE_LEVEL_ID, PassType: PassType.ChallengeCoin });
  await placeNewItems(DAGGER_ID);
  await startWave();
  const waves = getWorld().bronMonsterMgr!;
  waves.batchNum = waves.allBatch;
  waves.changeGameStatus(RoundStatus.ONTICK);
  expect([waves.batchNum, waves.cutStatus]).toEqual([waves.allBatch, RoundStatus.BATTLE]);
  getWorld().rVo.countdownTime = 0.1;
  await game.runSeconds(0.5);
  expect(waves.cutStatus).toBe(RoundStatus.END);
});

test('the icons of the many buffs that the hero starts the coin challenge with leave the field visible', async () => {
  const equipment = ModeBackpackHeroModel.instance.userEquipPack.getList();
  const levels = equipment.map(({ lv }) => lv);
  for (const piece of equipment) piece.lv = 5;
  await startBattle(game, { Lv: CHALLENGE_LEVEL_ID, PassType: PassType.ChallengeCoin });
  equipment.forEach((piece, i) => {
    piece.lv = levels[i];
  });
  await placeNewItems(DAGGER_ID);
  await startWave();
  await game.runSeconds(1);
  const { content } = getWorld().uiView!.node.getComponentInChildren(UIBuffLayout)!;
  expect(content.children.length).toBeGreaterThan(30);
  expect(content.height).toBeLessThan(director.windowSize.height / 3);
});

test('a lost battle stops immediately, before the other monsters move in the same frame', async () => {
  await startBattle(game, { Lv: CHALLENGE_LEVEL_ID, PassType: PassType.ChallengeCoin });
  await placeNewItems(DAGGER_ID);
  await startWave();
  await waitUntil(() => getWorld().monsterMap.size >= 3);
  const error = vi.spyOn(log, 'error');
  const [first, ...others] = getWorld().monsterMap.map.values();
  vi.spyOn(first, 'onUpdate').mockImplementation(() => getWorld().mainRole!.toDead());
  const updates = others.map((monster) => vi.spyOn(monster, 'onUpdate'));
  await game.runFrames(3);
  expect(getRoundStatus()).toBe(RoundStatus.END);
  for (const update of updates) expect(update).not.toHaveBeenCalled();
  expect(error).not.toHaveBeenCalled();
});

test('the score of a challenge depends on its buffs and the cleared waves', async () => {
  const [[buffId, , scoreBonus]] = Cfg.activity.get(PassType.Challenge)!.buff!;
  await startBattle(game, { Lv: CHALLENGE_LEVEL_ID, PassType: PassType.Challenge, Buff: [buffId] });
  expect(getWorld().mainRole!.buffMgr!.get(buffId)).toBeTruthy();
  const challengeRecord = ModeBackpackHeroModel.instance.rVo.activityList[PassType.Challenge];
  const score = getWorld().curActivity!.score!;
  const before = challengeRecord.cgIntegral;
  const won = finishRun(getWorld(), true);
  expect(challengeRecord.cgIntegral - before).toBe(Math.ceil(score * (1 + scoreBonus)));
  finishRun(getWorld(), false);
  expect(challengeRecord.cgIntegral - before).toBe(Math.ceil(score * (1 + scoreBonus)));
  // Doubled score doesn't count towards the daily reward boxes, so the player isn't offered an ad for it.
  const { knapsackVo } = Manager.vo;
  const owned = knapsackVo.has(Item.score);
  const path = `${BACKPACK_VIEW_FOLDER}M20_Pop_GameWIn` as const;
  UIManager.Open(path, MVC.openArgs().setParam({ isWin: true, rewards: won }));
  await waitUntil(() => !!UIManager.getView(path));
  const result = UIManager.getView(path) as RunResultPopup;
  expect(result.nodeArr[1].active).toBe(false);
  result.getReward();
  expect(knapsackVo.has(Item.score) - owned).toBe(Math.ceil(score * (1 + scoreBonus)));
  expect(challengeRecord.cgIntegral - before).toBe(Math.ceil(score * (1 + scoreBonus)));
});

test('after a lost battle, the player receives a reward for the waves that he has cleared', async () => {
  await startBattle(game, { Lv: 5 });
  const { bronMonsterMgr } = getWorld();
  bronMonsterMgr!.resume(5, 3);
  const wonWaveShare = 2 / bronMonsterMgr!.allBatch;
  const expectedAmounts = Cfg.BagModeLv.get(5)!.gameWinReward.map(([, num]) => Math.ceil(num * wonWaveShare));
  const getTotal = (amounts: number[]) => amounts.reduce((whole, amount) => whole + amount, 0);
  expect(getTotal(finishRun(getWorld(), false).map(({ num }) => num))).toBe(getTotal(expectedAmounts));
});

test("after a lost challenge, the button for the equipment page doesn't open the challenge instead", async () => {
  await startBattle(game, { Lv: CHALLENGE_LEVEL_ID, PassType: PassType.Challenge });
  Notifier.send(ListenID.Fight_End);
  const path = `${BACKPACK_VIEW_FOLDER}M20_Pop_GameFail` as const;
  await waitUntil(() => !!UIManager.getView(path));
  UIManager.getView(path)!.onClickToEquip();
  await game.runSeconds(1);
  expect(UIManager.isOpenOrLoading(`${BACKPACK_VIEW_FOLDER}M20_ChallengeView`)).toBe(false);
});

test('monsters in challenges hit about as hard as those in the chapter that unlocks the challenges', () => {
  const hit = (lv: number, round: number) =>
    Math.max(...Cfg.bagMonsterLv.filter({ lv, round }).map(({ atk }) => atk!));
  const { unlockChapter } = Cfg.activity.get(PassType.Challenge)!;
  for (const round of [1, 4, 9]) {
    expect(hit(CHALLENGE_LEVEL_ID, round)).toBeLessThan(3 * hit(unlockChapter, round));
  }
});

test('starting a challenge costs both energy and an attempt, or nothing if the player lacks one of them', () => {
  const { knapsackVo } = Manager.vo;
  const challengeRecord = ModeBackpackHeroModel.instance.rVo.activityList[PassType.ChallengeCoin];
  const getState = () => [knapsackVo.has(Item.Energy), challengeRecord.cgNum];
  knapsackVo.set({ id: Item.Energy, num: 0 } as never);
  challengeRecord.cgNum = 2;
  expect([payForChallenge(PassType.ChallengeCoin), ...getState()]).toEqual([false, 0, 2]);
  knapsackVo.addGoods(Item.Energy, 7);
  expect([payForChallenge(PassType.ChallengeCoin), ...getState()]).toEqual([true, 2, 1]);
  knapsackVo.addGoods(Item.Energy, 7);
  challengeRecord.cgNum = 0;
  expect([payForChallenge(PassType.ChallengeCoin), ...getState()]).toEqual([false, 9, 0]);
});
