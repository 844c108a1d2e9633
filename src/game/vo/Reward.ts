/** Items that the player receives. The default type and rarity are in the item's table row. */
export interface Reward {
  id: number | string;
  num: number;
  type?: number;
  rarity?: number;
  param?: unknown;
}
