import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';

/** How a difficulty changes the dragons, and which cards the player can choose from at the start. */
export interface Difficulty {
  hp: number;
  speed: number;
  /**
   * Multiplier for how far a killed segment knocks the dragon back. Only applies to dragons that stay on the field, and
   * only has its full effect near the hero.
   */
  retreatDistanceFactor: number;
  /** ID of the `PoolList` row with the cards that are offered at the start. */
  startBuff?: number;
}

/** Difficulties by level type. Types without an entry, such as challenges, use `Ease`. */
export const DiffVal: Record<number, Difficulty> = {
  [GameSeting.DiffType.Ease]: { hp: 1, speed: 1, retreatDistanceFactor: 5 },
  [GameSeting.DiffType.Hard]: { hp: 1.5, speed: 1, retreatDistanceFactor: 2.5, startBuff: 10000 },
  [GameSeting.DiffType.Hell]: { hp: 2, speed: 1.1, retreatDistanceFactor: 2.5, startBuff: 10001 },
};

export const getDifficultySettings = (type: number): Difficulty =>
  DiffVal[type] ?? DiffVal[GameSeting.DiffType.Ease];

/** Applies the remote settings for the difficulties. Called at the start of every fight. */
export function applyDifficultySettings(): void {
  const [hard, hell] = Manager.vo.switchVo.diffSelectCfg;
  for (const [type, factors] of [
    [GameSeting.DiffType.Hard, hard],
    [GameSeting.DiffType.Hell, hell],
  ] as const) {
    if (factors) [DiffVal[type].hp, DiffVal[type].speed] = factors;
  }
}
