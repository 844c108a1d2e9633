import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { Cfg } from '#game/config/Cfg';
import { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Role } from '#game/module/fight/entity/Role';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { shot } from '../../../assets/tables/facts/skills';
import { addFighter } from './fightStage';

let ids = 2e6;

/** A prefab's row in the table of bullets, made for a test. */
export function lookOf(prefab: string): number {
  ids += 20;
  Object.assign(Cfg.BulletEffect.getAll()!, { [ids]: { id: ids, prefab } });
  return ids;
}

/** A skill of a test's own: by default one straight shot at the nearest enemy, ready after 0.1 s. */
export const skillRow = (more: Partial<BagSkillRow> = {}): BagSkillRow => {
  ids += 20;
  return shot({ id: ids, name: '', cd: 0.1, ...more });
};

/** Skills that others fire are looked up in the table. */
export function subSkillRow(more: Partial<BagSkillRow> = {}): BagSkillRow {
  const row = skillRow({ cd: 0, ...more });
  Object.assign(Cfg.BagSkill.getAll()!, { [row.id]: row });
  return row;
}

/** A hero at the origin who faces up and casts only when he is told. */
export function addCaster(world: FightWorld, type = Role): OrganismBase {
  const hero = addFighter(world, {
    type,
    camp: CampType.One,
    attributes: { hp: 1000, atk: 10, atkArea: 0, crit: 0 },
  });
  hero.forwardDirection.setVal(0, 1);
  world.mainRole = hero;
  return hero;
}

export const learn = (hero: OrganismBase, more?: Partial<BagSkillRow>, isAuto = false): BaseSkill =>
  hero.addSkillByData(skillRow(more), isAuto)!;
