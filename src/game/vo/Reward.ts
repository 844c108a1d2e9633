/** Items that the player gets. Type and rarity default to those in the item's table row. */
export interface Reward {
  id: number | string;
  num: number;
  type?: number;
  rarity?: number;
  param?: unknown;
}
