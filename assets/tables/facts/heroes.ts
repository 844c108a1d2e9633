/**
 * A hero that the player can unlock in the lobby. The costs of a level-up are multiplied by the hero's current level.
 */
export interface Hero {
  id: number;
  name: string;
  desc: string;
  rarity: number;
  /** Number of fragments that unlock the hero. */
  fragments: number;
  upgradeCostInCoins: number;
  upgradeCostInFragments: number;
  /**
   * Ids of the buffs for the hero's talents. The first talent is available from the start. The others are unlocked at
   * levels 5, 10, 15 and 20.
   */
  talentBuffIds: number[];
}

export const heroes: Hero[] = [
  {
    id: 3000,
    name: '小帅',
    desc: '捡到第一把匕首那天，他就决定要屠龙。',
    rarity: 2,
    fragments: 0,
    upgradeCostInCoins: 100,
    upgradeCostInFragments: 1,
    talentBuffIds: [3000, 3001, 3002, 3003, 3004],
  },
  {
    id: 3001,
    name: '小黑',
    desc: '话不多，口袋很多，什么都能派上用场。',
    rarity: 3,
    fragments: 40,
    upgradeCostInCoins: 800,
    upgradeCostInFragments: 4,
    talentBuffIds: [3020, 3021, 3022, 3023, 3024],
  },
  {
    id: 3002,
    name: '小美',
    desc: '运气也是实力，她的实力特别强。',
    rarity: 2,
    fragments: 20,
    upgradeCostInCoins: 300,
    upgradeCostInFragments: 2,
    talentBuffIds: [3040, 3041, 3042, 3043, 3044],
  },
];
