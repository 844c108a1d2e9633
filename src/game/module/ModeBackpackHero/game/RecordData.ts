import type { Point } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { SpeedKey } from '#game/module/fight/world/speed';
import type { Goods } from '#game/vo/knapsack/Knapsack';
import { RecordVo } from '#game/vo/RecordVo';
import type { RunParam as StartParam } from '../runs/startRun';
import type { PassType } from './kinds';

/** How a run was started. */
export interface RunParam extends StartParam {
  /** A tester's wheel lands on the best cards. */
  isGreedyHit?: boolean;
}

/** A thing of the pack, as it is stored; each kind adds its own. */
export interface SavedProp {
  /** `EquipMergeLv` row. */
  id: number;
  pos: Point;
  curHp: number;
  isUnlock: boolean;
  [more: string]: unknown;
}

export interface SavedHome {
  roleId: number;
  lv: number;
  curHp: number;
  _level: number;
  _levelExp: number;
  _nextLevelExp: number;
}

/** A run of the backpack battle: what it counts, and all that is needed to take it up again. */
export class RecordData extends RecordVo.Data {
  FightID = Time.serverTimeMs;
  /** Of the home, side by side with their layers. */
  Buff: number[] = [];
  BuffLayer: number[] = [];
  /** Things in the pack, in the row below it, and in the store slot. */
  EquipList: SavedProp[] = [];
  SpareList: SavedProp[] = [];
  StoreList: SavedProp[] = [];
  /** The pack's cells. */
  Block2: { pos: Point }[] = [];
  OffsetBolck: Point = { x: 0, y: 0 };
  level = 0;
  /** The wave after which the run goes on. */
  batch = 0;
  knapsackList: Goods[] = [];
  /** The card choice: new draws and whole choices for a video that are left. */
  BuffADReset = 10;
  BuffADGetAll = 3;
  /** Free refreshes of the offers that are left. */
  freeTime = 1;
  isUnlockStore = false;
  /** Offers of level 3 that are left. */
  Lv3EquipAppear = 0;
  unlockSpeed: SpeedKey[] = [1];
  cutSelectSpeed: SpeedKey = 1;
  /** Kinds of gems whose first tip was shown. */
  isGemTips: number[] = [];
  /** Gems that may still be offered, by their rarity. */
  gemAppearBegin: number[] = [];
  /** By kind of gem: its tests of luck so far. */
  gemWeightList: Record<number, number> = {};
  /** What comes only so often in a run: [id, how often still]. */
  gemGetNum: [id: number, left: number][] = [
    [4013, 1],
    [4012, 1],
  ];
  killNum = 0;
  /** Choices of cards that the player has won and not made yet. */
  cardsDue = 0;
  /** The hen's eggs lie on the table, and none was taken. */
  eggDue = false;
  /** Seconds left of a coin run. */
  countdownTime = 0;
  /** Refreshes of the offers for a video that are left. */
  adRefreshEquip = 9999;
  /** Videos watched in this run. */
  ADNum = 0;
  role?: SavedHome;
  passParam?: RunParam;
  passType?: PassType;
  /** Grid pieces for a video that are left. */
  adGrid?: number;
  /** The ground on which the pack grows, in `BlockLimt`. */
  blockLimtID?: number;
}

/** What the panel keeps: where everything lies. */
export type SavedPack = Pick<RecordData, 'EquipList' | 'SpareList' | 'StoreList' | 'Block2' | 'OffsetBolck'>;
