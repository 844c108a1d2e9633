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
