import { log } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { RoleRow } from '#game/config/RoleCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { ModeCfg } from '#game/module/fight/Game';
import { SkillModel } from '#game/module/fight/skill/SkillModel';
import { Property } from '#game/module/fight/util/Property';
import type { HeroChoice, Role } from './Role';

/*
 * What a hero takes over from his rows: look, start skill, start buff and attributes.
 */

/** Whoever was swapped in reaches this far. */
const REACH = 100;

export function startRole(hero: Role, { heroid, level }: HeroChoice): void {
  const row = ModeCfg.Role.find({ roleId: heroid, lv: level });
  hero.level = 1;
  hero.levelExp = 0;
  hero.myData = Cfg.RoleUnlock.get(heroid) ?? null;
  grantStart(hero);
  hero.extraExp = 0;
  hero.levelExp = 0;
  hero.toIdle();
  takeAttributes(hero, new Property.Vo(hero, row), true);
}

/** Swaps the hero, and what he is offered at his next levels. */
export function changeRole(hero: Role, roleId: number, isRefill: boolean): void {
  const old = hero.myData?.startSkill;
  dropStart(hero);
  const row = Cfg.Role.find({ roleId, lv: hero.level });
  hero.myData = Cfg.RoleUnlock.get(roleId) ?? null;
  grantStart(hero);
  offerInstead(old, hero.myData?.startSkill);
  takeAttributes(hero, new Property.Vo(hero, row).set({ atkArea: REACH }), isRefill);
}

export function rePlaceRole(hero: Role, id: number): void {
  const next = Cfg.RoleUnlock.tryGet(id)[1]?.roleId;
  const data = next === undefined ? undefined : Cfg.RoleUnlock.tryGet(next)[1];
  if (!data) {
    log.error('找不到角色配置');
    return;
  }
  dropStart(hero);
  hero.roleId = data.id;
  hero.myData = data;
  grantStart(hero);
  const row: Readonly<RoleRow> | undefined = ModeCfg.Role.find({ roleId: data.id, lv: 1 });
  takeAttributes(hero, (hero.property ?? new Property.Vo(hero)).set(row), true);
}

function takeAttributes(hero: Role, attributes: Property.Vo, isRefill: boolean): void {
  hero.property = attributes;
  hero.updateProperty();
  if (isRefill) hero.initHp();
}

function grantStart(hero: Role): void {
  const { startSkill, startBuff }: Partial<RoleUnlockRow> = hero.myData ?? {};
  if (startSkill) hero.addSkill(startSkill, true, true);
  if (startBuff) hero.addBuff(startBuff);
}

function dropStart(hero: Role): void {
  const { startSkill, startBuff }: Partial<RoleUnlockRow> = hero.myData ?? {};
  if (startSkill) hero.skillMgr?.clearByID(SkillModel.getInstance.getMianID(startSkill), true);
  const buff = startBuff && hero.buffMgr?.get(startBuff);
  if (buff) hero.buffMgr!.clearBuff(buff);
}

/** In a pool of its own: the table's row serves the next fight, too. */
function offerInstead(old: number | undefined, next: number | undefined): void {
  const model = SkillModel.getInstance;
  const pool = model.cutLevelSkill;
  if (!pool) return;
  const lvupPool = pool.lvupPool.filter((id) => id !== old);
  if (next) lvupPool.push(next);
  model.cutLevelSkill = { ...pool, lvupPool };
}
