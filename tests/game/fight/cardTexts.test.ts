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

/**
 * For each phrase that a card can contain: a function that measures the value to which the phrase refers. Amounts with
 * a percent sign are relative changes.
 */
const measureFunctions: Record<string, Measure> = {
  全局生命: (hero) => hero.maxAllHp,
  暴击伤害: (_, skill) => 1 + skill.cutVo.skillCritNum,
  暴击率: (_, skill) => 1 + skill.cutVo.skillCrit,
  // Includes the damage of the sub-skills that its bullets trigger when they hit.
  伤害: (_, skill) =>
    skill.subSkill.reduce((sum, { skill: blast }) => sum + blast!.cutVo.dam, skill.cutVo.dam),
  冷却时间: (_, skill) => skill.cutVo.cd,
  弹道数量: (_, skill) => skill.cutVo.barrageNum,
  释放次数: (_, skill) => skill.cutVo.releaseCount,
  穿透数量: (_, skill) => skill.cutVo.isPen,
};
const EFFECT_PATTERN = new RegExp(`(${Object.keys(measureFunctions).join('|')})([+-]\\d+)(%?)`, 'g');
/** In the backpack battle, these effects depend on how the backpack is filled. */
const DEPENDS_ON_PACK = /相邻|暂存|背包/;

const findCardsWithEffects = (table: TConfig<BuffRow>): Readonly<BuffRow>[] =>
  table.getArray().filter(({ desc = '' }) => desc.match(EFFECT_PATTERN) && !DEPENDS_ON_PACK.test(desc));

test('cards have the effect that their text describes, by the amount that it names', () => {
  const world = startFight();
  const rows = [...findCardsWithEffects(Cfg.Buff), ...findCardsWithEffects(Cfg.MiniGameBuff)];
  expect(rows.length).toBeGreaterThan(100);
  const broken = rows.flatMap((row) => {
    const hero = addFighter(world, { type: Role, camp: CampType.One });
    const skill = hero.addSkill(row.skillId?.[0] ?? 10000)!;
    const effects = [...row.desc!.matchAll(EFFECT_PATTERN)];
    const before = effects.map(([, what]) => measureFunctions[what](hero, skill));
    hero.addBuffByData(row);
    return effects.flatMap(([text, what, amount, isShare], i) => {
      const after = measureFunctions[what](hero, skill);
      const change = isShare ? 100 * (after / before[i] - 1) : after - before[i];
      return Math.abs(change - Number(amount)) < 0.01 ? [] : [`${row.id} "${text}": ${change}`];
    });
  });
  expect(broken).toEqual([]);
});
