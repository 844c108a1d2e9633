import { afterAll, afterEach, expect, test } from 'vitest';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg, type TConfig } from '#game/config/Cfg';
import { CampType } from '#game/module/fight/entity/CampType';
import { Role } from '#game/module/fight/entity/Role';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

type StatGetter = (hero: Role, skill: BaseSkill) => number;

/**
 * Functions that measure the value to which a phrase on a card refers. On the cards, each phrase is followed by the
 * change of this value, such as +1 or +20%.
 */
const statGetterByCardText: Record<string, StatGetter> = {
  全局生命: (hero) => hero.maxAllHp,
  暴击伤害: (_, skill) => 1 + skill.cutVo.skillCritNum,
  暴击率: (_, skill) => 1 + skill.cutVo.skillCrit,
  // Include the damage of the sub-skills that are triggered when the skill's bullets hit.
  伤害: (_, skill) =>
    skill.subSkill.reduce((sum, { skill: subSkill }) => sum + subSkill!.cutVo.dam, skill.cutVo.dam),
  冷却时间: (_, skill) => skill.cutVo.cd,
  弹道数量: (_, skill) => skill.cutVo.barrageNum,
  释放次数: (_, skill) => skill.cutVo.releaseCount,
  穿透数量: (_, skill) => skill.cutVo.isPen,
};
const STAT_CHANGE_PATTERN = new RegExp(`(${Object.keys(statGetterByCardText).join('|')})([+-]\\d+)(%?)`, 'g');
/** Matches cards of the backpack battle whose effect depends on the items in the backpack. */
const BACKPACK_EFFECT_PATTERN = /相邻|暂存|背包/;

const findCardsWithTestableEffects = (table: TConfig<BuffRow>): Readonly<BuffRow>[] =>
  table
    .getArray()
    .filter(({ desc = '' }) => desc.match(STAT_CHANGE_PATTERN) && !BACKPACK_EFFECT_PATTERN.test(desc));

test('the effect of each card matches the amount in its text', () => {
  const world = startFight();
  const rows = [...findCardsWithTestableEffects(Cfg.Buff), ...findCardsWithTestableEffects(Cfg.MiniGameBuff)];
  expect(rows.length).toBeGreaterThan(100);
  const wrongEffects = rows.flatMap((row) => {
    const hero = addFighter(world, { type: Role, camp: CampType.One });
    const skill = hero.addSkill(row.skillId?.[0] ?? 10000)!;
    const effects = [...row.desc!.matchAll(STAT_CHANGE_PATTERN)];
    const valuesBefore = effects.map(([, phrase]) => statGetterByCardText[phrase](hero, skill));
    hero.addBuffByData(row);
    return effects.flatMap(([text, phrase, amount, percentSign], i) => {
      const valueAfter = statGetterByCardText[phrase](hero, skill);
      const change = percentSign ? 100 * (valueAfter / valuesBefore[i] - 1) : valueAfter - valuesBefore[i];
      return Math.abs(change - Number(amount)) < 0.01 ? [] : [`${row.id} "${text}": ${change}`];
    });
  });
  expect(wrongEffects).toEqual([]);
});
