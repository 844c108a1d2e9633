import { afterAll, afterEach, expect, it } from 'vitest';
import { UIManager } from '#game/manager/UIManager';
import type { ReboundWorld } from '#game/module/ModeBulletsRebound/game/ReboundWorld';
import { poolType } from '#game/module/ModeBulletsRebound/game/RecordData';
import { RoundStatus } from '#game/module/ModeBulletsRebound/game/RoundStatus';
import { bouncyShotsMaps } from '../../../assets/tables/facts/reboundMaps';
import {
  createGameForMiniGame,
  leaveLevel,
  openLevel,
  waitForLevelStart,
  waitForResultView,
} from '../miniGames/miniGameFixtures';

const REBOUND_MODE_ID = 32;
/** Aiming angle in degrees that hits the opponent of the first level. */
const WINNING_SHOT_ANGLE = 323;
const STRAIGHT_UP_ANGLE = 0;

const game = await createGameForMiniGame(REBOUND_MODE_ID);
afterAll(() => game.end());
afterEach(() => leaveLevel(game));

async function waitUntil(isReached: () => boolean): Promise<void> {
  for (let second = 0; !isReached(); second += 0.2) {
    if (second > 20) throw new Error('The expected state is never reached');
    await game.runSeconds(0.2);
  }
}

/** Waits for the player's turn, and fires at this angle. */
async function shootAtAngle(world: ReboundWorld, angle: number): Promise<void> {
  await waitUntil(() => world.status === RoundStatus.MyRound);
  world.aim(angle);
  world.shoot();
}

it('a duel is lost when all bullets are used up, can be replayed, and is won with two hits', async () => {
  const world = await openLevel<ReboundWorld>(game, REBOUND_MODE_ID, 2000);
  world.monster!.skillMgr!.clearAll();
  for (let shots = world.miniGameCfg.bullet!; shots > 0; shots--)
    await shootAtAngle(world, STRAIGHT_UP_ANGLE);
  const lost = await waitForResultView(game);
  expect(lost.param.isWin).toBe(false);
  lost.onBtn(null, 'Replay');
  await game.runSeconds(1.1);
  const replayedWorld = await waitForLevelStart<ReboundWorld>(game);
  replayedWorld.monster!.skillMgr!.clearAll();
  for (let hits = 0; hits < 2; hits++) await shootAtAngle(replayedWorld, WINNING_SHOT_ANGLE);
  const won = await waitForResultView(game);
  expect(won.param.isWin).toBe(true);
  expect(replayedWorld.mainRole!.knifeController.bulletNum).toBe(3);
  won.onBtn(null, 'BackToMain');
});

it.each(bouncyShotsMaps.map((_, n) => 2000 + n))(
  'in level %i the opponent can hit the player',
  async (id) => {
    const world = await openLevel<ReboundWorld>(game, REBOUND_MODE_ID, id);
    const { mainRole, monster } = world;
    monster!.knifeController.fireNum = 9;
    await shootAtAngle(world, STRAIGHT_UP_ANGLE);
    await waitUntil(() => world.status === RoundStatus.EnemyRound);
    await waitUntil(() => world.status === RoundStatus.MyRound);
    expect(mainRole!.curHp).toBe(75);
  },
);

it('golden boxes only contain the best cards', async () => {
  const { mode } = await openLevel<ReboundWorld>(game, REBOUND_MODE_ID, 2004);
  const cards = mode.fightBuffWidth(poolType.HighBuff);
  expect(cards.map(({ id }) => id).sort()).toEqual([3, 5, 6]);
});

it('hitting a box offers cards without ending the duel, and a turn lasts until its last bullet is gone', async () => {
  const EXTRA_BULLET_BUFF_ID = 5;
  const CARD_CHOICE_VIEW_PATH = 'ui/ModeChains/M33_FightBuffView';
  const world = await openLevel<ReboundWorld>(game, REBOUND_MODE_ID, 2004);
  world.monster!.skillMgr!.clearAll();
  await shootAtAngle(world, 268);
  await waitUntil(() => !!UIManager.getView(CARD_CHOICE_VIEW_PATH));
  UIManager.Close(CARD_CHOICE_VIEW_PATH);
  await waitUntil(() => world.status === RoundStatus.MyRound);
  expect(world.isOver).toBe(false);

  world.mainRole!.addBuff(EXTRA_BULLET_BUFF_ID);
  await shootAtAngle(world, STRAIGHT_UP_ANGLE);
  await waitUntil(() => world.bulletList.size === 2);
  const [first] = world.bulletList;
  first.removeEntityToUpdate();
  await game.runSeconds(0.5);
  expect(world.status).toBe(RoundStatus.BulletAnim);
  await waitUntil(() => world.status === RoundStatus.MyRound);
});

it("releasing a finger that was already down in the opponent's turn doesn't fire, and a tap fires in the last direction, even if the finger slips", async () => {
  const world = await openLevel<ReboundWorld>(game, REBOUND_MODE_ID, 2000);
  await shootAtAngle(world, STRAIGHT_UP_ANGLE);
  const { knifeController } = world.mainRole!;
  await waitUntil(() => world.status === RoundStatus.EnemyRound);
  game.startTouch(375, 400);
  await waitUntil(() => world.status === RoundStatus.MyRound);
  game.endTouch(380, 400);
  expect(knifeController.fireNum).toBe(1);
  game.startTouch(375, 400);
  game.endTouch(395, 400);
  expect([knifeController.fireNum, knifeController.aimData?.angle]).toEqual([2, STRAIGHT_UP_ANGLE]);
});
