import { BuffKind, type BuffRow } from '#game/config/BuffCfg';

export const FOREVER = -1;
/** For buffs that count by being there: no attribute, no amount. */
export const MARK = { attr: [-1], value: [[0]] };

/** A lasting common buff: each says only what it does otherwise. */
export const buff = (row: Pick<BuffRow, 'id' | 'name'> & Partial<BuffRow>): BuffRow => ({
  rarity: 1,
  type: BuffKind.Common,
  time: FOREVER,
  ...MARK,
  ...row,
});

/** A mark that code asks for by its id; its figures are read by that code. */
export const mark = (id: number, name: string, more: Partial<BuffRow> = {}): BuffRow =>
  buff({ id, name, ...more });
