/*
 * Covers how monsters and visitors enter a fight, from a single creation up to whole waves and
 * planned visits. Each test has a hero at (100, 0) and a spawner that is also the world's wave
 * manager. Table rows become wave entries, which the spawner turns into monsters while game time
 * advances, so the tests alternate between running the game and counting what has appeared.
 * Visitors use the same spawner but follow a plan of their own.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { log, Node } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { BronMonsterManger } from '#game/module/fight/waves/BronMonsterManger';
import { RewardEvent } from '#game/module/fight/waves/RewardEvent';
import { createWaveEntry } from '#game/module/fight/waves/WaveEntry';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { createGameForFights, destroyFight, startFight } from './fightFixtures';
import { addHero, WALKING_MONSTER_ID } from './monsterFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

const BOSS_MONSTER_ID = 120;
/**
 * The tests vary copies of this row. A bronSpeed of 0.5 puts half a second between monsters, and a
 * speed of 0 keeps them where they appear, so their distances can be measured later.
 */
const waveRow: BagMonsterLvRow = {
  id: 1,
  name: 'walkers',
  lv: 1,
  round: 1,
  sumCount: 1,
  Count: 3,
  bronTime: 1,
  bronSpeed: 0.5,
  monId: [WALKING_MONSTER_ID],
  hp: 100,
  atk: 1,
  speed: 0,
  atkInterval: 1,
};
let world: FightWorld;
let spawner: BronMonsterManger;

beforeEach(() => {
  world = startFight();
  addHero(world, { x: 100, y: 0 });
  spawner = world.bronMonsterMgr = world.gameNode.addComponent(BronMonsterManger);
});

const getMonsters = () => world.monsterMap.arr;

describe('creating a monster', () => {
  const spec = { ...waveRow, monsterID: WALKING_MONSTER_ID };
  // Fills the entity layer up to 601 children, one more than 600, whatever it held before.
  const addManyNodes = () => {
    for (let i = world._entityNode.children.length; i <= 600; i++) world._entityNode.addChild(new Node());
  };

  // The last function in each case prepares the failure. The microtask runs only once the test
  // waits, so the fight ends after createMonster was called but before its promise is used.
  it.each([
    ['its type is unknown', { ...spec, monsterID: 999_999 }, () => {}],
    ['there are too many nodes', spec, addManyNodes],
    ['the fight ends before it is loaded', spec, () => queueMicrotask(destroyFight)],
  ])('returns null if %s', async (_name, request, prepare) => {
    vi.spyOn(log, 'error').mockReturnValue();
    vi.spyOn(log, 'warn').mockReturnValue();
    prepare();
    // The promise isn't awaited yet, because game time advances only through runSeconds.
    const monsterCreation = spawner.createMonster(request, { x: 0, y: 0 });
    await game.runSeconds(0.2);
    expect(await monsterCreation).toBeNull();
  });
});

describe('a wave of monsters', () => {
  it('contains one monster type from each table row, and the rows that apply to every level', () => {
    const rowForAllLevels = { ...waveRow, id: 2, lv: -1 };
    // Only the query for level -1 finds a row, so the row with id 2 can come from nowhere else.
    vi.spyOn(Cfg.bagMonsterLv, 'filter').mockImplementation(({ lv }) => (lv === -1 ? [rowForAllLevels] : []));
    const rows = [
      { ...waveRow, monId: [WALKING_MONSTER_ID, 102] },
      { ...waveRow, monId: [999_999] },
    ];
    vi.spyOn(log, 'warn').mockReturnValue();
    // The setter turns rows into entries: the first row yields one of its two monsters, and the
    // row with an unknown monster is dropped. It also appends the row for all levels to the given
    // array, which therefore grows from two to three.
    spawner.RoundMonster = rows;
    expect(spawner.RoundMonster.map(({ id }) => id)).toEqual([1, 2]);
    expect([WALKING_MONSTER_ID, 102]).toContain(spawner.RoundMonster[0]!.monsterID);
    expect(rows).toHaveLength(3);
  });

  it('appears one monster at a time, and waits while the fight is paused', async () => {
    spawner.addMonsterById(createWaveEntry(waveRow)!);
    // Monsters appear after 0.5 and 1 second, so there are two by now. The third is due at 1.5,
    // which the pause postpones.
    await game.runSeconds(1.2);
    expect(getMonsters()).toHaveLength(2);
    Notifier.send(ListenID.Fight_SetPause, true);
    await game.runSeconds(1);
    expect(getMonsters()).toHaveLength(2);
    Notifier.send(ListenID.Fight_SetPause, false);
    await game.runSeconds(1);
    expect(getMonsters()).toHaveLength(3);
  });

  it('can form a ring of sixty monsters around the hero', async () => {
    spawner.addMonsterTide(createWaveEntry({ ...waveRow, Count: 0 })!);
    await game.runSeconds(3.3);
    const heroDistances = getMonsters().map(({ node }) => node.position.distance({ x: 100, y: 0 }));
    expect(heroDistances).toHaveLength(60);
    // Neighbours alternate between two distances from the hero that are 200 apart, so the first
    // and the third are equally far away.
    expect(heroDistances[1]! - heroDistances[0]!).toBeCloseTo(200);
    expect(heroDistances[2]!).toBeCloseTo(heroDistances[0]!);
  });

  it('with a boss is announced', async () => {
    const announcements: unknown[] = [];
    const recordAnnouncement = (...toast: unknown[]) => announcements.push(toast);
    Notifier.addListener(ListenID.Fight_ShowGameTips, recordAnnouncement);
    void spawner.createMonster({ ...waveRow, monsterID: BOSS_MONSTER_ID }, { x: 0, y: 0 });
    await game.runSeconds(0.1);
    Notifier.removeListener(ListenID.Fight_ShowGameTips, recordAnnouncement);
    // Each notification is recorded as one array of its arguments, so a repeated announcement
    // would add a second array.
    expect(announcements).toEqual([[3, 'Boss来袭']]);
  });
});

describe('visitors', () => {
  const { Type } = RewardEvent;

  it('arrive at planned times, and those of the first list never arrive two at a time', async () => {
    const visitorPlan = new RewardEvent.Manager(spawner);
    vi.spyOn(log, 'info').mockReturnValue();
    visitorPlan.createEventList();
    // The test keeps this array and counts it again at the end, since visitors that arrive are
    // removed from it in place.
    const { list } = visitorPlan.orderEvent;
    expect(list.slice(0, 2).map(({ type }) => type)).toEqual([Type.Skill, Type.SkillBuff]);
    expect(list).toHaveLength(4);
    expect(visitorPlan.fixEvent.list.map(({ type }) => type)).toEqual([Type.Role, Type.Pet]);

    // Without the second list, a visitor can come only from the first one.
    visitorPlan.fixEvent.list.length = 0;
    visitorPlan.onUpdate(60);
    await game.runSeconds(0.2);
    // This is far more time than the next visitor could need, yet only one of four entries is
    // gone: the others wait while the first visitor is present.
    visitorPlan.onUpdate(1000);
    await game.runSeconds(0.2);
    expect(list).toHaveLength(3);
    const visitor = world._entityNode.getChildByName('RewardEvent_7')!;
    expect(visitor.position.distance({ x: 100, y: 0 })).toBeCloseTo(1500);
  });
});
