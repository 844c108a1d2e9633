import type { SkiilpoolRow } from '#game/config/SkiilpoolCfg';
import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';
import { familyOf, levelOf } from './families';

/** Families and levels of skills, and what a hero may be offered at this level of the fight. */
export class SkillModel extends MVC.BaseModel {
  private static _instance: SkillModel | undefined;

  cutLevelSkill: SkiilpoolRow | undefined;

  static get getInstance(): SkillModel {
    SkillModel._instance ??= new SkillModel();
    return SkillModel._instance;
  }

  get game(): typeof Game.mgr {
    return Game.mgr;
  }

  get role() {
    return Game.mgr?.mainRole;
  }

  getMianID(id: number): number {
    return familyOf(id);
  }

  getSkillLv(id: number): number {
    return levelOf(id);
  }

  checkMainIDInArr(id: number, ids: readonly number[]): boolean {
    return ids.some((each) => familyOf(each) === familyOf(id));
  }

  /** By level; the higher, the rarer. */
  getLvSort(ids: readonly number[]): { id: number; lv: number; w: number }[] {
    return ids
      .map((id) => ({ id, lv: levelOf(id), w: 100 * (40 - levelOf(id) ** 2) }))
      .sort((a, b) => a.lv - b.lv);
  }
}
