import type { Point } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { GameSpeedKey } from '#game/module/fight/world/speed';
import type { RunParam as StartParam } from '#game/module/lobby/runs/startRun';
import type { Goods } from '#game/vo/knapsack/Inventory';
import { RecordVo } from '#game/vo/RecordVo';
import type { PassType } from './definitions';

/** Parameters of a new run. */
export interface RunParam extends StartParam {
  /** Whether the greedy gem's wheel always stops at the best buffs. Only testers set this. */
  isGreedyHit?: boolean;
}

/** Saved state of an item in the backpack. Each type of item adds its own fields. */
export interface SavedItem {
  /** ID in the `EquipMergeLv` table. */
  id: number;
  pos: Point;
  curHp: number;
  isUnlock: boolean;
  [more: string]: unknown;
}

export interface SavedHero {
  roleId: number;
  lv: number;
  curHp: number;
  _level: number;
  _levelExp: number;
  _nextLevelExp: number;
}

/** Saved state of a run, with everything that is needed to continue it. */
export class RecordData extends RecordVo.Data {
  FightID = Time.serverTimeMs;
  /** IDs of the hero's buffs. */
  Buff: number[] = [];
  /** Number of stacks of each buff in `Buff`. */
  BuffLayer: number[] = [];
  /** Items in the backpack. */
  EquipList: SavedItem[] = [];
  /** Items in the spare row below the backpack. */
  SpareList: SavedItem[] = [];
  /** The item in the storage slot beside the backpack, if there is one. */
  StoreList: SavedItem[] = [];
  /** Cells of the backpack. */
  Block2: { pos: Point }[] = [];
  OffsetBolck: Point = { x: 0, y: 0 };
  level = 0;
  /** The last completed wave. The run continues with the wave after it. */
  batch = 0;
  knapsackList: Goods[] = [];
  /** How many more times the player may reroll the cards. A reroll usually requires a rewarded ad. */
  BuffADReset = 10;
  /** How many more times the player may take all cards instead of one. This requires a rewarded ad. */
  BuffADGetAll = 3;
  /** How many more times the player may refresh the offers for free. */
  freeTime = 1;
  isUnlockStore = false;
  /** How many more offers of merge level 3 the player may unlock. After that, there are no more such offers. */
  Lv3EquipAppear = 0;
  unlockSpeed: GameSpeedKey[] = [1];
  cutSelectSpeed: GameSpeedKey = 1;
  /** IDs of the item types for which a hint has already been shown. */
  isGemTips: number[] = [];
  /** Number of gems that may still be offered, by rarity. */
  gemAppearBegin: number[] = [];
  /**
   * Number of times that each type of gem has been used in this run. The first uses have special chances of success.
   */
  gemWeightList: Record<number, number> = {};
  /** Items that may only appear a few times per run: [ID, remaining number]. */
  gemGetNum: [id: number, left: number][] = [
    [4013, 1],
    [4012, 1],
  ];
  killNum = 0;
  /** Number of card choices that the player has earned but not made yet. */
  cardsDue = 0;
  /** Whether the hen, which is a gem in the backpack, has laid eggs from which the player hasn't taken a reward yet. */
  eggDue = false;
  /** How many more times the hen can lay eggs, including the eggs that are due. 0 if it hasn't laid any yet. */
  eggDrawsLeft = 0;
  /** Remaining seconds of the coin challenge. */
  countdownTime = 0;
  /** How many more times the player may refresh the offers by watching a rewarded ad. */
  adRefreshEquip = 9999;
  /** Number of rewarded ads watched in this run. */
  ADNum = 0;
  role?: SavedHero;
  passParam?: RunParam;
  passType?: PassType;
  /** Number of grid pieces that the player can still get by watching rewarded ads. Grid pieces enlarge the backpack. */
  adGrid?: number;
  /** The area on which the backpack can be extended, as a key of `BlockLimt`. */
  blockLimtID?: number;
}

/** The part of the record that the backpack view provides. It contains all items and cells with their positions. */
export type SavedPack = Pick<RecordData, 'EquipList' | 'SpareList' | 'StoreList' | 'Block2' | 'OffsetBolck'>;
