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
import { RoundStatus } from '#game/module/ModeBackpackHero/game/kinds';
import { settleRun } from '#game/module/ModeBackpackHero/game/settleRun';
import { ModeBackpackHeroController } from '#game/module/ModeBackpackHero/ModeBackpackHeroController';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { PassType } from '#game/module/ModeBackpackHero/PassType';
import { CHALLENGE_LEVEL, payChallenge } from '#game/module/ModeBackpackHero/runs/challengeDay';
import { hasStoredRun } from '#game/module/ModeBackpackHero/runs/startRun';
import { LEARNED } from '#game/module/ModeBackpackHero/view/pack/PackLesson';
import type { RunResult } from '#game/module/ModeBackpackHero/view/RunResult';
import { ModeChainsController } from '#game/module/ModeChains/ModeChainsController';
import { fightStage } from '../fight/fightStage';
import { openRun, pack, run } from './runStage';

const VIEWS = 'ui/ModeBackpackHero/';
const DAGGER = 1;
const GLOVES = 21;

let stage: Stage;
beforeAll(async () => {
  stage = await fightStage();
  for (const Controller of [ItemController, ModeBackpackHeroController, ModeChainsController])
    new Controller();
  Notifier.send(ListenID.Login_Finish);
  Manager.vo.userVo.gameCount = 5;
  ModeBackpackHeroModel.instance.fightinfopack.setVal(LEARNED);
});

afterEach(async () => {
  vi.restoreAllMocks();
  for (const path of [...UIManager.views.keys()]) if (/M20_Pop/.test(path)) UIManager.Close(path);
  Notifier.send(ListenID.Fight_ClickBackHome);
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(1);
});

const status = (): RoundStatus | undefined => run().bronMonsterMgr?.cutStatus;
const silver = (): number => run().knapsackMgr.has(Item.silver);

async function until(isThere: () => boolean): Promise<void> {
  for (let frame = 0; !isThere(); frame++) {
    if (frame > 6000) throw new Error(`Nothing comes of it: ${status()}`);
    await stage.frame();
  }
}

/** Lays things into free cells. */
async function arm(...rows: number[]): Promise<void> {
  for (const id of rows) {
    const item = await pack().newProp(Cfg.EquipMergeLv.get(id)!);
    const free = pack().grid.cells.filter(({ equipmentID }) => equipmentID === undefined);
    pack().setInPack(item, free.slice(0, item.pointList.length));
  }
}

async function beginWave(): Promise<void> {
  pack().onBtn(null, 'StartGame');
  await until(() => status() === RoundStatus.BATTLE);
}

/** Nobody who comes lives long. */
async function clearWave(): Promise<void> {
  await until(() => {
    run().clearAllMonster();
    return status() !== RoundStatus.BATTLE;
  });
}

test('a cleared wave pays before the pack opens for the next one', async () => {
  await openRun(stage, { Lv: 1 });
  await arm(DAGGER);
  await beginWave();
  expect(run().rVo.batch).toBe(0);
  await clearWave();
  expect([status(), run().rVo.batch, silver()]).toEqual([RoundStatus.ONTICK, 0, 0]);
  await until(() => status() === RoundStatus.SELECTEQUIP);
  expect(silver()).toBeGreaterThan(0);
  expect([run().rVo.batch, run().batchNum]).toEqual([1, 1]);
});

test('the speed that the player has chosen holds in every wave', async () => {
  await openRun(stage, { Lv: 1 });
  await arm(DAGGER);
  await beginWave();
  run().uiView!.node.getComponentInChildren(AccelerateCtr)!.setUnlock(2);
  const { gameSpeed } = run();
  run().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  expect(run().gameSpeed).toBe(1);
  await stage.seconds(1);
  await beginWave();
  expect(run().gameSpeed).toBe(gameSpeed);
});

test('the last wave ends with its boss; the run is paid and gone before its result is seen', async () => {
  await openRun(stage, { Lv: 1 });
  await arm(DAGGER);
  const { bronMonsterMgr } = run();
  bronMonsterMgr!.resume(1, bronMonsterMgr!.allBatch - 1);
  const coins = Manager.vo.knapsackVo.has(Item.Coin);
  await beginWave();
  await clearWave();
  expect(status()).toBe(RoundStatus.END);
  expect(Manager.vo.knapsackVo.has(Item.Coin)).toBeGreaterThan(coins);
  expect(hasStoredRun()).toBe(false);
  await until(() => !!UIManager.getView(`${VIEWS}M20_Pop_GameWIn`));
  expect(ModeBackpackHeroModel.instance.rVo.curPassLv).toBe(1);
});

test('of those who are ready, the one who has waited longest acts first', async () => {
  await openRun(stage, { Lv: 1 });
  const order: BackHeroProp[] = [];
  const { onSkill } = BackHeroProp.prototype;
  vi.spyOn(BackHeroProp.prototype, 'onSkill').mockImplementation(function (this: BackHeroProp, skill) {
    order.push(this);
    onSkill.call(this, skill);
  });
  for (const row of run().bronMonsterMgr!.MonsterLv) row.hp = 1e9;
  await arm(...Array(9).fill(DAGGER));
  await beginWave();
  await until(() => run().curBackHeroProp.length === 9);
  // Each could act again long before the others have had their turn.
  for (const { firstSkill } of run().curBackHeroProp) {
    firstSkill!.skillCfg.cd = 0.2;
    firstSkill!.checkGain();
  }
  await until(() => order.length >= 27);
  const last = order.slice(9, 18);
  expect(new Set(last).size).toBe(9);
  expect(order.slice(18, 27)).toEqual(last);
});

test('a merged weapon is known by its shots', async () => {
  await openRun(stage, { Lv: 1 });
  const merged = Cfg.EquipMergeLv.get(DAGGER + 2)!;
  await arm(DAGGER, merged.id);
  for (const row of run().bronMonsterMgr!.MonsterLv) row.hp = 1e9;
  await beginWave();
  const looks = new Set<number>();
  await until(() => {
    for (const { isActive, vo } of run().bulletList) if (isActive) looks.add(vo.bulletId);
    return looks.size === 2;
  });
  expect(looks).toContain(merged.bulletId);
});

test('a hit goes to the armour, then to the home, then to the pieces as they were placed', async () => {
  await openRun(stage, { Lv: 1 });
  await arm(DAGGER, GLOVES);
  await beginWave();
  const home = run().mainRole!;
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

test('who comes back packs first, and meets the lost wave again', async () => {
  await openRun(stage, { Lv: 1 });
  await arm(DAGGER);
  await beginWave();
  const home = run().mainRole!;
  home.toDead();
  await until(() => !!UIManager.getView(`${VIEWS}M20_Pop_Revive`));
  Notifier.send(ListenID.Fight_ReliveSuccess);
  UIManager.Close(`${VIEWS}M20_Pop_Revive`);
  expect([status(), run().batchNum, home.isDead, home.curAllHp]).toEqual([
    RoundStatus.SELECTEQUIP,
    0,
    false,
    home.maxAllHp,
  ]);
  expect(silver()).toBe(Manager.vo.switchVo.adReviveSliverCoin);
});

test('a coin run goes on without the pack, and pays what was picked up', async () => {
  await openRun(stage, { Lv: CHALLENGE_LEVEL, PassType: PassType.ChallengeCoin });
  await arm(DAGGER);
  await beginWave();
  await until(() => {
    run().clearAllMonster();
    return run().batchNum === 2;
  });
  expect([status(), run().rVo.batch]).toEqual([RoundStatus.BATTLE, 1]);
  run().knapsackMgr.addGoods(Item.Coin, 70);
  run().rVo.killNum = 9;
  const coins = Manager.vo.knapsackVo.has(Item.Coin);
  settleRun(run(), true);
  expect(Manager.vo.knapsackVo.has(Item.Coin)).toBeGreaterThanOrEqual(coins + 70);
  expect(ModeBackpackHeroModel.instance.rVo.activityList[PassType.ChallengeCoin].data[0]).toBe(9);
});

test('a run that is lost ends with the blow that decides it', async () => {
  await openRun(stage, { Lv: CHALLENGE_LEVEL, PassType: PassType.ChallengeCoin });
  await arm(DAGGER);
  await beginWave();
  await until(() => run().monsterMap.size >= 3);
  const error = vi.spyOn(log, 'error');
  const [first, ...others] = run().monsterMap.map.values();
  vi.spyOn(first, 'onUpdate').mockImplementation(() => run().mainRole!.toDead());
  const updates = others.map((monster) => vi.spyOn(monster, 'onUpdate'));
  await stage.frames(3);
  expect(status()).toBe(RoundStatus.END);
  for (const update of updates) expect(update).not.toHaveBeenCalled();
  expect(error).not.toHaveBeenCalled();
});

test('of the score, buffs and cleared waves decide', async () => {
  const [[boon, , more]] = Cfg.activity.get(PassType.Challenge)!.buff!;
  await openRun(stage, { Lv: CHALLENGE_LEVEL, PassType: PassType.Challenge, Buff: [boon] });
  expect(run().mainRole!.buffMgr!.get(boon)).toBeTruthy();
  const day = ModeBackpackHeroModel.instance.rVo.activityList[PassType.Challenge];
  const score = run().curActivity!.score!;
  const before = day.cgIntegral;
  const won = settleRun(run(), true);
  expect(day.cgIntegral - before).toBe(Math.ceil(score * (1 + more)));
  settleRun(run(), false);
  expect(day.cgIntegral - before).toBe(Math.ceil(score * (1 + more)));
  // A video brings it again, but not for the day's boxes.
  const { knapsackVo } = Manager.vo;
  const owned = knapsackVo.has(Item.score);
  const path = `${VIEWS}M20_Pop_GameWIn` as const;
  UIManager.Open(path, MVC.openArgs().setParam({ isWin: true, paid: won }));
  await until(() => !!UIManager.getView(path));
  (UIManager.getView(path) as RunResult).getReward();
  expect(knapsackVo.has(Item.score) - owned).toBe(Math.ceil(score * (1 + more)));
  expect(day.cgIntegral - before).toBe(Math.ceil(score * (1 + more)));
});

test('a lost run pays for the waves that were cleared', async () => {
  await openRun(stage, { Lv: 5 });
  const { bronMonsterMgr } = run();
  bronMonsterMgr!.resume(5, 3);
  const share = 2 / bronMonsterMgr!.allBatch;
  const all = Cfg.BagModeLv.get(5)!.gameWinReward.map(([, num]) => Math.ceil(num * share));
  const sum = (amounts: number[]) => amounts.reduce((whole, amount) => whole + amount, 0);
  expect(sum(settleRun(run(), false).map(({ num }) => num))).toBe(sum(all));
});

test('monsters of the challenges hit like those of the chapters in which they open', () => {
  const hit = (lv: number, round: number) =>
    Math.max(...Cfg.bagMonsterLv.filter({ lv, round }).map(({ atk }) => atk!));
  const { unlockChapter } = Cfg.activity.get(PassType.Challenge)!;
  for (const round of [1, 4, 9]) {
    expect(hit(CHALLENGE_LEVEL, round)).toBeLessThan(3 * hit(unlockChapter, round));
  }
});

test('a challenge costs energy and a try, or nothing', () => {
  const { knapsackVo } = Manager.vo;
  const day = ModeBackpackHeroModel.instance.rVo.activityList[PassType.ChallengeCoin];
  const state = () => [knapsackVo.has(Item.Energy), day.cgNum];
  knapsackVo.set({ id: Item.Energy, num: 0 } as never);
  day.cgNum = 2;
  expect([payChallenge(PassType.ChallengeCoin), ...state()]).toEqual([false, 0, 2]);
  knapsackVo.addGoods(Item.Energy, 7);
  const fitted = ModeBackpackHeroModel.instance.userEquipPack.fitted.length;
  expect([payChallenge(PassType.ChallengeCoin), ...state()]).toEqual(
    fitted >= 8 ? [true, 2, 1] : [false, 7, 2],
  );
  day.cgNum = 0;
  expect(payChallenge(PassType.ChallengeCoin)).toBe(false);
});
