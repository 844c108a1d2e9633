import { afterAll, beforeAll, expect, it } from 'vitest';
import { director } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';
import { PassType } from '#game/module/ModeChains/game/kinds';
import { MCBrick } from '#game/module/ModeChains/game/MCBrick';
import { asked, chapterStage, openChapter } from './chapterStage';

const stage = await chapterStage();
afterAll(() => stage.end());

const LEVEL = 200001;
const BANDS = 4;
let world: ChainsWorld;

// No level of the game is of this kind.
beforeAll(async () => {
  const path = { ...Cfg.dragonPath.get(1)!, id: LEVEL, dragonLvId: LEVEL };
  const route = [BANDS, 900, 0, 400];
  const otherValue = [[PassType.Breakout, 0.6]];
  Cfg.dragonPath.addItems(LEVEL, { ...path, path: JSON.stringify([route]), otherValue });
  Cfg.BagModeLv.addItems(LEVEL, { ...Cfg.BagModeLv.get(1)!, lvid: LEVEL, pathId: LEVEL });
  const rows = Cfg.bagMonsterLv.filter({ lv: Cfg.dragonPath.get(1)!.dragonLvId, round: 1 }).slice(0, 12);
  const brick = { ...rows[1], lv: LEVEL, round: 999, hp: 40, Count: 2, monId: [10000] };
  [
    ...rows.map((row) => ({ ...row, lv: LEVEL })),
    ...Array.from({ length: BANDS }, () => ({ ...brick, dropExpRatio: [[Item.goldMine, 100, 100, 0]] })),
    { ...brick, round: 1000, dropExpRatio: [[Item.goldMine, 5, 100, 0]] },
  ].forEach((row, i) => {
    const id = LEVEL * 1000 + i;
    Cfg.bagMonsterLv.addItems(id, { ...row, id } as typeof brick);
  });
  world = await openChapter(stage, { id: LEVEL });
  await stage.seconds(1);
});

const bricks = () => [...world.monsterMap.map.values()].filter((monster) => monster instanceof MCBrick);

it('builds a wall: two bricks a band, and one that closes it', () => {
  expect(bricks()).toHaveLength(2 * BANDS + 1);
  expect(new Set(bricks().map(({ position }) => Math.round(position.y))).size).toBe(BANDS + 1);
});

it('sways the hero to and fro, and he shoots when the player taps', async () => {
  const { node } = world.mainRole!;
  const places: number[] = [];
  for (let i = 0; i < 20; i++) {
    await stage.seconds(0.3);
    places.push(node.x);
  }
  expect(Math.max(...places)).toBeGreaterThan(200);
  expect(Math.min(...places)).toBeLessThan(-200);
  expect(world.bulletList.size).toBe(0);
  await stage.tap({ x: director.center.x, y: director.center.y });
  await stage.seconds(0.2);
  const [shot] = world.bulletList;
  expect(shot.node.y).toBeGreaterThan(node.y + 100);
});

it('puts the gold of a broken brick into the box, and offers cards when that is full', async () => {
  asked.length = 0;
  const [need] = Manager.vo.switchVo.goldMineBox[world.rVo.goldMineBoxIndex];
  for (const brick of bricks().slice(0, Math.ceil(need / 100))) {
    brick.curHp = 0;
    brick.toDead();
  }
  await stage.seconds(2);
  expect(asked.map(({ view }) => view)).toContain('M33_FightBuff2C1View');
});
