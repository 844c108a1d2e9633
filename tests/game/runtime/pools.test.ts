import { expect, it } from 'vitest';
import { registerClass } from '#engine';
import { ObjectPool, type PoolItem, PoolManager, PoolMgrBase, type PoolSpawner } from '#game/framework/Pool';
import { Time } from '#game/framework/time/Time';

class PooledBullet implements PoolItem {
  spawner?: PoolSpawner;
  calls: string[] = [];

  reuse(...args: unknown[]): void {
    this.calls.push(`reuse ${args}`);
  }

  unuse(): void {
    this.calls.push('unuse');
  }

  destroy(): void {
    this.calls.push('destroy');
  }
}

const createBullet = (_id: string, spawner: PoolSpawner) => Object.assign(new PooledBullet(), { spawner });

it('reuses objects in the order in which they were returned, and ignores a second return', () => {
  const pool = PoolManager.create('order', {});
  pool.createSpawner('shot', createBullet);
  const [a, b] = [pool.spawn('shot', 1), pool.spawn('shot')] as PooledBullet[];
  for (const item of [a, b, a]) pool.despawn(item);
  expect(pool.getSpawner('shot')!.runNum).toBe(0);
  expect([pool.spawn('shot', 2), pool.spawn('shot'), pool.spawn('shot') === a]).toEqual([a, b, false]);
  expect(a.calls).toEqual(['reuse 1', 'unuse', 'reuse 2']);
});

it('slowly destroys surplus objects, the latest returned first', () => {
  const pool = PoolManager.create('cull', {});
  pool.createSpawner('shot', createBullet);
  const items = Array.from({ length: 8 }, () => pool.spawn('shot') as PooledBullet);
  for (const item of items) pool.despawn(item);
  const getRemainingCount = () => items.filter((item) => !item.calls.includes('destroy')).length;
  Time.timeDelay.onUpdate(59);
  expect(getRemainingCount()).toBe(8);
  Time.timeDelay.onUpdate(1);
  expect(getRemainingCount()).toBe(3);
  expect(items[7].calls).toContain('destroy');
  Time.timeDelay.onUpdate(60);
  expect(getRemainingCount()).toBe(0);
});

it('destroys objects that are returned after their pool was cleared, without starting a timer', () => {
  const pool = PoolManager.create('late', {});
  pool.createSpawner('shot', createBullet);
  const lateBullet = pool.spawn('shot') as PooledBullet;
  pool._clear();
  const getActiveTimerCount = () => Time.timeDelay.watchers.element.filter(({ enable }) => enable).length;
  const before = getActiveTimerCount();
  pool.despawn(lateBullet);
  expect([lateBullet.calls.at(-1), getActiveTimerCount()]).toEqual(['destroy', before]);
});

it('creates pooled objects by class name, but only for the first pool of a class', () => {
  registerClass('Shot', PooledBullet);
  class Shots extends PoolMgrBase<PooledBullet> {
    override get SpawnerName(): string {
      return 'Shot';
    }
  }
  const shots = new Shots('shots');
  const item = shots.spawn()!;
  expect(item.spawner!.Id).toBe('Shot');
  shots.despawn(item);
  expect(shots.spawn()).toBe(item);
  const second = new Shots('shots');
  expect(second.spawn()).toBeNull();
  second.despawn(item);
  expect(item.calls.at(-1)).toBe('destroy');
});

it('provides plain objects again without resetting them', () => {
  const pool = new ObjectPool(() => ({ damage: 0 }));
  const damageRecord = pool.pop();
  damageRecord.damage = 5;
  pool.push(damageRecord);
  expect([pool.pop(), pool.pop()]).toEqual([{ damage: 5 }, { damage: 0 }]);
  pool.push(damageRecord);
  pool.clear();
  expect(pool.pop()).not.toBe(damageRecord);
});
