import { MVC } from '#game/framework/MVC';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { RewardEvent } from '#game/module/fight/waves/RewardEvent';
import { GameUtil } from '#game/util/GameUtil';
import type { BuffCard } from './cards';

/** Base weight of a card when cards are picked at random. */
const BASE_CARD_WEIGHT = 100;
/**
 * Change in a card's weight for each skill that the card strengthens. The weight increases if the hero has the skill,
 * and decreases if he doesn't.
 */
const CARD_WEIGHT_CHANGE_PER_SKILL = 80;
const ENHANCEMENT_BUFF_TYPE = 3;

/** Chooses the random cards that reward events offer. Some are free, the others cost a rewarded ad. */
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

  /**
   * Returns random cards, free cards first. If `weighted` is false, returns all cards that the hero can still get.
   * Returns undefined if there is no hero.
   */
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
    const drawCardIds = (pool: number[] | undefined, count: number) => {
      const ids = (pool ?? []).filter((id) => !role.buffMgr?.get(id));
      return weighted ? this.addWeight(ids, count) : ids;
    };
    return [
      ...drawCardIds(pools?.[0], norNum).map((id): BuffCard => ({ id, isAd: 0 })),
      ...drawCardIds(pools?.[1], advNum).map((id): BuffCard => ({ id, isAd: 1 })),
    ];
  }

  /** Reduces `ids` to `count` random entries. Cards that suit the hero better are more likely to remain. */
  addWeight(ids: number[], count = 999): number[] {
    if (count === 0) return [];
    const remainingCards = ids
      .filter((id) => ModeCfg.Buff.tryGet(id)[0])
      .map((id) => ({ id, w: this.getCardWeight(id) }));
    ids.length = 0;
    while (remainingCards.length > 0 && ids.length < count) {
      // Cards that don't suit the hero have a weight of 0 or less. They are only picked when no other cards are left.
      const drawnCard = GameUtil.weightGetValue(remainingCards) ?? remainingCards[0];
      ids.push(drawnCard.id);
      remainingCards.delete(drawnCard);
    }
    return ids;
  }

  excludeBuff(kept: number[]): void {
    if (!this.isfivecheck) this.historyBuffs.push(...this.curbufflists.filter((id) => !kept.includes(id)));
  }

  private getCardWeight(id: number): number {
    const { type, skillId } = ModeCfg.Buff.get(id)!;
    if (type !== ENHANCEMENT_BUFF_TYPE) return BASE_CARD_WEIGHT;
    if (!skillId) return 2 * BASE_CARD_WEIGHT;
    const skills = this.role?.skillMgr;
    return skillId.reduce(
      (sum, skill) =>
        sum + (skills?.hasMainID(skill) ? CARD_WEIGHT_CHANGE_PER_SKILL : -CARD_WEIGHT_CHANGE_PER_SKILL),
      BASE_CARD_WEIGHT,
    );
  }
}
