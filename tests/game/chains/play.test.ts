import { afterAll, expect, it } from 'vitest';
import type { Plan } from '../../../tools/play/chapters/plan';
import { playFight } from '../../../tools/play/chapters/playFight';
import { Page } from '../../../tools/play/Page';

const page = await Page.open();
afterAll(() => page.stage.end());

const play = (lvid: number, more: Partial<Plan> = {}) =>
  playFight(page, { lvid, seed: 1, manner: 'well', chapters: lvid - 1, equipment: 2, ...more });

it('a new player wins the first chapter, and soon hits something', async () => {
  const { won, errors, firstKill } = await play(1);
  expect([won, errors]).toEqual([true, []]);
  expect(firstKill).toBeLessThan(20);
});

it('a chapter with dragons all around is played to its end', async () => {
  const { progress, errors } = await play(5);
  expect(errors).toEqual([]);
  expect(progress).toBeGreaterThan(0);
});

it('who falls and comes back, time and again, has not won', async () => {
  const { won, errors } = await play(2, { seed: 4, toughness: 8 });
  expect([won, errors]).toEqual([false, []]);
});
