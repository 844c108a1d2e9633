/** Column types that many tables share. */

/** An item and its count, used for rewards and prices. */
export type Goods = [item: number, count: number];
/** A list of ids, and a list with the weight of each of them. */
export type WeightedIds = [ids: number[], weights: number[]];
/** An attribute (a value of `GameatrDefine`), its value, and by how much the next level increases it, if at all. */
export type AttributeEntry = [attribute: number, value: number, growth?: number];
/**
 * A reward for winning: an item, its count at full progress, and how much the count increases per chapter completed
 * after the one that unlocks the level.
 */
export type WinReward = [item: number, count: number, growth: number];
/** An item that a monster may drop. The meaning of `extra` depends on the item. */
export type DropEntry = [item: number, count: number, weight: number, extra: number];
