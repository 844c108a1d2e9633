import { Color } from '#engine';

export enum DiffType {
  Ease = 1,
  Hard = 2,
  Hell = 3,
  Nightmare = 4,
  Activity_10 = 10,
  Activity_11 = 11,
}

const createDifficultyLabel = (name: string, colorStr: string) => ({
  name,
  colorStr,
  color: Color.fromHex(colorStr),
});

const DIFFICULTY_LABELS: Record<number, ReturnType<typeof createDifficultyLabel>> = {
  [DiffType.Ease]: createDifficultyLabel('普通', '#48d230'),
  [DiffType.Hard]: createDifficultyLabel('困难', '#cd3dff'),
  [DiffType.Hell]: createDifficultyLabel('地狱', '#f04b5d'),
  [DiffType.Nightmare]: createDifficultyLabel('噩梦', '#FF00E0'),
};

/** Returns the name and the colour of a difficulty. Activities use those of the easiest difficulty. */
export const getDiffDef = (difficulty: number) =>
  DIFFICULTY_LABELS[difficulty] ?? DIFFICULTY_LABELS[DiffType.Ease];
