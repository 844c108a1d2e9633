import { afterAll, afterEach, expect, it } from 'vitest';
import { UIManager } from '#game/manager/UIManager';
import type { ReboundWorld } from '#game/module/ModeBulletsRebound/game/ReboundWorld';
import { RoundStatus } from '#game/module/ModeBulletsRebound/game/RoundStatus';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { reboundMaps } from '../../../assets/tables/facts/reboundMaps';
import { leaveLevel, levelStage, openLevel, runningLevel } from '../smallModes/levelStage';

const REBOUND = 32;
const RESULT = 'ui/ModeBulletsRebound/M32_Pop_GameEnd';
/** Degrees at which the first level's opponent is hit. */
const RIGHT = 323;
const UP = 0;

const stage = await levelStage(REBOUND);
afterAll(() => stage.end());
afterEach(() => leaveLevel(stage));

async function until(isSo: () => boolean): Promise<void> {
  for (let second = 0; !isSo(); second += 0.2) {
    if (second > 20) throw new Error('It never comes');
    await stage.seconds(0.2);
  }
}

/** In the player's next turn. */
async function shoot(world: ReboundWorld, angle: number): Promise<void> {
  await until(() => world.status === RoundStatus.MyRound);
  world.aim(angle);
  world.release();
}

it('is lost when all shots are gone, played again, and won with two hits', async () => {
  const world = await openLevel<ReboundWorld>(stage, REBOUND, 2000);
  world.monster!.skillMgr!.clearAll();
  for (let shots = world.miniGameCfg.bullet!; shots > 0; shots--) await shoot(world, UP);
  await until(() => !!UIManager.getView(RESULT));
  const lost = UIManager.getView<LevelResult>(RESULT)!;
  expect(lost.param.isWin).toBe(false);
  lost.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  const again = await runningLevel<ReboundWorld>(stage);
  again.monster!.skillMgr!.clearAll();
  for (let hits = 0; hits < 2; hits++) await shoot(again, RIGHT);
  await until(() => !!UIManager.getView(RESULT));
  const won = UIManager.getView<LevelResult>(RESULT)!;
  expect(won.param.isWin).toBe(true);
  expect(again.mainRole!.knifeController.bulletNum).toBe(3);
  won.onBtn(null, 'BackToMain');
});

it.each(reboundMaps.map((_, n) => 2000 + n))('in level %i the opponent knows how to hit', async (id) => {
  const world = await openLevel<ReboundWorld>(stage, REBOUND, id);
  const { mainRole, monster } = world;
  monster!.knifeController.fireNum = 9;
  await shoot(world, UP);
  await until(() => world.status === RoundStatus.EnemyRound);
  await until(() => world.status === RoundStatus.MyRound);
  expect(mainRole!.curHp).toBe(75);
});

it('a box offers cards and the duel goes on; a turn lasts until its last ball is gone', async () => {
  const MORE_BALLS = 5;
  const CARDS = 'ui/ModeChains/M33_FightBuffView';
  const world = await openLevel<ReboundWorld>(stage, REBOUND, 2004);
  world.monster!.skillMgr!.clearAll();
  await shoot(world, 268);
  await until(() => !!UIManager.getView(CARDS));
  UIManager.Close(CARDS);
  await until(() => world.status === RoundStatus.MyRound);
  expect(world.isOver).toBe(false);

  world.mainRole!.addBuff(MORE_BALLS);
  await shoot(world, UP);
  await until(() => world.bulletList.size === 2);
  const [first] = world.bulletList;
  first.removeEntityToUpdate();
  await stage.seconds(0.5);
  expect(world.status).toBe(RoundStatus.BulletAnim);
  await until(() => world.status === RoundStatus.MyRound);
});

it('a finger that rests on the screen since the turn of the opponent shoots nothing; a tap shoots as aimed last', async () => {
  const world = await openLevel<ReboundWorld>(stage, REBOUND, 2000);
  await shoot(world, UP);
  const { knifeController } = world.mainRole!;
  await until(() => world.status === RoundStatus.EnemyRound);
  stage.touchStart(375, 400);
  await until(() => world.status === RoundStatus.MyRound);
  stage.touchEnd();
  expect(knifeController.fireNum).toBe(1);
  await stage.tap({ x: 375, y: 400 });
  expect([knifeController.fireNum, knifeController.aimData?.angle]).toEqual([2, UP]);
});
