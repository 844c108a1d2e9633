/*
 * Drives levels of one mode on a shared stage and checks gates, shots, dragons, results and spawn
 * positions. A test typically opens a level, changes the world by hand, lets frames or seconds
 * pass, and then reads the state. The waits matter, because the expectations depend on how much
 * stage time has gone by. The level is left after each test, while the stage lasts until the end.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import { Vec2 } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { GateSide, Sign } from '#game/module/ModeTideDefend/game/GateSide';
import type { MonstarTideDragon } from '#game/module/ModeTideDefend/game/MonstarTideDragon';
import type { MTideDefendRmod } from '#game/module/ModeTideDefend/game/MTideDefendRmod';
import type { SpawningMgr } from '#game/module/ModeTideDefend/game/SpawningMgr';
import type { TideWorld } from '#game/module/ModeTideDefend/game/TideWorld';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { HALF_WIDTH } from '#game/module/smallModes/LevelWorld';
import { miniLevels } from '../../../assets/tables/facts/miniLevels';
import { leaveLevel, levelStage, openLevel, runningLevel } from './levelStage';

const TIDE = 34;
const RESULT = 'ui/ModeTideDefend/M34_Pop_GameEnd';
const DAMAGE = 4000;
const SHOTS = 4002;

const stage = await levelStage(TIDE);
afterAll(() => stage.end());
afterEach(() => leaveLevel(stage));
const open = (id: number) => openLevel<TideWorld>(stage, TIDE, id);

it('shots turn a loss into a gain, and no gate takes the last damage', async () => {
  const { mainRole } = await open(4000);
  const loss = new GateSide([DAMAGE, Sign.Minus, 3]);
  const seen = [];
  for (; loss.hits < 5; loss.hits++) seen.push(loss.getChangeBuffNum().text);
  // At nothing it skips to the first gain.
  expect(seen).toEqual(['伤害-2', '伤害-1', '伤害+1']);
  const skill = mainRole!.firstSkill!;
  // A loss of 998, passed in by hand, has to leave a damage of exactly 1, not zero or less.
  new GateSide([DAMAGE, Sign.Minus, 999]).setRealValue(skill, { amount: -998, sign: Sign.Minus, text: '' });
  expect(skill.skillCfg.dam).toBe(1);
  const most = new GateSide([SHOTS, Sign.Plus, 1]);
  most.hits = 40;
  expect(most.getChangeBuffNum().amount).toBe(8);
});

/** What the result offers beside the way back. */
const waysOn = ({ ways }: LevelResult): string[] =>
  ways.children.filter(({ active }) => active).map(({ name }) => name);

it('a level is lost once, played again, and leads on only when it is won', async () => {
  const world = await open(4000);
  (world.mainRole as MTideDefendRmod).toDead();
  await stage.seconds(1.5);
  const result = UIManager.getView<LevelResult>(RESULT)!;
  expect([result.param.isWin, waysOn(result)]).toEqual([false, ['btn_playagain']]);
  result.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  const again = await runningLevel<TideWorld>(stage);
  expect(again).not.toBe(world);
  // Clears the field once per second until the level is over. If that never happens, the loop
  // stops after 90 rounds and the missing victory fails the test.
  for (let second = 0; second < 90 && !again.isOver; second++) {
    for (const monster of [...again.monsterMap.map.values()]) monster.removeEntityToUpdate();
    await stage.seconds(1);
  }
  await stage.seconds(1);
  const victory = UIManager.getView<LevelResult>(RESULT)!;
  expect([victory.param.isWin, waysOn(victory)]).toEqual([true, ['btn_adunlock']]);
  victory.onBtn(null, 'BackToMain');
});

it('shots end at the upper edge: who is still on his way is not hit', async () => {
  const { top, bulletList, mainRole } = await open(4000);
  mainRole!.firstSkill!.fire({ pos: new Vec2(0, top - 100), shootDir: new Vec2(0, 1) });
  const heights: number[] = [];
  for (let frame = 0; frame < 30; frame++) {
    await stage.frame();
    for (const shot of bulletList) if (shot.isActive) heights.push(shot.node.y);
  }
  // Guards the check below: without a recorded shot the maximum is -Infinity, which would pass as
  // lying under the edge.
  expect(Math.max(...heights)).toBeGreaterThan(top - 100);
  expect(Math.max(...heights)).toBeLessThanOrEqual(top);
});

/** The level's first dragon, as soon as two of its sections stand. */
async function firstDragon(): Promise<MonstarTideDragon> {
  const { chainsList, mainRole } = await open(4001);
  mainRole!.firstSkill!.isAuto = false;
  // A missing dragon counts as zero sections, so the wait goes on frame by frame. Two are needed
  // because the next test kills the front section twice.
  while ((chainsList[0]?.bodyList.length ?? 0) < 2) await stage.frame();
  return chainsList[0];
}

it('a dragon that loses a section is slow for a second, but goes on hurting, or flies into a rage', async () => {
  const dragon = await firstDragon();
  const { switchVo } = Manager.vo;
  // The rows belong to the manager and not to the level, so they are kept here and put back later.
  const { dragonCrzay } = switchVo;
  // It has rushed in, and crawls.
  await stage.seconds(7);
  // The baseline for all three speed checks: half of it, the same again, and 1.5 times as much.
  const speed = dragon.maxSpeed;
  // The two rows set in this test differ only in their third number: with 0 the dragon has to slow
  // down, with 1 to speed up.
  switchVo.dragonCrzay = [[0, 20, 0, 1]];
  dragon.bodyList[0].toDead();
  // Still inside the slow second. The next wait brings the time to 1.8 seconds, when it must be
  // over.
  await stage.seconds(0.8);
  expect(dragon.maxSpeed).toBeCloseTo(speed / 2);
  expect(dragon.getHurt().val).toBeGreaterThan(0);
  await stage.seconds(1);
  expect(dragon.maxSpeed).toBeCloseTo(speed);
  // Whomever the row names.
  switchVo.dragonCrzay = [[0, 20, 1, 1]];
  dragon.bodyList[0].toDead();
  await stage.seconds(2);
  switchVo.dragonCrzay = dragonCrzay;
  expect(dragon.maxSpeed).toBeCloseTo(1.5 * speed);
});

it('a dragon whose first sections are shot in time is gone, with those that were still to come', async () => {
  const dragon = await firstDragon();
  for (const section of [...dragon.bodyList]) section.toDead();
  await stage.seconds(1);
  expect([dragon.isActive, dragon.loadIndex]).toEqual([false, 3]);
});

it('leads back from a level that is not there', async () => {
  stage.expectError('There is no level 4999');
  Notifier.send(ListenID.Game_Load, TIDE, MVC.openArgs().setParam({ id: 4999 }));
  await stage.seconds(1);
  expect(Game.mgr).toBe(null);
});

it.each(miniLevels.tideDefend)(
  'whoever comes in level %i comes from above the field, never beside it',
  async (id) => {
    const { top, bronMonsterMgr } = await open(id);
    const spawner = bronMonsterMgr as SpawningMgr;
    for (const row of spawner.MonsterLv) {
      // Positions are numbered from 1, so a `Count` of 3 asks for 1, 2 and 3.
      for (let index = 1; index <= row.Count; index++) {
        const { x, y } = spawner.getMonSpPos(row, index) ?? spawner.randomPos;
        // The row's name stands on both sides only to show up in a failure. The position must lie
        // strictly within the half width and strictly above the top edge.
        expect([row.name, Math.abs(x) < HALF_WIDTH, y > top]).toEqual([row.name, true, true]);
      }
    }
  },
);
