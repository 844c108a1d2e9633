import { MVC } from '#game/framework/MVC';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { RewardEvent } from '#game/module/fight/Monster/RewardEvent';
import { GameUtil } from '#game/util/GameUtil';
import type { BuffCard } from './cards';

/** Weight of a card, and what makes it more or less likely. */
const WEIGHT = 100;
const SKILL_WEIGHT = 80;
/** A buff that strengthens the player himself. */
const ENHANCEMENT = 3;

/** Draws the cards of the reward events: a few free ones, and a few that cost a video. */
export class BuffModel extends MVC.BaseModel {
  private static _instance: BuffModel | undefined;

  static get instance(): BuffModel {
    BuffModel._instance ??= new BuffModel();
    return BuffModel._instance;
  }

  historyBuffs: number[] = [];
  curbufflists: number[] = [];
  isfivecheck = false;

  get mode(): this {
    return this;
  }

  get game(): typeof Game.mgr {
    return Game.mgr;
  }

  get role(): OrganismBase | null | undefined {
    return this.game?.mainRole;
  }

  /** The free cards first; nothing without a hero. Unweighted: all that he may have. */
  getBuffPool(
    advNum = 1,
    norNum = 1,
    type = RewardEvent.Type.SkillBuff,
    weighted = true,
  ): BuffCard[] | undefined {
    const { role } = this;
    if (!role) return undefined;
    const row = ModeCfg.Skiilpool.get(this.game!.bronMonsterMgr?.level ?? 0);
    const pools = {
      [RewardEvent.Type.SkillBuff]: [row?.norPassPool, row?.advPassPool],
      [RewardEvent.Type.Buff]: [row?.norBuffPool, row?.advBuffPool],
    }[type as number];
    const draw = (pool: number[] | undefined, count: number) => {
      const ids = (pool ?? []).filter((id) => !role.buffMgr?.get(id));
      return weighted ? this.addWeight(ids, count) : ids;
    };
    return [
      ...draw(pools?.[0], norNum).map((id): BuffCard => ({ id, isAd: 0 })),
      ...draw(pools?.[1], advNum).map((id): BuffCard => ({ id, isAd: 1 })),
    ];
  }

  /** Keeps so many of the ids, drawn by how well they fit the hero. */
  addWeight(ids: number[], count = 999): number[] {
    if (count === 0) return [];
    const left = ids.filter((id) => ModeCfg.Buff.tryGet(id)[0]).map((id) => ({ id, w: this.weightOf(id) }));
    ids.length = 0;
    while (left.length > 0 && ids.length < count) {
      // Cards that fit badly have less than no weight: they come when nothing else is left.
      const drawn = GameUtil.weightGetValue(left) ?? left[0];
      ids.push(drawn.id);
      left.delete(drawn);
    }
    return ids;
  }

  excludeBuff(kept: number[]): void {
    if (!this.isfivecheck) this.historyBuffs.push(...this.curbufflists.filter((id) => !kept.includes(id)));
  }

  private weightOf(id: number): number {
    const { type, skillId } = ModeCfg.Buff.get(id)!;
    if (type !== ENHANCEMENT) return WEIGHT;
    if (!skillId) return 2 * WEIGHT;
    const skills = this.role?.skillMgr;
    return skillId.reduce(
      (sum, skill) => sum + (skills?.hasMainID(skill) ? SKILL_WEIGHT : -SKILL_WEIGHT),
      WEIGHT,
    );
  }
}
