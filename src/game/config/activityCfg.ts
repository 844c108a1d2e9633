import type { WinReward } from './columnTypes';
import { TConfig } from './TConfig';

/** An item that is unlocked by a score. The third number isn't used. */
export type ScoreReward = [item: number, count: number, extra: number, score: number];

/** A challenge on the lobby's "Activity" tab. */
export interface ActivityRow {
  /** Must not be 1, because the id is also the type of a backpack run, and type 1 is the normal run. */
  id: number;
  /** Sort order in the tab, ascending. */
  sortId: number;
  /** Main chapter that must be completed first. The difficulty increases with every chapter after it. */
  unlockChapter: number;
  actName: string;
  actIcon: string;
  /** Items that are shown as possible rewards. */
  reward: number[];
  /** Ids of its levels in `BagModeLv`. If there are several, the player has to choose one first. */
  lvId: number[];
  /** Fraction by which the monsters' hit points increase per chapter completed after `unlockChapter`. */
  diffValue: number;
  gameWinReward?: WinReward[];
  /**
   * Number of attempts that a rewarded ad adds. The first value is for the coin challenge, the second for the score
   * challenge.
   */
  fightCount: number[];
  sceneMap?: string;
  /** For the backpack challenge with the same id: its name, its view, and the silver that the player starts with. */
  packTitle?: string;
  prefab?: string;
  silverCoin?: number;
  /** The score for a won run, and the rewards for the total score of a day. */
  score?: number;
  milestones?: ScoreReward[];
  /** The buffs of a run with their weights, and the score that each of them adds. */
  buff?: [id: number, weight: number, score: number][];
  debuff?: [id: number, weight: number, score: number][];
}

export class activityCfgReader extends TConfig<ActivityRow> {
  constructor() {
    super('activity');
  }
}
