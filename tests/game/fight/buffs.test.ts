/*
 * Checks how a fighter's buffs stack, expire, switch on and off, and change its skills and other
 * buffs. Each test gets a new fight with one hero, puts rows on it and lets game time pass,
 * because durations, the loading of buffs and the report to the HUD advance with the frames. The
 * bonuses are read through the buff manager, so they show what the fighter really gets.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { BuffItem } from '#game/module/fight/buff/BuffItem';
import { CampType } from '#game/module/fight/entity/CampType';
import { Role } from '#game/module/fight/entity/Role';
import { createBuffRow, getBuffBonus, giveBuff } from './buffFixtures';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

let hero: Role;
beforeEach(() => {
  hero = addFighter(startFight(), { type: Role, camp: CampType.One });
});

describe('the stacks of a buff', () => {
  // Two stacks are added at the start. After 0.6 seconds, 0.4 of the duration is left, and the
  // third stack sets it back to 1. After another 0.3 seconds, the fourth attempt is refused and
  // must not restart the duration, so about 0.7 is left, which is below 0.8.
  it('increase up to the maximum, and the duration restarts with each new stack', async () => {
    const row = createBuffRow([['skilldam', 0.2]], { isOverlay: 3, time: 1 });
    const buff = hero.addBuffByData(row)!;
    hero.addBuffByData(row);
    await game.runSeconds(0.6);
    expect(hero.addBuffByData(row)).toBe(buff);
    // Saved now because `curBuffTime` keeps falling while the game runs.
    const restartedTime = buff.curBuffTime;
    await game.runSeconds(0.3);
    expect(hero.addBuffByData(row)).toBeUndefined();
    expect([buff.buffLayer, restartedTime, buff.curBuffTime < 0.8]).toEqual([3, 1, true]);
    // Three stacks of 0.2 each.
    expect(getBuffBonus(hero, 'skilldam')).toBeCloseTo(0.6);
    await game.runSeconds(1);
    expect([hero.buffMgr!.bufflist.length, getBuffBonus(hero, 'skilldam')]).toEqual([0, 0]);
  });

  it('never exceed the maximum, unless a number of stacks is requested explicitly', () => {
    // Without `isOverlay`, the maximum is one stack. Adding the row again returns the buff that is
    // already held.
    const row = createBuffRow([['skilldam', 0.2]]);
    const buff = hero.addBuffByData(row)!;
    expect([hero.addBuffByData(row) === buff, buff.buffLayer]).toEqual([true, 1]);
    // The second argument requests five stacks, which overrides the maximum of three.
    expect(hero.addBuffByData(createBuffRow([], { isOverlay: 3 }), 5)!.buffLayer).toBe(5);
  });

  it('multiply the values of attributes, but not lists of IDs', () => {
    // The values are IDs, so three stacks must not turn 10000 into 30000. The list stays as it is,
    // and the bonus is its first value.
    const buff = giveBuff(hero, [['useSkill', 10000, 20]], { isOverlay: 5 });
    buff.setLayer(3);
    expect(buff.specialMap).toEqual([{ type: GameatrDefine.useSkill, data: [10000, 20] }]);
    expect(getBuffBonus(hero, 'useSkill')).toBe(10000);
  });
});

describe('the duration of a buff', () => {
  // A time of -1 is held as 999 and doesn't run out. The checks come at 0.2, 0.7 and 1.1 seconds:
  // the buff of zero length is gone at the first, both of 0.5 at the second, and the one of 0.9 at
  // the third. The two equal times are neighbours in the list, so removing one during the update
  // must not skip the other.
  it('can be endless or zero, and several buffs can end in the same frame', async () => {
    const rows = [-1, 0, 0.5, 0.5, 0.9].map((time) => createBuffRow([], { time }));
    const buffs = rows.map((row) => hero.addBuffByData(row)!);
    expect(buffs.map(({ curBuffTime }) => curBuffTime)).toEqual([999, 0, 0.5, 0.5, 0.9]);
    // Translates the IDs back into positions in `rows`, which makes the expected lists readable.
    const getHeldIds = () => hero.buffMgr!.bufflist.map(({ ID }) => rows.findIndex(({ id }) => id === ID));
    await game.runSeconds(0.2);
    expect(getHeldIds()).toEqual([0, 2, 3, 4]);
    await game.runSeconds(0.5);
    expect(getHeldIds()).toEqual([0, 4]);
    await game.runSeconds(0.4);
    expect(getHeldIds()).toEqual([0]);
  });

  it('is extended by other buffs that name the buff', () => {
    const row = createBuffRow([], { time: 3, isOverlay: 2 });
    // `buffId` names the buffs to be extended. The named one starts with 3 + 2 = 5 seconds, and
    // the other one keeps its 3.
    giveBuff(hero, [['buffDur', 2]], { buffId: [row.id] });
    const [namedBuff, other] = [row, createBuffRow([], { time: 3 })].map((each) => hero.addBuffByData(each)!);
    expect([namedBuff.curBuffTime, other.curBuffTime]).toEqual([5, 3]);
  });
});

it('a new buff takes effect in the next frame, even if it has already ended by then, but not if it was removed', async () => {
  // The spy still calls the real `onLoad`, and it records the buff on which each call was made.
  const onLoad = vi.spyOn(BuffItem.prototype, 'onLoad');
  // With a time of 0, this buff has ended before its first frame, yet it must still be loaded
  // once.
  const endedBuff = giveBuff(hero, [], { time: 0, className: 'Buff_SubSkill' });
  const removedBuff = giveBuff(hero, [], { className: 'Buff_SubSkill' });
  hero.buffMgr!.clearBuff(removedBuff);
  expect(onLoad).not.toHaveBeenCalled();
  await game.runSeconds(0.3);
  expect(onLoad.mock.contexts).toEqual([endedBuff]);
  onLoad.mockRestore();
});

it('a buff for a certain skill is only active while the hero has this skill', () => {
  const buff = giveBuff(hero, [['skilldam', 0.5]], { skillId: [10000] });
  // A 0 in `skillId` lifts the restriction, so this buff is active without the skill and alone
  // contributes 0.1 at first. With the skill, the sum is 0.5 + 0.1 = 0.6.
  const unrestrictedBuff = giveBuff(hero, [['skilldam', 0.1]], { skillId: [10000, 0] });
  expect([buff.isActive, unrestrictedBuff.isActive, getBuffBonus(hero, 'skilldam')]).toEqual([
    false,
    true,
    0.1,
  ]);
  const skill = hero.addSkill(10000)!;
  expect([buff.isActive, unrestrictedBuff.isActive, getBuffBonus(hero, 'skilldam')]).toEqual([
    true,
    true,
    0.6,
  ]);
  // The skill's damage is its table value times 1 + 0.6, so activating the buff also updates a
  // skill that has just been added.
  expect(skill.cutVo.dam).toBeCloseTo(1.6 * skill.skillCfg.dam);
  hero.skillMgr!.clearByID(10000);
  expect([buff.isActive, unrestrictedBuff.isActive, getBuffBonus(hero, 'skilldam')]).toEqual([
    false,
    true,
    0.1,
  ]);
});

it('a buff adds skills and other buffs, and removes the skills again when it ends', () => {
  const other = createBuffRow([['hp', 1]]);
  // `other` is put on the hero while these arguments are evaluated, so it is held before the new
  // buff arrives. `replaceBuff` then removes it, which is why its ID is missing from the list
  // below.
  const buff = giveBuff(hero, [
    ['addSkill', 10000],
    ['addBuff', 1],
    ['replaceBuff', hero.addBuffByData(other)!.ID],
  ]);
  const getHeldIds = () => [hero.skillMgr!.skillIDs, hero.buffMgr!.bufflist.map(({ ID }) => ID)];
  expect(getHeldIds()).toEqual([[10000], [1, buff.ID]]);
  hero.buffMgr!.clearBuff(buff);
  // The added skill goes with the buff, but the added buff 1 stays.
  expect(getHeldIds()).toEqual([[], [1]]);
});

// A value of 0 gives the same sum as having no such buff, so freezing has to depend on the
// attribute being present.
it('a freezing buff works even if its value is 0', () => {
  const buff = giveBuff(hero, [['freeze', 0]]);
  expect([hero.isBanMove, hero.isInvincible]).toEqual([true, false]);
  hero.buffMgr!.clearBuff(buff);
  expect(hero.isBanMove).toBe(false);
});

it('several new buffs are reported to the HUD together, but to the fighter one by one', async () => {
  const reportedBuffCounts: number[] = [];
  const recordBuffCount = (buffs: readonly BuffItem[]) => reportedBuffCounts.push(buffs.length);
  Notifier.addListener(ListenID.Fight_OnBuffChange, recordBuffCount);
  const onBuffAdded = vi.fn();
  hero.node.on(ListenID.Fight_OnBuff, onBuffAdded);
  // The listener is already registered, so a report during this half second would also show up in
  // the empty list expected below.
  await game.runSeconds(0.5);
  const rows = [createBuffRow(), createBuffRow()];
  for (const row of rows) hero.addBuffByData(row);
  // The fighter's own event comes immediately, once per row, with the row as its argument.
  expect(onBuffAdded.mock.calls).toEqual(rows.map((row) => [row]));
  await game.runSeconds(0.15);
  expect(reportedBuffCounts).toEqual([]);
  await game.runSeconds(0.15);
  // The HUD gets a single report between 0.15 and 0.3 seconds after the buffs were added, and it
  // covers both.
  expect(reportedBuffCounts).toEqual([2]);
  Notifier.removeListener(ListenID.Fight_OnBuffChange, recordBuffCount);
});

// The cases contain functions because `hero` is only created right before each test.
it.each([
  ['没有找到buffid: 123456789', () => hero.addBuff(123456789)],
  ["can't find class by name Buff_OfNobody", () => giveBuff(hero, [], { className: 'Buff_OfNobody' })],
])("a buff that can't be added logs the reason: %s", (message, addInvalidBuff) => {
  // The expected message is announced before the call that logs it.
  game.expectError(message);
  expect(addInvalidBuff()).toBeUndefined();
});
