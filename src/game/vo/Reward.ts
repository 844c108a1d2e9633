/** One thing that a player gets; kind and rarity default to those of its table row. */
export interface Reward {
  id: number | string;
  num: number;
  type?: number;
  rarity?: number;
  param?: unknown;
}
