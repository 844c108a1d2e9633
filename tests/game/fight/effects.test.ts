/*
 * Checks how the effects of a fight start, age, pause, are reused and trigger attacks. Each test
 * gets a new world, which is destroyed afterwards, while the headless game stays for the whole
 * file. Time passes only when a test runs frames, so an effect must be given some before its state
 * is read.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { BulletVoPool } from '#game/module/fight/Bullet/BulletVoPool';
import type { EffectSkeleton } from '#game/module/fight/entity/effects/EffectSkeleton';
import type { GameEffect } from '#game/module/fight/entity/effects/GameEffect';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { createGameForFights, destroyFight, startFight } from './fightFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

const EFFECT_FOLDER = 'entity/fight/effect/';
let world: FightWorld;

beforeEach(() => {
  world = startFight();
});

async function showEffect(name: string, lifetime: number): Promise<GameEffect> {
  const effect = world.showEffectByType(EFFECT_FOLDER + name, Vec2.ZERO, true, lifetime);
  await game.runFrames(2);
  return effect;
}

it('a reused skeleton effect starts with default values, and pauses with the fight', async () => {
  const path = 'bones/skill/fx_call';
  const first = world.showEffectByPath(path, {
    nodeAttr: { x: 40, angle: 90, scale: 2 },
    spAttr: { timeScale: 3 },
    delayRemove: 0.1,
  });
  // The first effect is removed after 0.1 s, so by now it is available for reuse. Its changed
  // position, angle, scale and speed must not show up in the second one.
  await game.runSeconds(1);
  // The pause begins before the second effect is requested, so this effect has to start out paused
  // instead of reacting to the event.
  Notifier.send(ListenID.Fight_SetPause, true);
  const second = world.showEffectByPath(path, {});
  await game.runSeconds(0.2);
  const { node, timeScale, paused } = await second;
  expect([(await first) === (await second), node.x, node.angle, node.scale, timeScale, paused]).toEqual([
    true,
    0,
    0,
    1,
    1,
    true,
  ]);
  Notifier.send(ListenID.Fight_SetPause, false);
  expect((await second).paused).toBe(false);
});

describe('an effect', () => {
  // In these cases the effect ends at the requested lifetime or at its own end, whichever comes
  // first: 1 s is cut to 0.65 s, but 0.5 s is kept. With -1, only its own end counts, and
  // Effect_BossShow has none.
  it.each([
    ['Effect_Bomb', 0.3, 0.3],
    ['Effect_Beheaded', 1, 0.65],
    ['Effect_Beheaded', 0.5, 0.5],
    ['Effect_Behit', 1, 0.25],
    ['Effect_Levelup', -1, 0.8],
    ['Effect_BossShow', -1, Number.POSITIVE_INFINITY],
  ])('%s with a lifetime of %d s is removed after %d s', async (name, lifetime, end) => {
    const { node } = await showEffect(name, lifetime);
    const { gameTime } = world;
    // The limit of 3 s keeps an endless effect from blocking the test. Such an effect is then
    // counted as infinite.
    while (node.parent && world.gameTime - gameTime < 3) await game.runFrame();
    // A precision of 0.6 digits allows a difference of about 0.13 s, which covers the frames that
    // ran before the measurement began.
    expect(node.parent ? Number.POSITIVE_INFINITY : world.gameTime - gameTime).toBeCloseTo(end, 0.6);
  });

  it('only ages while the fight is running, and restarts when it is reused', async () => {
    const first = await showEffect('Effect_Bomb', 0.3);
    Notifier.send(ListenID.Fight_SetPause, true);
    await game.runSeconds(1);
    expect(first.isActive).toBe(true);
    Notifier.send(ListenID.Fight_SetPause, false);
    await game.runSeconds(0.5);
    const second = await showEffect('Effect_Bomb', 1);
    await game.runSeconds(0.5);
    expect([second === first, second.isActive, second.node.opacity]).toEqual([true, true, 255]);
  });

  it('with a skeleton attacks at each attack event of its animation, and all attacks count as the same hit', async () => {
    const effect = (await showEffect('Effect_Levelup', -1)) as EffectSkeleton;
    const attackHitIds: number[] = [];
    // Records the hit ID instead of creating a bullet. The promise never resolves, so nothing
    // continues with a bullet that doesn't exist.
    world.spawnBullet = (_path, { hurt }) => {
      attackHitIds.push(hurt.hid);
      return new Promise(() => {});
    };
    const triggerAttack = () => effect.mySkeleton!.onAnimationEvent({} as never, 'attack');
    // The effect has no bullet data yet, so this event must not attack. Only the two events after
    // set are counted.
    triggerAttack();
    const bulletVo = BulletVoPool.spawn();
    bulletVo.hurt.set({ baseVal: 1 });
    effect.set(bulletVo);
    triggerAttack();
    triggerAttack();
    expect(attackHitIds).toEqual([bulletVo.hurt.hid, bulletVo.hurt.hid]);
    // With a positive deadTime, set attacks by itself without an animation event, which raises the
    // count from 2 to 3. The bullet data also takes over the 2 seconds as its lifetime.
    effect.deadTime = 2;
    effect.set(bulletVo);
    expect([attackHitIds.length, bulletVo.lifeTime]).toEqual([3, 2]);
  });
});
