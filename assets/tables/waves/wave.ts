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
export function level(lv: number, rows: Row[] | undefined): BagMonsterLvRow[] {
  if (!rows) throw new Error(`nobody comes in level ${lv} yet`);
  return rows.map((row, i) => wave({ id: 1000 * lv + 10 + i, lv, ...row }));
}
