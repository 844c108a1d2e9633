import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';

export type Wave = Pick<BagMonsterLvRow, 'id' | 'name' | 'lv' | 'monId' | 'hp'> & Partial<BagMonsterLvRow>;

/** One monster, at once, in the first round: a row says only what it does otherwise. */
export const wave = (row: Wave): BagMonsterLvRow => ({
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

/** What a level's row says beside its number. */
export type Row = Omit<Wave, 'id' | 'lv'>;

/** A level's rows, numbered in their order. */
export const level = (lv: number, rows: Row[]): BagMonsterLvRow[] =>
  rows.map((row, i) => wave({ id: 1000 * lv + 10 + i, lv, ...row }));

/** The same for all levels of a mode, each of which has its place in the list of who comes. */
export const levels = <Comers>(
  lvs: readonly number[],
  comers: readonly Comers[],
  rowsOf: (each: Comers, place: number) => Row[],
): BagMonsterLvRow[] =>
  lvs.flatMap((lv, i) => {
    if (!comers[i]) throw new Error(`assets/tables/waves/: nobody comes in level ${lv} yet`);
    return level(lv, rowsOf(comers[i], i));
  });
