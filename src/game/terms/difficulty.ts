import { Color } from '#engine';

export enum DiffType {
  Ease = 1,
  Hard = 2,
  Hell = 3,
  Nightmare = 4,
  Activity_10 = 10,
  Activity_11 = 11,
}

const createDifficulty = (name: string, colorStr: string) => ({
  name,
  colorStr,
  color: Color.fromHex(colorStr),
});

const DIFFICULTIES: Record<number, ReturnType<typeof createDifficulty>> = {
  [DiffType.Ease]: createDifficulty('普通', '#48d230'),
  [DiffType.Hard]: createDifficulty('困难', '#cd3dff'),
  [DiffType.Hell]: createDifficulty('地狱', '#f04b5d'),
  [DiffType.Nightmare]: createDifficulty('噩梦', '#FF00E0'),
};

/** Returns the name and the colour of a difficulty. Activities use those of the easiest difficulty. */
export const getDiffDef = (difficulty: number) => DIFFICULTIES[difficulty] ?? DIFFICULTIES[DiffType.Ease];
