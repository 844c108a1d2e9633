/*
 * Plays the tutorial and then a run on one shared simulated game, with the same plan for both. The
 * tutorial has to come first, because its leftover battle is what the run must cope with.
 */
import { afterAll, expect, it } from 'vitest';
import { playRun } from '../../../tools/play/backpack/playRun';
import { playTutorial } from '../../../tools/play/backpack/playTutorial';
import type { RunPlan } from '../../../tools/play/backpack/runPlan';
import { SimulatedGame } from '../../../tools/play/SimulatedGame';

const simulatedGame = await SimulatedGame.open();
afterAll(() => simulatedGame.headlessGame.end());

it('a simulated player starts with the first wave, although the previous player has left a battle', async () => {
  const plan: RunPlan = {
    lvid: 1,
    seed: 1,
    packingStyle: 'well',
    completedChapterCount: 0,
    averageEquipmentLevel: 1,
    enemyHpFactor: 1000,
  };
  const tutorial = await playTutorial(simulatedGame, plan);
  const { healthLossPerWave, errors } = await playRun(simulatedGame, plan);
  expect([tutorial.isWon, errors]).toEqual([true, []]);
  // An empty list would give undefined here, so a number proves that the first wave was recorded.
  expect(healthLossPerWave[0]).toBeTypeOf('number');
});
