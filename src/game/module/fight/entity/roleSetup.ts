import { log } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { RoleRow } from '#game/config/RoleCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { ModeCfg } from '#game/module/fight/Game';
import { SkillModel } from '#game/module/fight/skill/SkillModel';
import { Property } from '#game/module/fight/util/Property';
import type { HeroChoice, Role } from './Role';

/*
 * These functions apply a hero's table rows, which define the art, the starting skill, the starting buff and the
 * attributes.
 */

/** Attack range of a hero that replaces another one during the fight. */
const ATTACK_RANGE_OF_REPLACEMENT_HERO = 100;

export function setUpHero(hero: Role, { heroid, level }: HeroChoice): void {
  const row = ModeCfg.Role.find({ roleId: heroid, lv: level });
  hero.level = 1;
  hero.levelExp = 0;
  hero.myData = Cfg.RoleUnlock.get(heroid) ?? null;
  addStartingSkillAndBuff(hero);
  hero.extraExp = 0;
  hero.levelExp = 0;
  hero.toIdle();
  setHeroAttributes(hero, new Property.Vo(hero, row), true);
}

/** Replaces the hero and updates the skills that are offered when the hero levels up. */
export function changeRole(hero: Role, roleId: number, isRefill: boolean): void {
  const oldSkillId = hero.myData?.startSkill;
  removeStartingSkillAndBuff(hero);
  const row = Cfg.Role.find({ roleId, lv: hero.level });
  hero.myData = Cfg.RoleUnlock.get(roleId) ?? null;
  addStartingSkillAndBuff(hero);
  replaceOfferedSkill(oldSkillId, hero.myData?.startSkill);
  setHeroAttributes(
    hero,
    new Property.Vo(hero, row).set({ atkArea: ATTACK_RANGE_OF_REPLACEMENT_HERO }),
    isRefill,
  );
}

export function rePlaceRole(hero: Role, id: number): void {
  const next = Cfg.RoleUnlock.tryGet(id)[1]?.roleId;
  const data = next === undefined ? undefined : Cfg.RoleUnlock.tryGet(next)[1];
  if (!data) {
    log.error('找不到角色配置');
    return;
  }
  removeStartingSkillAndBuff(hero);
  hero.roleId = data.id;
  hero.myData = data;
  addStartingSkillAndBuff(hero);
  const row: Readonly<RoleRow> | undefined = ModeCfg.Role.find({ roleId: data.id, lv: 1 });
  setHeroAttributes(hero, (hero.property ?? new Property.Vo(hero)).set(row), true);
}

function setHeroAttributes(hero: Role, attributes: Property.Vo, isRefill: boolean): void {
  hero.property = attributes;
  hero.updateProperty();
  if (isRefill) hero.initHp();
}

function addStartingSkillAndBuff(hero: Role): void {
  const { startSkill, startBuff }: Partial<RoleUnlockRow> = hero.myData ?? {};
  if (startSkill) hero.addSkill(startSkill, true, true);
  if (startBuff) hero.addBuff(startBuff);
}

function removeStartingSkillAndBuff(hero: Role): void {
  const { startSkill, startBuff }: Partial<RoleUnlockRow> = hero.myData ?? {};
  if (startSkill) hero.skillMgr?.clearByID(SkillModel.getInstance.getMianID(startSkill), true);
  const buff = startBuff && hero.buffMgr?.get(startBuff);
  if (buff) hero.buffMgr!.clearBuff(buff);
}

/**
 * Replaces the old hero's starting skill in the pool of offered skills. The pool is copied first, because the next
 * fight needs the original table row.
 */
function replaceOfferedSkill(oldSkillId: number | undefined, next: number | undefined): void {
  const model = SkillModel.getInstance;
  const pool = model.cutLevelSkill;
  if (!pool) return;
  const lvupPool = pool.lvupPool.filter((id) => id !== oldSkillId);
  if (next) lvupPool.push(next);
  model.cutLevelSkill = { ...pool, lvupPool };
}
