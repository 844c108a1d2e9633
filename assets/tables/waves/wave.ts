import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';

export type WaveRow = Pick<BagMonsterLvRow, 'id' | 'name' | 'lv' | 'monId' | 'hp'> & Partial<BagMonsterLvRow>;

/**
 * Creates a row. By default, it contains one monster, which appears immediately in the first round. `row` contains the
 * columns that differ from the defaults.
 */
export const createWaveRow = (row: WaveRow): BagMonsterLvRow => ({
  round: 1,
  sumCount: 1,
  Count: 1,
  bronTime: 0,
  bronSpeed: 0,
  atk: 10,
  speed: 100,
  atkInterval: 1,
  sheild: '',
  ...row,
});

/** A row of a level, without the `id` and `lv` that the function `createLevelWaves` adds. */
export type LevelRow = Omit<WaveRow, 'id' | 'lv'>;

/** Creates the rows of a level and numbers them in order. */
export const createLevelWaves = (lv: number, rows: LevelRow[]): BagMonsterLvRow[] =>
  rows.map((row, i) => createWaveRow({ id: 1000 * lv + 10 + i, lv, ...row }));

/** Creates the waves for all levels of a mode. `definitions` contains one entry for each level. */
export const createWavesForLevels = <Definition>(
  lvs: readonly number[],
  definitions: readonly Definition[],
  rowsOf: (definition: Definition, index: number) => LevelRow[],
): BagMonsterLvRow[] =>
  lvs.flatMap((lv, i) => {
    if (!definitions[i]) throw new Error(`assets/tables/waves/ has no enemies for level ${lv} yet`);
    return createLevelWaves(lv, rowsOf(definitions[i], i));
  });
