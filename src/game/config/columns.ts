/** Kinds of column that many tables share. */

/** An item and how many of it: rewards and prices. */
export type Goods = [item: number, count: number];
/** Ids and, side by side, the weight of each. */
export type WeightedIds = [ids: number[], weights: number[]];
/** An attribute (`GameatrDefine`), its value and, where the next level raises it, by how much. */
export type AttributeLine = [attribute: number, value: number, growth?: number];
/** An item won, how many at full progress, and how much more per chapter passed beyond the unlocking one. */
export type WinReward = [item: number, count: number, growth: number];
/** What a monster may leave behind; what `extra` means depends on the item. */
export type Drop = [item: number, count: number, weight: number, extra: number];
