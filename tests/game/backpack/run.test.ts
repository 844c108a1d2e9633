/*
 * Plays backpack battles on a simulated stage and checks their course: waves, silver, game speed,
 * order of attacks, damage, revival, rewards and challenges. Most tests open a run, place
 * equipment and call startWave, then let frames pass with waitUntil until the battle reaches a
 * certain status. They often shorten the way by jumping to a later wave, killing monsters directly
 * or sending the notification that a view would send. All tests share one stage and the player's
 * data, so rewards are measured as differences and afterEach ends the run. The last two tests need
 * no battle and work on the tables and the player's data.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { log } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AccelerateCtr } from '#game/module/fight/ui/AccelerateCtr';
import { ItemController } from '#game/module/item/ItemController';
import { BackHeroProp } from '#game/module/ModeBackpackHero/game/BackHeroProp';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/definitions';
import { finishRun } from '#game/module/ModeBackpackHero/game/finishRun';
import { ModeBackpackHeroController } from '#game/module/ModeBackpackHero/ModeBackpackHeroController';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { PassType } from '#game/module/ModeBackpackHero/PassType';
import { CHALLENGE_LEVEL, payForChallenge } from '#game/module/ModeBackpackHero/runs/challenges';
import { hasStoredRun } from '#game/module/ModeBackpackHero/runs/startRun';
import { LESSON_DONE_KEY } from '#game/module/ModeBackpackHero/view/pack/PackLesson';
import type { RunResult } from '#game/module/ModeBackpackHero/view/RunResult';
import { ModeChainsController } from '#game/module/ModeChains/ModeChainsController';
import { fightStage } from '../fight/fightStage';
import { getPackView, openRun, placeEquipment, run } from './packStage';

const VIEW_FOLDER = 'ui/ModeBackpackHero/';
const DAGGER_ID = 1;
const GLOVES_ID = 21;

let stage: Stage;
beforeAll(async () => {
  stage = await fightStage();
  // The controllers have to exist before Login_Finish is sent, or they would miss it.
  for (const Controller of [ItemController, ModeBackpackHeroController, ModeChainsController])
    new Controller();
  Notifier.send(ListenID.Login_Finish);
  // The player counts as experienced, so no tutorial interferes with the steps of the tests.
  Manager.vo.userVo.gameCount = 5;
  ModeBackpackHeroModel.instance.fightinfopack.setVal(LESSON_DONE_KEY);
});

afterEach(async () => {
  // Spies on a prototype or on the log would otherwise stay active in the following tests.
  vi.restoreAllMocks();
  // The keys are copied first, because closing a view can change the map during the loop.
  for (const path of [...UIManager.views.keys()]) if (/M20_Pop/.test(path)) UIManager.Close(path);
  // Ends the run completely, so that the next openRun starts a new battle instead of continuing
  // this one.
  Notifier.send(ListenID.Fight_ClickBackHome);
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(1);
});

const status = (): RoundStatus | undefined => run().bronMonsterMgr?.cutStatus;
const silver = (): number => run().knapsackMgr.has(Item.silver);

/**
 * Runs frames until the condition holds. The condition is tested before the first frame, so
 * nothing happens if it is already met, and then once per frame, which lets callers do work in it.
 * After 6000 frames it fails with the current status, instead of letting the test hang.
 */
async function waitUntil(isReached: () => boolean): Promise<void> {
  for (let frame = 0; !isReached(); frame++) {
    if (frame > 6000) throw new Error(`The expected state is never reached: ${status()}`);
    await stage.frame();
  }
}

async function startWave(): Promise<void> {
  getPackView().onBtn(null, 'StartGame');
  await waitUntil(() => status() === RoundStatus.BATTLE);
}

/** Kills each monster of the wave as soon as it appears. */
async function clearWave(): Promise<void> {
  // Monsters appear bit by bit, so a single call wouldn't be enough. The status is read after the
  // kill, which ends the loop in the same frame in which the wave is over.
  await waitUntil(() => {
    run().clearAllMonster();
    return status() !== RoundStatus.BATTLE;
  });
}

test('the player receives the silver for a wave before the backpack opens again', async () => {
  await openRun(stage, { Lv: 1 });
  await placeEquipment(DAGGER_ID);
  await startWave();
  expect(run().rVo.batch).toBe(0);
  await clearWave();
  // The wave is over, but it isn't counted yet and its silver hasn't arrived. This is the interval
  // in which a backpack that opened too early would show 0 silver.
  expect([status(), run().rVo.batch, silver()]).toEqual([RoundStatus.ONTICK, 0, 0]);
  await waitUntil(() => status() === RoundStatus.SELECTEQUIP);
  expect(silver()).toBeGreaterThan(0);
  expect([run().rVo.batch, run().batchNum]).toEqual([1, 1]);
});

test('the game speed that the player has chosen applies to every wave', async () => {
  await openRun(stage, { Lv: 1 });
  await placeEquipment(DAGGER_ID);
  await startWave();
  run().uiView!.node.getComponentInChildren(AccelerateCtr)!.setUnlock(2);
  // Noted instead of written as a number, so the test doesn't depend on the speed that belongs to
  // this choice.
  const { gameSpeed } = run();
  // Jumps straight to the backpack without clearing the wave. The speed has to drop to 1 there and
  // return with the next wave.
  run().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  expect(run().gameSpeed).toBe(1);
  await stage.seconds(1);
  await startWave();
  expect(run().gameSpeed).toBe(gameSpeed);
});

test('after the last wave, the reward is granted and the stored battle is deleted before the result appears', async () => {
  await openRun(stage, { Lv: 1 });
  await placeEquipment(DAGGER_ID);
  const { bronMonsterMgr } = run();
  // Continues at the last wave: of 10 waves, for example, 9 would count as done.
  bronMonsterMgr!.resume(1, bronMonsterMgr!.allBatch - 1);
  const coins = Manager.vo.knapsackVo.has(Item.Coin);
  await startWave();
  await clearWave();
  // No frame passes between the end of the wave and these checks, so reward and deletion can't
  // depend on the result view, which is awaited afterwards.
  expect(status()).toBe(RoundStatus.END);
  expect(Manager.vo.knapsackVo.has(Item.Coin)).toBeGreaterThan(coins);
  expect(hasStoredRun()).toBe(false);
  await waitUntil(() => !!UIManager.getView(`${VIEW_FOLDER}M20_Pop_GameWIn`));
  expect(ModeBackpackHeroModel.instance.rVo.curPassLv).toBe(1);
});

test('if several fighters are ready, the one that has waited longest acts first', async () => {
  await openRun(stage, { Lv: 1 });
  const order: BackHeroProp[] = [];
  // The original method is kept before the spy replaces it. The spy notes the fighter and then
  // calls the original, so the battle goes on normally.
  const { onSkill } = BackHeroProp.prototype;
  vi.spyOn(BackHeroProp.prototype, 'onSkill').mockImplementation(function (this: BackHeroProp, skill) {
    order.push(this);
    onSkill.call(this, skill);
  });
  // With this many hit points the monsters survive, and the wave doesn't end before 27 actions
  // have been recorded.
  for (const row of run().bronMonsterMgr!.MonsterLv) row.hp = 1e9;
  await placeEquipment(...Array(9).fill(DAGGER_ID));
  await startWave();
  await waitUntil(() => run().curBackHeroProp.length === 9);
  // With this short cooldown, each fighter is ready again long before all others have acted.
  for (const { firstSkill } of run().curBackHeroProp) {
    firstSkill!.skillCfg.cd = 0.2;
    firstSkill!.checkGain();
  }
  await waitUntil(() => order.length >= 27);
  // The 27 actions are three rounds of nine. The first is ignored, because the cooldowns were
  // changed while it may already have been under way. In the second, nine different fighters must
  // act, and the third must repeat their order.
  const last = order.slice(9, 18);
  expect(new Set(last).size).toBe(9);
  expect(order.slice(18, 27)).toEqual(last);
});

test('a merged weapon fires bullets with a different look', async () => {
  await openRun(stage, { Lv: 1 });
  const merged = Cfg.EquipMergeLv.get(DAGGER_ID + 2)!;
  await placeEquipment(DAGGER_ID, merged.id);
  for (const row of run().bronMonsterMgr!.MonsterLv) row.hp = 1e9;
  await startWave();
  const looks = new Set<number>();
  // Bullets are looked at in every frame, because they may be gone soon. Inactive entries of the
  // list are skipped, as they aren't flying.
  await waitUntil(() => {
    for (const { isActive, vo } of run().bulletList) if (isActive) looks.add(vo.bulletId);
    return looks.size === 2;
  });
  expect(looks).toContain(merged.bulletId);
});

test('damage reduces the armour first, then the home, and then the items in the order in which they were placed', async () => {
  await openRun(stage, { Lv: 1 });
  await placeEquipment(DAGGER_ID, GLOVES_ID);
  await startWave();
  const home = run().mainRole!;
  // The list follows the order of placement, which decides who is damaged first.
  const [dagger, gloves] = home.equipList;
  expect(gloves.curHp).toBeGreaterThan(0);
  home.addArmor(30, false);
  const hit = (val: number) => home.behit(home.getHurt().set({ baseVal: val }));
  const { curHp } = home;
  // Uses up the armour exactly, so the home must not lose anything.
  hit(30);
  expect([home.curArmor, home.curHp]).toEqual([0, curHp]);
  // With 100 hit points for the home and 10 for the dagger, this would be a hit of 115: both drop
  // to 0 and the remaining 5 go to the gloves.
  hit(curHp + dagger.curHp + 5);
  expect([home.curHp, dagger.curHp, gloves.curHp]).toEqual([0, 0, gloves.maxAllHp - 5]);
  // The home itself has no hit points left, but the battle is lost only when the last item has
  // none either.
  expect(home.isDead).toBe(false);
  hit(gloves.curHp);
  expect(home.isDead).toBe(true);
});

test('a revived player can change his backpack before he plays the lost wave again', async () => {
  await openRun(stage, { Lv: 1 });
  await placeEquipment(DAGGER_ID);
  await startWave();
  const home = run().mainRole!;
  home.toDead();
  await waitUntil(() => !!UIManager.getView(`${VIEW_FOLDER}M20_Pop_Revive`));
  // Stands for a successful revival. The view is then closed by hand, as nobody has used its
  // button.
  Notifier.send(ListenID.Fight_ReliveSuccess);
  UIManager.Close(`${VIEW_FOLDER}M20_Pop_Revive`);
  // The number of the wave is back at 0, so the lost wave is played again, and the hit points are
  // full.
  expect([status(), run().batchNum, home.isDead, home.curAllHp]).toEqual([
    RoundStatus.SELECTEQUIP,
    0,
    false,
    home.maxAllHp,
  ]);
  // The first wave was lost and paid nothing, so all the silver comes from the revival.
  expect(silver()).toBe(Manager.vo.switchVo.adReviveSliverCoin);
});

test('in the coin challenge, waves follow each other without a break, and the player keeps the coins that he has collected', async () => {
  await openRun(stage, { Lv: CHALLENGE_LEVEL, PassType: PassType.ChallengeCoin });
  await placeEquipment(DAGGER_ID);
  await startWave();
  await waitUntil(() => {
    run().clearAllMonster();
    return run().batchNum === 2;
  });
  // The second wave is already running while one wave counts as finished. In a normal battle, the
  // backpack would have opened in between.
  expect([status(), run().rVo.batch]).toEqual([RoundStatus.BATTLE, 1]);
  run().knapsackMgr.addGoods(Item.Coin, 70);
  run().rVo.killNum = 9;
  const coins = Manager.vo.knapsackVo.has(Item.Coin);
  finishRun(run(), true);
  // The reward of the challenge may add further coins, so 70 is the lower limit.
  expect(Manager.vo.knapsackVo.has(Item.Coin)).toBeGreaterThanOrEqual(coins + 70);
  expect(ModeBackpackHeroModel.instance.rVo.activityList[PassType.ChallengeCoin].data[0]).toBe(9);
});

test('a lost battle stops immediately, before the other monsters move in the same frame', async () => {
  await openRun(stage, { Lv: CHALLENGE_LEVEL, PassType: PassType.ChallengeCoin });
  await placeEquipment(DAGGER_ID);
  await startWave();
  // At least two other monsters must follow the first one, or there would be nothing left to stop.
  await waitUntil(() => run().monsterMap.size >= 3);
  const error = vi.spyOn(log, 'error');
  const [first, ...others] = run().monsterMap.map.values();
  // A map keeps the order of insertion, so the first monster is updated before the others and ends
  // the battle in the middle of that loop.
  vi.spyOn(first, 'onUpdate').mockImplementation(() => run().mainRole!.toDead());
  // These spies still call the real method. They only record whether it ran.
  const updates = others.map((monster) => vi.spyOn(monster, 'onUpdate'));
  await stage.frames(3);
  expect(status()).toBe(RoundStatus.END);
  for (const update of updates) expect(update).not.toHaveBeenCalled();
  expect(error).not.toHaveBeenCalled();
});

test('the score of a challenge depends on its buffs and the cleared waves', async () => {
  // Takes the id of the first buff and its third value, the share by which it raises the score.
  // With a share of 0.5, a score of 25 would count as 38, because 37.5 is rounded up.
  const [[boon, , more]] = Cfg.activity.get(PassType.Challenge)!.buff!;
  await openRun(stage, { Lv: CHALLENGE_LEVEL, PassType: PassType.Challenge, Buff: [boon] });
  expect(run().mainRole!.buffMgr!.get(boon)).toBeTruthy();
  const day = ModeBackpackHeroModel.instance.rVo.activityList[PassType.Challenge];
  const score = run().curActivity!.score!;
  const before = day.cgIntegral;
  const won = finishRun(run(), true);
  expect(day.cgIntegral - before).toBe(Math.ceil(score * (1 + more)));
  // A second call for the same run must not add the score again.
  finishRun(run(), false);
  expect(day.cgIntegral - before).toBe(Math.ceil(score * (1 + more)));
  // After an ad, the player receives the score a second time, but it doesn't count towards the reward boxes of the day.
  const { knapsackVo } = Manager.vo;
  // Read after the first reward was granted, so the difference below contains just the second one.
  const owned = knapsackVo.has(Item.score);
  const path = `${VIEW_FOLDER}M20_Pop_GameWIn` as const;
  UIManager.Open(path, MVC.openArgs().setParam({ isWin: true, rewards: won }));
  await waitUntil(() => !!UIManager.getView(path));
  (UIManager.getView(path) as RunResult).getReward();
  expect(knapsackVo.has(Item.score) - owned).toBe(Math.ceil(score * (1 + more)));
  expect(day.cgIntegral - before).toBe(Math.ceil(score * (1 + more)));
});

test('after a lost battle, the player receives a reward for the waves that he has cleared', async () => {
  await openRun(stage, { Lv: 5 });
  const { bronMonsterMgr } = run();
  bronMonsterMgr!.resume(5, 3);
  // Continuing at wave 3 means that two waves are cleared. With 20 waves, a reward of 50 would
  // shrink to 5. Each amount is rounded up before the sum is taken.
  const share = 2 / bronMonsterMgr!.allBatch;
  const all = Cfg.BagModeLv.get(5)!.gameWinReward.map(([, num]) => Math.ceil(num * share));
  const sum = (amounts: number[]) => amounts.reduce((whole, amount) => whole + amount, 0);
  expect(sum(finishRun(run(), false).map(({ num }) => num))).toBe(sum(all));
});

test('monsters in challenges hit about as hard as those in the chapter that unlocks the challenges', () => {
  // Finds the strongest attack among the monsters of one round of a level.
  const hit = (lv: number, round: number) =>
    Math.max(...Cfg.bagMonsterLv.filter({ lv, round }).map(({ atk }) => atk!));
  const { unlockChapter } = Cfg.activity.get(PassType.Challenge)!;
  for (const round of [1, 4, 9]) {
    expect(hit(CHALLENGE_LEVEL, round)).toBeLessThan(3 * hit(unlockChapter, round));
  }
});

test('starting a challenge costs both energy and an attempt, or nothing if the player lacks one of them', () => {
  const { knapsackVo } = Manager.vo;
  const day = ModeBackpackHeroModel.instance.rVo.activityList[PassType.ChallengeCoin];
  const state = () => [knapsackVo.has(Item.Energy), day.cgNum];
  knapsackVo.set({ id: Item.Energy, num: 0 } as never);
  day.cgNum = 2;
  // The elements are evaluated from left to right, so the state is read after the attempt to pay.
  // Without energy, the two attempts must remain.
  expect([payForChallenge(PassType.ChallengeCoin), ...state()]).toEqual([false, 0, 2]);
  knapsackVo.addGoods(Item.Energy, 7);
  const fitted = ModeBackpackHeroModel.instance.userEquipPack.equipped.length;
  // With at least 8 equipped items, the challenge costs 5 of the 7 energy and one of the two
  // attempts. With fewer, it is refused and nothing is taken.
  expect([payForChallenge(PassType.ChallengeCoin), ...state()]).toEqual(
    fitted >= 8 ? [true, 2, 1] : [false, 7, 2],
  );
  day.cgNum = 0;
  expect(payForChallenge(PassType.ChallengeCoin)).toBe(false);
});
