import type { WinReward } from './columns';
import { TConfig } from './TConfig';

/** What a score opens; the third figure isn't read. */
export type Milestone = [item: number, count: number, extra: number, score: number];

/** A challenge on the lobby's Activity tab. */
export interface ActivityRow {
  /** Never 1: the id is also the kind of a backpack run, where 1 is the normal run. */
  id: number;
  /** Order in the tab and in the hub, ascending. */
  sortId: number;
  /** Main chapter that must be passed; also where its difficulty starts to grow. */
  unlockChapter: number;
  actName: string;
  actIcon: string;
  /** Items shown as what can be won. */
  reward: number[];
  /** Its `BagModeLv` levels; with several, the player chooses one first. */
  lvId: number[];
  /** Share of monster hit points added per chapter passed beyond `unlockChapter`. */
  diffValue: number;
  gameWinReward?: WinReward[];
  /** Tries that a video adds: coin challenge, score challenge. */
  fightCount: number[];
  sceneMap?: string;
  /** The backpack challenge of the same id: its name, its screen, and the silver that a run begins with. */
  packTitle?: string;
  prefab?: string;
  silverCoin?: number;
  /** What a won run is worth, and what the scores of a day open. */
  score?: number;
  milestones?: Milestone[];
  /** Buffs of a run, and what each adds to its score. */
  buff?: [id: number, weight: number, score: number][];
  debuff?: [id: number, weight: number, score: number][];
}

export class activityCfgReader extends TConfig<ActivityRow> {
  constructor() {
    super('activity');
  }
}
