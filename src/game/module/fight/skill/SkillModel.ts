import type { SkiilpoolRow } from '#game/config/SkiilpoolCfg';
import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';
import { getSkillFamilyId, getSkillLevel } from './skillFamilies';

/** Determines the family and level of skills, and stores which skills a hero can be offered at the current level. */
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
    return getSkillFamilyId(id);
  }

  getSkillLv(id: number): number {
    return getSkillLevel(id);
  }

  checkMainIDInArr(id: number, ids: readonly number[]): boolean {
    return ids.some((each) => getSkillFamilyId(each) === getSkillFamilyId(id));
  }

  /**
   * Returns the skills with their levels, lowest level first. The higher the level, the lower the weight for random
   * choices.
   */
  getLvSort(ids: readonly number[]): { id: number; lv: number; w: number }[] {
    return ids
      .map((id) => ({ id, lv: getSkillLevel(id), w: 100 * (40 - getSkillLevel(id) ** 2) }))
      .sort((a, b) => a.lv - b.lv);
  }
}
