/*
 * Plays simulated days on one shared device with scripted habits, and checks that the player gets
 * further and that a reopened page shows the same possessions. The device is created once for the
 * whole file and ended after the last test, so the tests that use it run on it one after another.
 * The last test needs no device: it feeds hand-made days to the problem finder, so that an empty
 * list from it means something in the first test.
 */
import { afterAll, expect, it } from 'vitest';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { findProgressProblems } from '../../../tools/play/month/findProgressProblems';
import { casualPlayerHabits, diligentPlayerHabits } from '../../../tools/play/month/habits';
import { IncomeTracker } from '../../../tools/play/month/IncomeTracker';
import type { Day } from '../../../tools/play/month/ProgressLog';
import { SimulatedDevice } from '../../../tools/play/month/SimulatedDevice';
import { simulateDays } from '../../../tools/play/month/simulateDays';

const simulatedDevice = new SimulatedDevice();
// This throws an error if the game has logged an error on any of the simulated days.
afterAll(() => simulatedDevice.end());

/** Returns all problems except missing equipment, because five days are too short to find every piece. */
const findProblemsExceptMissingFragments = (days: Day[]) =>
  findProgressProblems(days).filter((problem) => !problem.startsWith('no fragment of'));

it.each([diligentPlayerHabits, casualPlayerHabits])(
  'a $name player keeps making progress over several days',
  async (habits) => {
    const days = await simulateDays(simulatedDevice, habits, 5);
    expect(findProblemsExceptMissingFragments(days)).toEqual([]);
    expect(days[0].chapter).toBeGreaterThan(2);
    expect(days.at(-1)!.averageEquipmentLevel).toBeGreaterThan(days[0].averageEquipmentLevel);
  },
);

it('everything is restored when the page is opened again', async () => {
  const incomeTracker = new IncomeTracker();
  await simulateDays(simulatedDevice, diligentPlayerHabits, 2);
  // A function and not a value, because the model's instance is looked up again after the page was
  // reopened. The equipment is reduced to new objects with three fields, so later changes to a
  // piece can't alter the list taken before.
  const getPossessions = () => [
    incomeTracker.ownedCurrencyAmounts,
    ModeBackpackHeroModel.instance.ownedEquipment.map(({ id, lv, isFitOut }) => ({ id, lv, isFitOut })),
  ];
  const before = getPossessions();
  await simulatedDevice.open(1, 22);
  expect(getPossessions()).toEqual(before);
  incomeTracker.end();
});

it('findProgressProblems reports players who are stuck, hoard a currency or never find a piece of equipment', () => {
  const emptyAmounts = {
    energy: 0,
    coins: 0,
    diamonds: 0,
    coupons: 0,
    common: 0,
    rare: 0,
    epic: 0,
    legendary: 0,
  };
  const day = {
    completedHardChapterCount: 0,
    completedHellChapterCount: 0,
    averageEquipmentLevel: 1,
    pieces: 8,
    undiscoveredEquipmentNames: ['戒指'],
    shopBoxLevel: 1,
    ownedCurrencyAmounts: emptyAmounts,
    income: emptyAmounts,
    watchedAdCount: 4,
  };
  // The chapter climbs to 5 at index 4 and stays there. Days are counted from 1 and the message
  // names the chapter after the recorded one, hence chapter 6 from day 5 on. Idle coins are 100 *
  // i, so the reported 800 belong to index 8, which is day 9, and not to the last day with 900.
  const days = Array.from({ length: 10 }, (_, i) => ({
    ...day,
    chapter: Math.min(i + 1, 5),
    idle: { ...emptyAmounts, coins: 100 * i },
    income: { ...emptyAmounts, coins: 100 },
  }));
  expect(findProgressProblems(days)).toEqual([
    'stuck in chapter 6 from day 5 on',
    'coins: 800 were left unused on day 9',
    'no fragment of 戒指 was found',
  ]);
});
