import { afterAll, afterEach, beforeEach, expect, it } from 'vitest';
import type { Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import type { PickUpWorld } from '#game/module/ModePickUpBullets/game/PickUpWorld';
import { levelStage, openLevel } from './levelStage';

const stage = await levelStage(Game.Mode.PICKUPBULLETS);
afterAll(() => stage.end());

let world: PickUpWorld;
beforeEach(async () => {
  world = await openLevel(stage, Game.Mode.PICKUPBULLETS, 1000);
});
afterEach(async () => {
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(1);
});

const piecesIn = ({ _botEffectNode }: PickUpWorld): Node[] => _botEffectNode.children;

it('gates multiply what the hand drops, and the hero fires each piece that reaches him', async () => {
  world.drag(500);
  await stage.seconds(3);
  expect(piecesIn(world).length).toBeGreaterThan(6);
  expect(world.bulletNum).toBeLessThan(world.miniGameCfg.bullet!);
  await stage.seconds(9);
  expect(world.killMonsterNum).toBeGreaterThan(5);
});

it('the machine stands still with the fight', async () => {
  await stage.seconds(1.2);
  Notifier.send(ListenID.Fight_SetPause, true);
  const places = piecesIn(world).map(({ y }) => y);
  await stage.seconds(1);
  expect(places.length).toBeGreaterThan(0);
  expect(piecesIn(world).map(({ y }) => y)).toEqual(places);
});

it('who leaves the hand alone loses, once', async () => {
  const ends: (boolean | undefined)[] = [];
  const note = (won?: boolean) => void ends.push(won);
  Notifier.changeListener(true, ListenID.Fight_End, note, ends);
  for (let i = 0; i < 60 && ends.length === 0; i++) await stage.seconds(1);
  await stage.seconds(1);
  Notifier.changeListener(false, ListenID.Fight_End, note, ends);
  expect(ends).toEqual([false]);
});
