import { afterAll, expect, it } from 'vitest';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import type { Day } from '../../../tools/play/month/Diary';
import { Home } from '../../../tools/play/month/Home';
import { casual, diligent } from '../../../tools/play/month/habits';
import { live } from '../../../tools/play/month/live';
import { Purse } from '../../../tools/play/month/Purse';
import { judge } from '../../../tools/play/month/rules';

const home = new Home();
// Fails for whatever was logged in all these days.
afterAll(() => home.end());

/** What comes later only is no fault yet. */
const faultsOf = (days: Day[]) => judge(days).filter((fault) => !fault.includes('never came'));

it.each([diligent, casual])('a $name player gets on from day to day', async (habits) => {
  const days = await live(home, habits, 5);
  expect(faultsOf(days)).toEqual([]);
  expect(days[0].chapter).toBeGreaterThan(2);
  expect(days.at(-1)!.strength).toBeGreaterThan(days[0].strength);
});

it('everything is still there when the page is opened again', async () => {
  const purse = new Purse();
  await live(home, diligent, 2);
  const look = () => [
    purse.held,
    ModeBackpackHeroModel.instance.ownedEquipment.map(({ id, lv, isFitOut }) => ({ id, lv, isFitOut })),
  ];
  const before = look();
  await home.open(1, 22);
  expect(look()).toEqual(before);
  purse.end();
});

it('who is stuck, hoards, or lacks what others buy is told', () => {
  const nothing = { energy: 0, coins: 0, diamonds: 0, coupons: 0, common: 0, rare: 0, epic: 0, legendary: 0 };
  const day = {
    hard: 0,
    hell: 0,
    strength: 1,
    pieces: 8,
    unseen: ['戒指'],
    boxes: 1,
    held: nothing,
    income: nothing,
    videos: 4,
  };
  const days = Array.from({ length: 10 }, (_, i) => ({
    ...day,
    chapter: Math.min(i + 1, 5),
    idle: { ...nothing, coins: 100 * i },
    income: { ...nothing, coins: 100 },
  }));
  expect(judge(days)).toEqual([
    'stuck in chapter 6 from day 5 on',
    'coins: 800 lie idle on day 9',
    '戒指 never came',
  ]);
});
