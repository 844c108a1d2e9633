/*
 * Plays the levels of the horde defence in one shared headless game, and checks how fights start
 * and end, what gates do to the turret, how dragons react to losses and where enemies and bullets
 * may be. Gates are tested in two ways: some tests build a `GateSide` from a row of buff id,
 * operator and amount and apply it to the turret's skill, and another lets a real gate arrive.
 * Tests that change global values put them back, because only the level is renewed between tests.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import { assets, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GAME_MODES } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import { GateSide, Operator } from '#game/module/ModeTideDefend/game/GateSide';
import { MonstarRailing } from '#game/module/ModeTideDefend/game/MonstarRailing';
import type { MonstarTideDragon } from '#game/module/ModeTideDefend/game/MonstarTideDragon';
import type { MTideDefendRmod } from '#game/module/ModeTideDefend/game/MTideDefendRmod';
import type { SpawningMgr } from '#game/module/ModeTideDefend/game/SpawningMgr';
import type { TideDefendWorld } from '#game/module/ModeTideDefend/game/TideDefendWorld';
import { TideDefendDragonType } from '#game/module/ModeTideDefend/TideDefendModel';
import type { LevelResult } from '#game/module/miniGames/LevelResult';
import { HALF_FIELD_WIDTH } from '#game/module/miniGames/LevelWorld';
import { miniGameLevelIds } from '../../../assets/tables/facts/miniGameLevels';
import { hordeDefenseWaves } from '../../../assets/tables/waves/tideDefend';
import {
  createGameForMiniGame,
  getResultView,
  leaveLevel,
  openLevel,
  waitForLevelStart,
} from './miniGameFixtures';

const TIDE_MODE_ID = 34;
const DAMAGE_BUFF_ID = 4000;
const SHOT_INTERVAL_BUFF_ID = 4001;
const BULLET_COUNT_BUFF_ID = 4002;

const game = await createGameForMiniGame(TIDE_MODE_ID);
afterAll(() => game.end());
afterEach(() => leaveLevel(game));
const openTideLevel = (id: number) => openLevel<TideDefendWorld>(game, TIDE_MODE_ID, id);

it('a fight starts when its level is loaded and the player has closed all alerts', async () => {
  const showAlert = async () => {
    AlertManager.showSelectAlert({ desc: '是否观看广告刷新属性' });
    await game.runSeconds(1);
  };
  const closeAlert = async () => {
    UIManager.Close('ui/common/alert/SelectAlert');
    await game.runSeconds(1);
  };
  // Holding back the hero's prefab keeps the level loading for as long as the test needs to open
  // and close alerts.
  const heroLoads = game.loadInterceptor.hold(GAME_MODES[TIDE_MODE_ID]!.heroPrefabPath!);
  Notifier.send(ListenID.Game_Load, TIDE_MODE_ID, MVC.openArgs().setParam({ id: 4000 }));
  await game.runSeconds(2);
  // Indexing the enum with its number yields the name of the state, which makes failures readable.
  const getState = () => Game.State[Game.mgr!.gameState];
  await showAlert();
  await closeAlert();
  // Closing an alert must not start a fight whose level is still loading.
  expect(getState()).toBe('NONE');
  await showAlert();
  heroLoads.release();
  await game.runSeconds(1);
  // Now the alert is still open when loading ends, so the fight waits in a pause until it is
  // closed.
  expect(getState()).toBe('PAUSE');
  await closeAlert();
  expect([getState(), Game.mgr!.colliderWorld.enable]).toEqual(['START', true]);
});

it('bullets turn the loss at a gate into a gain, and no gate reduces the damage to 0', async () => {
  const { mainRole } = await openTideLevel(4000);
  const damageGate = new GateSide([DAMAGE_BUFF_ID, Operator.Subtract, 3]);
  const gateTexts = [];
  // The test raises the bonus itself instead of shooting at the gate, and notes the text after
  // each step.
  for (; damageGate.bonusFromHits < 5; damageGate.bonusFromHits++)
    gateTexts.push(damageGate.getChangeBuffNum().text);
  // The gate skips 0, so a loss of 1 is followed by a gain of 1.
  expect(gateTexts).toEqual(['伤害-2', '伤害-1', '伤害+1']);
  const skill = mainRole!.firstSkill!;
  // Subtracting 998 from a damage of 10 would give -988, but the damage stops at 1.
  new GateSide([DAMAGE_BUFF_ID, Operator.Subtract, 999]).setRealValue(skill, {
    bonusAmount: -998,
    sign: Operator.Subtract,
    text: '',
  });
  expect(skill.skillCfg.dam).toBe(1);
  const bulletGate = new GateSide([BULLET_COUNT_BUFF_ID, Operator.Add, 1]);
  bulletGate.bonusFromHits = 40;
  // A bonus of 40 would offer far more bullets, but the offer ends at 8.
  expect(bulletGate.getChangeBuffNum().bonusAmount).toBe(8);
});

it('gates change the damage, the shot interval or the number of bullets of the turret', async () => {
  const { mainRole } = await openTideLevel(4000);
  const skill = mainRole!.firstSkill!;
  const initialValues = { dam: 10, cd: 1, barrageNum: 2 };
  const { Add, Multiply, Divide } = Operator;
  // A division has a negative amount: -2 turns a damage of 10 into 5. The shot interval works the
  // other way round, as a multiplication by 4 shortens it from 1 to 0.25 and a division by 2
  // doubles it.
  const cases = [
    [DAMAGE_BUFF_ID, Add, 4, { dam: 14 }],
    [DAMAGE_BUFF_ID, Multiply, 3, { dam: 30 }],
    [DAMAGE_BUFF_ID, Divide, -2, { dam: 5 }],
    [SHOT_INTERVAL_BUFF_ID, Multiply, 4, { cd: 0.25 }],
    [SHOT_INTERVAL_BUFF_ID, Divide, -2, { cd: 2 }],
    [BULLET_COUNT_BUFF_ID, Add, 3, { barrageNum: 5 }],
  ] as const;
  for (const [buff, sign, bonusAmount, changedValues] of cases) {
    // Each case starts from the same values. Otherwise the second would turn 14 into 42 instead of
    // 10 into 30.
    Object.assign(skill.skillCfg, initialValues);
    new GateSide([buff, sign, 1]).setRealValue(skill, { bonusAmount, sign, text: '' });
    // The initial values are part of the comparison, so a gate that also changes one of the other
    // two values fails.
    expect(skill.skillCfg).toMatchObject({ ...initialValues, ...changedValues });
  }
});

it('gates that hide their value rarely weaken the turret', async () => {
  await openTideLevel(4001);
  const hiddenSides = hordeDefenseWaves
    .flatMap(({ buffList = [] }) => buffList)
    .filter(([, operation]) => operation === Operator.Unknown);
  // Without such gates, the loop below would check nothing.
  expect(hiddenSides.length).toBeGreaterThan(0);
  for (const row of hiddenSides) {
    // Each new gate draws its operator at random, so only many samples show how often it divides.
    const signs = Array.from({ length: 100 }, () => new GateSide(row).getChangeBuffNum().sign);
    expect(signs.filter((sign) => sign === Operator.Divide).length).toBeLessThan(30);
  }
});

it('bullets increase what a gate offers, and the turret gets it when the gate arrives', async () => {
  const world = await openTideLevel(4000);
  // Gates are kept in the same map as the monsters, so the class tells them apart.
  const findGate = () =>
    [...world.monsterMap.map.values()].find((monster) => monster instanceof MonstarRailing);
  while (!findGate()) await game.runFrame();
  const gate = findGate()!;
  const { skillCfg } = world.mainRole!.firstSkill!;
  // Reads the number from the text on the left side of the gate. Any other text makes the match
  // null and fails the test.
  const getOfferedBulletCount = () => Number(/^弹道\+(\d+)$/.exec(gate.leftBlod.string)![1]);
  const [firstOffer, bulletCount] = [getOfferedBulletCount(), skillCfg.barrageNum];
  // The turret moves to the left half, so that it hits the side whose text is read and also
  // receives its offer.
  world.handleDrag(-100);
  await game.runSeconds(10);
  expect(getOfferedBulletCount()).toBeGreaterThan(firstOffer);
  // The final offer counts, not the first one. A turret with 2 bullets and a final offer of 5 must
  // have 7.
  expect(skillCfg.barrageNum).toBe(bulletCount + getOfferedBulletCount());
});

/** Returns the names of the visible buttons in the result view, except for the one that leads back to the lobby. */
const getVisibleButtonNames = ({ ways }: LevelResult): string[] =>
  ways.children.filter(({ active }) => active).map(({ name }) => name);

it('a level can be lost and replayed, and only a win offers the next one', async () => {
  const world = await openTideLevel(4000);
  (world.mainRole as MTideDefendRmod).toDead();
  await game.runSeconds(1.5);
  const result = getResultView()!;
  expect([result.param.isWin, getVisibleButtonNames(result)]).toEqual([false, ['btn_playagain']]);
  result.onBtn(null, 'Replay');
  await game.runSeconds(1.1);
  const again = await waitForLevelStart<TideDefendWorld>(game);
  expect(again).not.toBe(world);
  for (let second = 0; second < 90 && !again.isOver; second++) {
    // Clearing the field every second wins the level without any shots. The copy keeps the loop
    // independent of the removals.
    for (const monster of [...again.monsterMap.map.values()]) monster.removeEntityToUpdate();
    await game.runSeconds(1);
  }
  await game.runSeconds(1);
  const wonResult = getResultView()!;
  // The next level is still locked, so the win offers it through an ad.
  expect([wonResult.param.isWin, getVisibleButtonNames(wonResult)]).toEqual([true, ['btn_adunlock']]);
  wonResult.onBtn(null, 'BackToMain');
});

it("bullets are removed at the upper edge, so that they don't hit enemies above it", async () => {
  const { top, bulletList, mainRole } = await openTideLevel(4000);
  mainRole!.firstSkill!.fire({ pos: new Vec2(0, top - 100), shootDir: new Vec2(0, 1) });
  const heights: number[] = [];
  for (let frame = 0; frame < 30; frame++) {
    await game.runFrame();
    // Only active bullets count, since removed ones may still be in the list.
    for (const bullet of bulletList) if (bullet.isActive) heights.push(bullet.node.y);
  }
  // This shows that the bullet has flown upwards at all. Otherwise the limit below would prove
  // nothing.
  expect(Math.max(...heights)).toBeGreaterThan(top - 100);
  expect(Math.max(...heights)).toBeLessThanOrEqual(top);
});

/** Opens a level with dragons, and returns the first dragon as soon as two of its segments have appeared. */
async function openLevelAndGetDragon(): Promise<MonstarTideDragon> {
  const { chainsList, mainRole } = await openTideLevel(4001);
  // The turret must not shoot, or it could destroy segments before the test does.
  mainRole!.firstSkill!.isAuto = false;
  // The list is empty until the first dragon appears, which counts as 0 segments here.
  while ((chainsList[0]?.bodyList.length ?? 0) < 2) await game.runFrame();
  return chainsList[0];
}

it('a dragon that loses a segment slows down for a second but still deals damage, or speeds up if it is enraged', async () => {
  const dragon = await openLevelAndGetDragon();
  const { switchVo } = Manager.vo;
  const { dragonCrzay } = switchVo;
  // Wait until the dragon has finished its fast entrance and crawls at its normal speed.
  await game.runSeconds(7);
  const speed = dragon.maxSpeed;
  // The two rows in this test differ only in the third number: with 0 the dragon merely slows
  // down, and with 1 it becomes enraged.
  switchVo.dragonCrzay = [[0, 20, 0, 1]];
  dragon.bodyList[0].toDead();
  // 0.8 seconds are still within the slow second. The wait of another second below ends after it.
  await game.runSeconds(0.8);
  expect(dragon.maxSpeed).toBeCloseTo(speed / 2);
  expect(dragon.getHurt().val).toBeGreaterThan(0);
  await game.runSeconds(1);
  expect(dragon.maxSpeed).toBeCloseTo(speed);
  // The last number is the id of another dragon. This mode ignores the id, so the row applies to this dragon, too.
  switchVo.dragonCrzay = [[0, 20, 1, 1]];
  dragon.bodyList[0].toDead();
  await game.runSeconds(2);
  // The original rows are restored before the last check, so that its failure can't affect later
  // tests.
  switchVo.dragonCrzay = dragonCrzay;
  expect(dragon.maxSpeed).toBeCloseTo(1.5 * speed);
});

it('a dragon that loses its first segments in time is removed before the others appear', async () => {
  const dragon = await openLevelAndGetDragon();
  // Dying segments leave `bodyList`, so the loop needs a copy.
  for (const segment of [...dragon.bodyList]) segment.toDead();
  await game.runSeconds(1);
  // The index stays at 3, so no further segments were loaded for the removed dragon.
  expect([dragon.isActive, dragon.loadIndex]).toEqual([false, 3]);
});

it('the line at the turret glows when the boss is close to it', async () => {
  const { bronMonsterMgr, chainsList, behitUI } = await openTideLevel(4002);
  const spawner = bronMonsterMgr as SpawningMgr;
  const bossWave = spawner.RoundMonster.find(({ monId }) => monId[0] === TideDefendDragonType.BOSS)!;
  // The boss is looked up before the list is emptied. Without the other waves, it becomes the
  // first dragon in `chainsList`.
  spawner.RoundMonster.length = 0;
  spawner.addDragon(bossWave);
  await game.runSeconds(1);
  const { node: warningLight } = behitUI.getComponentInChildren(DangerLight)!;
  expect(warningLight.opacity).toBe(0);
  // Moves the boss far along its path at once, instead of waiting until it has crawled there.
  chainsList[0].preloadDragonToPath(0.75);
  await game.runSeconds(1);
  expect(warningLight.opacity).toBeGreaterThan(50);
});

it("the game returns to the lobby if the level doesn't exist", async () => {
  // The error is announced in advance, because the game reports it while it tries to open the
  // level.
  game.expectError('There is no level 4999');
  Notifier.send(ListenID.Game_Load, TIDE_MODE_ID, MVC.openArgs().setParam({ id: 4999 }));
  await game.runSeconds(1);
  expect(Game.mgr).toBe(null);
});

it("the game returns to the lobby if the level's map can't be loaded", async () => {
  const mapPath = Cfg.MiniGameLv.get(4000)!.lvPrefab!;
  // Earlier tests have already loaded this map. It has to be released, or the game would use it
  // without a new load that can fail.
  assets.resources.release(mapPath);
  const load = game.loadInterceptor.hold(mapPath);
  load.fail('broken');
  Notifier.send(ListenID.Game_Load, TIDE_MODE_ID, MVC.openArgs().setParam({ id: 4000 }));
  // The game doesn't give up at once, so the test leaves it plenty of time.
  await game.runSeconds(35);
  expect(Game.mgr).toBe(null);
  // Later tests use the same map and need it to load normally again.
  load.release();
});

it.each(miniGameLevelIds.hordeDefense)(
  'all enemies in level %i appear above the field, never beside it',
  async (id) => {
    const { top, bronMonsterMgr } = await openTideLevel(id);
    const spawner = bronMonsterMgr as SpawningMgr;
    for (const row of spawner.MonsterLv) {
      for (let index = 1; index <= row.Count; index++) {
        // Rows without a fixed position yield nothing here, and their enemies appear at a random
        // one.
        const { x, y } = spawner.getMonSpPos(row, index) ?? spawner.randomPos;
        // The name is on both sides only so that a failure shows which row is wrong.
        expect([row.name, Math.abs(x) < HALF_FIELD_WIDTH, y > top]).toEqual([row.name, true, true]);
      }
    }
  },
);
