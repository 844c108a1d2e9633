import type { BuffRow } from '#game/config/BuffCfg';
import type { WeightedIds } from '#game/config/columns';
import { BuffId } from '#game/config/ids';
import { GameSeting } from '#game/GameSeting';
import { ModeCfg } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { OrganismBase } from '../entity/OrganismBase';
import type { BuffCard, CardRequest } from './cards';

const { A, B, S } = GameSeting.RarityType;
const CARDS = 3;
/** Weight of further sizes of a drawn card, which are no choice: they come when there is nothing else. */
const SPARE = 1e-6;

/** What a mode adds to the draw. */
export interface DrawRules {
  isOffered?(row: BuffRow): boolean;
  /** Added to the card's weight in the pool. */
  extraOf?(row: BuffRow): number;
}

/** Draws from the pool by weight what the hero can use; fewer cards when there are fewer. */
export function drawCards(
  hero: OrganismBase | null,
  [ids, weights]: WeightedIds,
  { showNum = 0, isBinding = true }: CardRequest,
  { isOffered, extraOf }: DrawRules = {},
): BuffCard[] {
  const buffs = hero?.buffMgr;
  const skills = hero?.skillMgr?.skillIDs ?? [];
  const isUsable = (row: BuffRow): boolean => {
    if (isBinding && row.skillId && !row.skillId.some((id) => id === 0 || skills.includes(id))) return false;
    const held = buffs?.get(row.id);
    return !(held && (held.isMaxLayer || row.isSelect === 1)) && (isOffered?.(row) ?? true);
  };

  let better = 0;
  buffs?.use(BuffId.BetterCards, true, (buff) => {
    better = buff.cutVo.value[0][0];
  });
  const cards = ids.flatMap((id, i) => {
    const row = ModeCfg.Buff.get(id);
    if (!row || !isUsable(row)) return [];
    const { name, rarity } = row;
    const isGood = rarity === B || rarity === A || rarity === S;
    const w = weights[i] + (isGood ? better : 0) + (extraOf?.(row) ?? 0);
    return w > 0 ? [{ id, name, w }] : [];
  });
  const count = (showNum || CARDS) + (buffs?.get(BuffId.MoreCards) ? 1 : 0);
  const drawn = GameUtil.weightGetList(cards, count, 'w', (card, { selected }) => {
    if (selected.some(({ name }) => name === card.name)) card.w = SPARE;
  });
  return drawn.map(({ id }) => ({ id, isAd: 0 }));
}
