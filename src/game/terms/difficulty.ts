import { Color } from '#engine';

export enum DiffType {
  Ease = 1,
  Hard = 2,
  Hell = 3,
  Nightmare = 4,
  Activity_10 = 10,
  Activity_11 = 11,
}

const createNameAndColor = (name: string, colorStr: string) => ({
  name,
  colorStr,
  color: Color.fromHex(colorStr),
});

const COLORED_DIFFICULTY_NAMES: Record<number, ReturnType<typeof createNameAndColor>> = {
  [DiffType.Ease]: createNameAndColor('普通', '#48d230'),
  [DiffType.Hard]: createNameAndColor('困难', '#cd3dff'),
  [DiffType.Hell]: createNameAndColor('地狱', '#f04b5d'),
  [DiffType.Nightmare]: createNameAndColor('噩梦', '#FF00E0'),
};

/** Returns the name and the colour of a difficulty. Activities use those of the easiest difficulty. */
export const getDiffDef = (difficulty: number) =>
  COLORED_DIFFICULTY_NAMES[difficulty] ?? COLORED_DIFFICULTY_NAMES[DiffType.Ease];
