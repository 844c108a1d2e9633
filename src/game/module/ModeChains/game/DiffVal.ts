import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';

/** What a difficulty makes of the dragons, and the cards that it offers for it at the start. */
export interface Difficulty {
  hp: number;
  speed: number;
  /** How many times as far a death throws a dragon back that holds the field and has come to the hero. */
  driveOff: number;
  /** A `PoolList` row. */
  startBuff?: number;
}

/** By the level's type; activities are as easy as the normal chapters. */
export const DiffVal: Record<number, Difficulty> = {
  [GameSeting.DiffType.Ease]: { hp: 1, speed: 1, driveOff: 5 },
  [GameSeting.DiffType.Hard]: { hp: 1.5, speed: 1, driveOff: 2.5, startBuff: 10000 },
  [GameSeting.DiffType.Hell]: { hp: 2, speed: 1.1, driveOff: 2.5, startBuff: 10001 },
};

export const difficultyOf = (type: number): Difficulty => DiffVal[type] ?? DiffVal[GameSeting.DiffType.Ease];

/** Every fight asks the back office's figures anew. */
export function takeRemoteFactors(): void {
  const [hard, hell] = Manager.vo.switchVo.diffSelectCfg;
  for (const [type, factors] of [
    [GameSeting.DiffType.Hard, hard],
    [GameSeting.DiffType.Hell, hell],
  ] as const) {
    if (factors) [DiffVal[type].hp, DiffVal[type].speed] = factors;
  }
}
