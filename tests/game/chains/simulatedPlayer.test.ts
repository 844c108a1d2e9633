import { afterAll, expect, it } from 'vitest';
import type { FightPlan } from '../../../tools/play/chapters/fightPlan';
import { playFight } from '../../../tools/play/chapters/playFight';
import { SimulatedGame } from '../../../tools/play/SimulatedGame';

const simulatedGame = await SimulatedGame.open();
afterAll(() => simulatedGame.headlessGame.end());

const playChapter = (lvid: number, planOptions: Partial<FightPlan> = {}) =>
  playFight(simulatedGame, {
    lvid,
    seed: 1,
    style: 'well',
    completedChapterCount: lvid - 1,
    averageEquipmentLevel: 2,
    ...planOptions,
  });

it('a new player wins the first chapter, and destroys a segment within 20 seconds', async () => {
  const { isWon, errors, secondsUntilFirstKill } = await playChapter(1);
  expect([isWon, errors]).toEqual([true, []]);
  expect(secondsUntilFirstKill).toBeLessThan(20);
});

it('a chapter with dragons from all sides can be played to its end', async () => {
  const { progress, errors } = await playChapter(5);
  expect(errors).toEqual([]);
  expect(progress).toBeGreaterThan(0);
});

it("a fight in which the hero was revived doesn't count as a win for the simulated player", async () => {
  const { isWon, errors } = await playChapter(2, { seed: 4, enemyHpFactor: 8 });
  expect([isWon, errors]).toEqual([false, []]);
});
