import { Color } from '#engine';

export enum DiffType {
  Ease = 1,
  Hard = 2,
  Hell = 3,
  Nightmare = 4,
  Activity_10 = 10,
  Activity_11 = 11,
}

const looks = (name: string, colorStr: string) => ({ name, colorStr, color: Color.hex(colorStr) });

const DIFFICULTIES: Record<number, ReturnType<typeof looks>> = {
  [DiffType.Ease]: looks('普通', '#48d230'),
  [DiffType.Hard]: looks('困难', '#cd3dff'),
  [DiffType.Hell]: looks('地狱', '#f04b5d'),
  [DiffType.Nightmare]: looks('噩梦', '#FF00E0'),
};

/** How a difficulty is shown; activities look like the easiest. */
export const getDiffDef = (difficulty: number) => DIFFICULTIES[difficulty] ?? DIFFICULTIES[DiffType.Ease];
