import { afterAll, afterEach, expect, test } from 'vitest';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg, type TConfig } from '#game/config/Cfg';
import { CampType } from '#game/module/fight/entity/CampType';
import { Role } from '#game/module/fight/entity/Role';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { addFighter, endFight, fightStage, startFight } from './fightStage';

const stage = await fightStage();
afterAll(() => stage.end());
afterEach(endFight);

type Measure = (hero: Role, skill: BaseSkill) => number;

/** What a word on a card speaks of. Shares are told apart from pieces by the sign behind the amount. */
const measures: Record<string, Measure> = {
  全局生命: (hero) => hero.maxAllHp,
  暴击伤害: (_, skill) => 1 + skill.cutVo.skillCritNum,
  暴击率: (_, skill) => 1 + skill.cutVo.skillCrit,
  // What its shots leave behind counts, too.
  伤害: (_, skill) =>
    skill.subSkill.reduce((sum, { skill: blast }) => sum + blast!.cutVo.dam, skill.cutVo.dam),
  冷却时间: (_, skill) => skill.cutVo.cd,
  弹道数量: (_, skill) => skill.cutVo.barrageNum,
  释放次数: (_, skill) => skill.cutVo.releaseCount,
  穿透数量: (_, skill) => skill.cutVo.isPen,
};
const PROMISE = new RegExp(`(${Object.keys(measures).join('|')})([+-]\\d+)(%?)`, 'g');
/** The backpack gives these, by how it is packed. */
const BY_PLACE = /相邻|暂存|背包/;

const cards = (table: TConfig<BuffRow>): Readonly<BuffRow>[] =>
  table.getArray().filter(({ desc = '' }) => desc.match(PROMISE) && !BY_PLACE.test(desc));

test('cards do what they say, by as much as they say', () => {
  const world = startFight();
  const rows = [...cards(Cfg.Buff), ...cards(Cfg.MiniGameBuff)];
  expect(rows.length).toBeGreaterThan(100);
  const broken = rows.flatMap((row) => {
    const hero = addFighter(world, { type: Role, camp: CampType.One });
    const skill = hero.addSkill(row.skillId?.[0] ?? 10000)!;
    const promises = [...row.desc!.matchAll(PROMISE)];
    const before = promises.map(([, what]) => measures[what](hero, skill));
    hero.addBuffByData(row);
    return promises.flatMap(([text, what, amount, isShare], i) => {
      const after = measures[what](hero, skill);
      const change = isShare ? 100 * (after / before[i] - 1) : after - before[i];
      return Math.abs(change - Number(amount)) < 0.01 ? [] : [`${row.id} "${text}": ${change}`];
    });
  });
  expect(broken).toEqual([]);
});
