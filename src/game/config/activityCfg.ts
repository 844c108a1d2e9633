import type { WinReward } from './columnTypes';
import { TConfig } from './TConfig';

/** Goods that are unlocked by a score. The game doesn't use `extra`. */
export type ScoreReward = [id: number, count: number, extra: number, score: number];

/** A challenge on the lobby's "Activity" tab. Some rows also describe a challenge of the backpack battle. */
export interface ActivityRow {
  /** Must not be 1, because the id is also used as the type of a backpack run, and 1 is the type of a normal run. */
  id: number;
  /** Order of challenges with the same `unlockChapter`. Lower values come first. */
  sortId: number;
  /**
   * Main chapter that must be completed first. Each chapter that the player completes after it makes the challenge
   * harder.
   */
  unlockChapter: number;
  actName: string;
  actIcon: string;
  /** Ids of goods that are displayed as possible rewards. */
  reward: number[];
  /** Ids of the challenge's levels in `BagModeLv`. If there are several, the player has to choose one first. */
  lvId: number[];
  /** Fraction by which the monsters' hit points increase for each chapter completed after `unlockChapter`. */
  diffValue: number;
  gameWinReward?: WinReward[];
  /** Number of attempts that a rewarded ad adds: first for the coin challenge, then for the score challenge. */
  fightCount: number[];
  sceneMap?: string;
  /** Backpack challenge: name. */
  packTitle?: string;
  /** Backpack challenge: path of the view. */
  prefab?: string;
  /** Backpack challenge: silver that the player has at the start of a run. */
  silverCoin?: number;
  /** Backpack challenge: score for winning a run. */
  score?: number;
  /** Backpack challenge: rewards for the day's total score. */
  milestones?: ScoreReward[];
  /** Backpack challenge: possible buffs in a run, with their weights and what they add to the score multiplier. */
  buff?: [id: number, weight: number, score: number][];
  /** Backpack challenge: possible debuffs in a run, with their weights and what they add to the score multiplier. */
  debuff?: [id: number, weight: number, score: number][];
}

export class activityCfgReader extends TConfig<ActivityRow> {
  constructor() {
    super('activity');
  }
}
