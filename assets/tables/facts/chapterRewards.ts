import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Goods, WinReward } from '#game/config/columnTypes';

/*
 * Rewards of the chapters. After changing them, run `npm run play -- --month`, which checks whether players make
 * progress and can use all of their rewards.
 */

/**
 * Growth of the fragment rewards from chapter to chapter, as a factor. They have to grow, because each level-up costs
 * more fragments than the previous one.
 */
const FRAGMENT_REWARD_FACTOR_PER_CHAPTER = 1.12;
const getFragmentRewardFactor = (chapter: number): number =>
  FRAGMENT_REWARD_FACTOR_PER_CHAPTER ** (chapter - 1);
const getCoinReward = (chapter: number): number => 100 + 10 * (chapter - 1);

/** From this chapter on, each victory also earns fragments of one of the `epicEquipmentIds`. */
const FIRST_EPIC_REWARD_CHAPTER = 9;
/**
 * Epic equipment whose fragments players get for victories. The chapters go through this list in order. It starts with
 * the equipment that no chapter unlocks.
 */
export const epicEquipmentIds = [1012, 1014, 1015, 1009, 1010, 1011, 1013];

/** Returns the rewards for a victory. `factor` is higher for harder difficulties. */
export function getWinRewards(chapter: number, factor: number): WinReward[] {
  const growth = getFragmentRewardFactor(chapter);
  const full: Goods[] = [
    [Item.Coin, getCoinReward(chapter)],
    [Item.Equipfragments, 5 * growth],
    [Item.BEquipfragments, 4 * growth],
  ];
  if (chapter >= FIRST_EPIC_REWARD_CHAPTER)
    full.push([epicEquipmentIds[(chapter - FIRST_EPIC_REWARD_CHAPTER) % epicEquipmentIds.length], growth]);
  return full.map(([item, count]) => [item, Math.round(count * factor), 0]);
}

/**
 * Number of chapters between two progress chests with ring fragments. These chests allow less skilled players to get
 * the ring, too.
 */
const CHAPTERS_PER_RING_REWARD = 5;
const ringFragmentReward: Goods = [Item.SEquipfragments, 3];

/**
 * Returns the contents of the chests along a chapter's progress bar. The player can open each chest only once.
 * `treasure` replaces the coins in the last chest.
 */
export function getProgressChestRewards(
  chapter: number,
  treasure = chapter % CHAPTERS_PER_RING_REWARD === 0 ? ringFragmentReward : undefined,
): number[][] {
  const growth = getFragmentRewardFactor(chapter);
  const coins = getCoinReward(chapter);
  return [
    [Item.Coin, coins, Item.Equipfragments, Math.round(6 * growth)],
    [Item.Coin, 2 * coins, Item.BEquipfragments, Math.round(5 * growth)],
    [Item.Diamond, 50, ...(treasure ?? [Item.Coin, 3 * coins])],
  ];
}
