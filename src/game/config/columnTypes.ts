/** Column types that many tables share. */

/** Goods and their count, used for rewards and prices. */
export type Goods = [id: number, count: number];
/** A list of ids, and a list with the weight of each id. */
export type WeightedIds = [ids: number[], weights: number[]];
/** An attribute (a value of `GameatrDefine`), its value, and the amount that the next level adds, if any. */
export type AttributeEntry = [attribute: number, value: number, growth?: number];
/**
 * A reward for winning. `count` is the full amount. `growth` is the fraction by which it increases for each chapter
 * completed after the one that unlocks the level.
 */
export type WinReward = [id: number, count: number, growth: number];
/** Goods that a monster may drop. The meaning of `extra` depends on the goods. */
export type DropEntry = [id: number, count: number, weight: number, extra: number];
