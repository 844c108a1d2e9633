import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { Cfg } from '#game/config/Cfg';
import { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Role } from '#game/module/fight/entity/Role';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { createBagSkillRow } from '../../../assets/tables/facts/skills';
import { addFighter } from './fightFixtures';

let nextId = 2e6;

/** Adds a row for this prefab to the bullet table, and returns the row's ID. */
export function addBulletRow(prefab: string): number {
  nextId += 20;
  Object.assign(Cfg.BulletEffect.getAll()!, { [nextId]: { id: nextId, prefab } });
  return nextId;
}

/**
 * Creates a row for the skill table. By default, the skill fires one straight bullet at the nearest enemy and has a
 * cooldown of 0.1 seconds.
 */
export const createSkillRow = (otherColumns: Partial<BagSkillRow> = {}): BagSkillRow => {
  nextId += 20;
  return createBagSkillRow({ id: nextId, name: '', cd: 0.1, ...otherColumns });
};

/** Adds a row to the skill table, so that other skills can trigger this skill as their sub-skill. */
export function addSubSkillRow(otherColumns: Partial<BagSkillRow> = {}): BagSkillRow {
  const row = createSkillRow({ cd: 0, ...otherColumns });
  Object.assign(Cfg.BagSkill.getAll()!, { [row.id]: row });
  return row;
}

/** Adds a hero at the origin who faces upwards and has no skills yet. */
export function addHeroWithoutSkills(world: FightWorld, type = Role): OrganismBase {
  const hero = addFighter(world, {
    type,
    camp: CampType.One,
    attributes: { hp: 1000, atk: 10, atkArea: 0, crit: 0 },
  });
  hero.forwardDirection.setVal(0, 1);
  world.mainRole = hero;
  return hero;
}

export const giveSkill = (
  hero: OrganismBase,
  otherColumns?: Partial<BagSkillRow>,
  isAuto = false,
): BaseSkill => hero.addSkillByData(createSkillRow(otherColumns), isAuto)!;
