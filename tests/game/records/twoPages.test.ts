import { afterEach, expect, it, vi } from 'vitest';
import type { Stage } from '#engine/headless/stage';

/** A page of its own: its modules know nothing of another page's, but both share what is stored. */
async function openPage(stored: Map<string, string>, seed: number) {
  vi.resetModules();
  const { Stage } = await import('#engine/headless/stage');
  const { system } = await import('#engine');
  const { StorageManager } = await import('#game/manager/StorageManager');
  const { Time } = await import('#game/framework/time/Time');
  const { KnapsackVo } = await import('#game/vo/KnapsackVo');
  const { VoManager } = await import('#game/vo/VoManager');
  const { claimWriting } = await import('#game/vo/writingPage');
  const stage = Stage.create({ seed });
  Object.assign(stage.host.store, {
    get: (key: string) => stored.get(key) ?? null,
    set: (key: string, value: string) => stored.set(key, value),
  });
  claimWriting();
  VoManager.instance.isGetData = true;
  const bag = new KnapsackVo.Mgr(true, 'bag');
  return {
    stage,
    bag,
    reload: vi.spyOn(stage.host, 'reload'),
    isInFront: vi.spyOn(stage.host, 'isInFront'),
    system,
    earn(stars: number) {
      bag.addGoods('star', stars);
      Time.update(1.1);
    },
    stars: () => StorageManager.instance.getObject<Record<string, { num: number }>>('bag')!.star!.num,
  };
}

const stages: Stage[] = [];
afterEach(() => {
  for (const stage of stages.splice(0)) stage.end();
});

it('an older page writes nothing over what a newer one earned, and loads it when the player returns', async () => {
  const stored = new Map<string, string>();
  const older = await openPage(stored, 1);
  older.earn(1);
  const newer = await openPage(stored, 2);
  stages.push(older.stage, newer.stage);
  newer.earn(10);
  older.isInFront.mockReturnValue(false);
  older.earn(1);
  older.system.emit('hide');
  expect([newer.stars(), older.reload.mock.calls.length]).toEqual([11, 0]);
  older.isInFront.mockReturnValue(true);
  older.system.emit('show');
  older.earn(1);
  expect([newer.stars(), older.reload.mock.calls.length]).toEqual([11, 1]);
});

it('a page that the player is on goes on when another one was opened behind it', async () => {
  const stored = new Map<string, string>();
  const front = await openPage(stored, 1);
  const behind = await openPage(stored, 2);
  stages.push(front.stage, behind.stage);
  behind.isInFront.mockReturnValue(false);
  front.earn(3);
  behind.earn(1);
  expect(front.stars()).toBe(3);
  behind.system.emit('focus');
  front.system.emit('focus');
  expect([behind.reload.mock.calls.length, front.reload.mock.calls.length]).toEqual([1, 0]);
});
