/*
 * Adds a level to the loaded configuration and plays it in a headless game, to test the wall of
 * bricks, the hero's movement and shooting, and the gold-mine box. The configuration rows are
 * added once, before the first chapter starts, since the chapter refers to them by LEVEL_ID. Each
 * test then gets its own chapter through the shared world variable.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { director } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { PassType } from '#game/module/ModeChains/game/enums';
import { MCBrick } from '#game/module/ModeChains/game/MCBrick';
import { createGameWithRecordedPopUps, leaveChapter, requestedPopUps, startChapter } from './chapterFixtures';

const game = await createGameWithRecordedPopUps();
afterAll(() => game.end());

const LEVEL_ID = 200001;
/**
 * Used for the route as well as for the number of brick rows added below, so that the two stay in
 * step.
 */
const BRICK_ROW_COUNT = 4;
let world: ChapterWorld;

// The game has no level of this type, so the test defines one. The hero has to break through a wall of bricks.
beforeAll(() => {
  // A copy under a new ID, so the fields of the existing level 1 stay as they are.
  const path = { ...Cfg.dragonPath.get(1)!, id: LEVEL_ID, dragonLvId: LEVEL_ID };
  const route = [BRICK_ROW_COUNT, 900, 0, 400];
  const otherValue = [[PassType.Breakout, 0.6]];
  Cfg.dragonPath.addItems(LEVEL_ID, { ...path, path: JSON.stringify([route]), otherValue });
  Cfg.BagModeLv.addItems(LEVEL_ID, { ...Cfg.BagModeLv.get(1)!, lvid: LEVEL_ID, pathId: LEVEL_ID });
  // The second of these rows also serves as the template for the bricks, so the filter has to find
  // at least two.
  const rows = Cfg.bagMonsterLv.filter({ lv: Cfg.dragonPath.get(1)!.dragonLvId, round: 1 }).slice(0, 12);
  const brick = { ...rows[1], lv: LEVEL_ID, round: 999, hp: 40, Count: 2, monId: [10000] };
  [
    ...rows.map((row) => ({ ...row, lv: LEVEL_ID })),
    ...Array.from({ length: BRICK_ROW_COUNT }, () => ({
      ...brick,
      dropExpRatio: [[Item.goldMine, 100, 100, 0]],
    })),
    { ...brick, round: 1000, dropExpRatio: [[Item.goldMine, 5, 100, 0]] },
  ].forEach((row, i) => {
    // Gives each row its own ID: with twelve copied rows, the bricks get 200001012 to 200001015,
    // and the last row gets 200001016.
    const id = LEVEL_ID * 1000 + i;
    Cfg.bagMonsterLv.addItems(id, { ...row, id } as typeof brick);
  });
});
beforeEach(async () => {
  world = await startChapter(game, { id: LEVEL_ID });
  await game.runSeconds(1);
});
afterEach(() => leaveChapter(game));

const getBricks = () => [...world.monsterMap.map.values()].filter((monster) => monster instanceof MCBrick);

it('the wall has two bricks in each row, and a single brick in the last row', () => {
  expect(getBricks()).toHaveLength(2 * BRICK_ROW_COUNT + 1);
  // Rounding puts bricks into the same row even if their heights differ by a tiny fraction. Four
  // full rows and the last one make five heights.
  expect(new Set(getBricks().map(({ position }) => Math.round(position.y))).size).toBe(BRICK_ROW_COUNT + 1);
});

it('the hero moves from side to side, and only shoots when the player taps', async () => {
  const { node } = world.mainRole!;
  const xPositions: number[] = [];
  // Samples six seconds of movement without any touch, which also shows that the hero doesn't
  // shoot unprompted.
  for (let i = 0; i < 20; i++) {
    await game.runSeconds(0.3);
    xPositions.push(node.x);
  }
  expect(Math.max(...xPositions)).toBeGreaterThan(200);
  expect(Math.min(...xPositions)).toBeLessThan(-200);
  expect(world.bulletList.size).toBe(0);
  await game.tap({ x: director.screenCenter.x, y: director.screenCenter.y });
  await game.runSeconds(0.2);
  const [bullet] = world.bulletList;
  expect(bullet.node.y).toBeGreaterThan(node.y + 100);
});

it('the gold of broken bricks fills a box, which offers cards when it is full', async () => {
  // The recorded list is shared by the tests in this file, so it is emptied in place before the
  // box is filled.
  requestedPopUps.length = 0;
  const [requiredGold] = Manager.vo.switchVo.goldMineBox[world.rVo.goldMineBoxIndex];
  // Counts 100 gold per brick and rounds up: a box that needs 250 would take three bricks.
  for (const brick of getBricks().slice(0, Math.ceil(requiredGold / 100))) {
    brick.curHp = 0;
    brick.toDead();
  }
  await game.runSeconds(2);
  expect(requestedPopUps.map(({ view }) => view)).toContain('M33_FightBuff2C1View');
});
