import type { BuffRow } from '#game/config/BuffCfg';
import type { WeightedIds } from '#game/config/columnTypes';
import { BuffId } from '#game/config/ids';
import { GameSeting } from '#game/GameSeting';
import { ModeCfg } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { OrganismBase } from '../entity/OrganismBase';
import type { BuffCard, CardChoiceRequest } from './cards';

const { A, B, S } = GameSeting.RarityType;
const DEFAULT_CARD_COUNT = 3;

/** A mode's own rules for choosing cards. */
interface CardDrawRules {
  canOffer?(row: BuffRow): boolean;
  /** Returns a weight that is added to the card's weight in the pool. */
  getExtraWeight?(row: BuffRow): number;
}

/**
 * Picks random cards from the pool by weight, but only cards that the hero can use. Returns fewer cards if there aren't
 * enough.
 */
export function pickRandomCards(
  hero: OrganismBase | null,
  [ids, weights]: WeightedIds,
  { showNum = 0, isBinding = true }: CardChoiceRequest,
  { canOffer, getExtraWeight }: CardDrawRules = {},
): BuffCard[] {
  const buffs = hero?.buffMgr;
  const skills = hero?.skillMgr?.skillIDs ?? [];
  const isUsable = (row: BuffRow): boolean => {
    if (isBinding && row.skillId && !row.skillId.some((id) => id === 0 || skills.includes(id))) return false;
    const currentBuff = buffs?.get(row.id);
    return !(currentBuff && (currentBuff.isMaxLayer || row.isSelect === 1)) && (canOffer?.(row) ?? true);
  };

  let rareCardBonus = 0;
  buffs?.use(BuffId.BetterCards, true, (buff) => {
    rareCardBonus = buff.cutVo.value[0][0];
  });
  const cards = ids.flatMap((id, i) => {
    const row = ModeCfg.Buff.get(id);
    if (!row || !isUsable(row)) return [];
    const { rarity } = row;
    const isRare = rarity === B || rarity === A || rarity === S;
    const w = weights[i] + (isRare ? rareCardBonus : 0) + (getExtraWeight?.(row) ?? 0);
    return w > 0 ? [{ id, w }] : [];
  });
  const count = (showNum || DEFAULT_CARD_COUNT) + (buffs?.get(BuffId.ExtraCard) ? 1 : 0);
  return GameUtil.weightGetList(cards, count).map(({ id }) => ({ id, isAd: 0 }));
}
