import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { log, Node } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { BronMonsterManger } from '#game/module/fight/Monster/BronMonsterManger';
import { RewardEvent } from '#game/module/fight/Monster/RewardEvent';
import { waveEntryOf } from '#game/module/fight/Monster/WaveEntry';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { endFight, fightStage, startFight } from './fightStage';
import { addHero, WALKER } from './monsterStage';

const stage = await fightStage();
afterAll(() => stage.end());
afterEach(() => {
  endFight();
  vi.restoreAllMocks();
});

const BOSS = 120;
const row: BagMonsterLvRow = {
  id: 1,
  name: 'walkers',
  lv: 1,
  round: 1,
  sumCount: 1,
  Count: 3,
  bronTime: 1,
  bronSpeed: 0.5,
  monId: [WALKER],
  hp: 100,
  atk: 1,
  speed: 0,
  atkInterval: 1,
};
let world: FightWorld;
let waves: BronMonsterManger;

beforeEach(() => {
  world = startFight();
  addHero(world, { x: 100, y: 0 });
  waves = world.bronMonsterMgr = world.gameNode.addComponent(BronMonsterManger);
});

const monsters = () => world.monsterMap.arr;

describe('a monster that can not be made', () => {
  const order = { ...row, monsterID: WALKER };
  const crowd = () => {
    for (let i = world._entityNode.children.length; i <= 600; i++) world._entityNode.addChild(new Node());
  };

  it.each([
    ['is of no known kind', { ...order, monsterID: 999_999 }, () => {}],
    ['finds no room', order, crowd],
    ['arrives after the fight', order, () => queueMicrotask(endFight)],
  ])('since it %s answers null', async (_name, asked, prepare) => {
    vi.spyOn(log, 'error').mockReturnValue();
    vi.spyOn(log, 'warn').mockReturnValue();
    prepare();
    const made = waves.createMonster(asked, { x: 0, y: 0 });
    await stage.seconds(0.2);
    expect(await made).toBeNull();
  });
});

describe('a wave', () => {
  it('draws one kind a row, and takes in the rows of every level', () => {
    const everywhere = { ...row, id: 2, lv: -1 };
    vi.spyOn(Cfg.bagMonsterLv, 'filter').mockImplementation(({ lv }) => (lv === -1 ? [everywhere] : []));
    const rows = [
      { ...row, monId: [WALKER, 102] },
      { ...row, monId: [999_999] },
    ];
    vi.spyOn(log, 'warn').mockReturnValue();
    waves.RoundMonster = rows;
    expect(waves.RoundMonster.map(({ id }) => id)).toEqual([1, 2]);
    expect([WALKER, 102]).toContain(waves.RoundMonster[0]!.monsterID);
    expect(rows).toHaveLength(3);
  });

  it('sends its monsters one by one, in the time of the fight', async () => {
    waves.addMonsterById(waveEntryOf(row)!);
    await stage.seconds(1.2);
    expect(monsters()).toHaveLength(2);
    Notifier.send(ListenID.Fight_SetPause, true);
    await stage.seconds(1);
    expect(monsters()).toHaveLength(2);
    Notifier.send(ListenID.Fight_SetPause, false);
    await stage.seconds(1);
    expect(monsters()).toHaveLength(3);
  });

  it('may close a ring of sixty around the hero', async () => {
    waves.addMonsterTide(waveEntryOf({ ...row, Count: 0 })!);
    await stage.seconds(3.3);
    const gaps = monsters().map(({ node }) => node.position.distance({ x: 100, y: 0 }));
    expect(gaps).toHaveLength(60);
    expect(gaps[1]! - gaps[0]!).toBeCloseTo(200);
    expect(gaps[2]!).toBeCloseTo(gaps[0]!);
  });

  it('announces a boss', async () => {
    const toasts: unknown[] = [];
    const note = (...toast: unknown[]) => toasts.push(toast);
    Notifier.addListener(ListenID.Fight_ShowGameTips, note);
    void waves.createMonster({ ...row, monsterID: BOSS }, { x: 0, y: 0 });
    await stage.seconds(0.1);
    Notifier.removeListener(ListenID.Fight_ShowGameTips, note);
    expect(toasts).toEqual([[3, 'Boss来袭']]);
  });
});

describe('visits', () => {
  const { Type } = RewardEvent;

  it('are planned in two lanes, and come one at a time in the first', async () => {
    const plan = new RewardEvent.Manager(waves);
    vi.spyOn(log, 'info').mockReturnValue();
    plan.createEventList();
    const { list } = plan.orderEvent;
    expect(list.slice(0, 2).map(({ type }) => type)).toEqual([Type.Skill, Type.SkillBuff]);
    expect(list).toHaveLength(4);
    expect(plan.fixEvent.list.map(({ type }) => type)).toEqual([Type.Role, Type.Pet]);

    plan.fixEvent.list.length = 0;
    plan.onUpdate(60);
    await stage.seconds(0.2);
    plan.onUpdate(1000);
    await stage.seconds(0.2);
    expect(list).toHaveLength(3);
    const visitor = world._entityNode.getChildByName('RewardEvent_7')!;
    expect(visitor.position.distance({ x: 100, y: 0 })).toBeCloseTo(1500);
  });
});
