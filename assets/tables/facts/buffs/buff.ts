import { type BuffRow, BuffType } from '#game/config/BuffCfg';

export const FOREVER = -1;
/** For buffs without an attribute or an amount. Code only checks whether a fighter has them. */
export const MARK_COLUMNS = { attr: [-1], value: [[0]] };

/** Creates a common buff that lasts forever. `row` only contains the columns that differ from that. */
export const buff = (row: Pick<BuffRow, 'id' | 'name'> & Partial<BuffRow>): BuffRow => ({
  rarity: 1,
  type: BuffType.Common,
  time: FOREVER,
  ...MARK_COLUMNS,
  ...row,
});

/** Creates a buff that code looks up by its id. Only that code knows what the values mean. */
export const createMark = (id: number, name: string, more: Partial<BuffRow> = {}): BuffRow =>
  buff({ id, name, ...more });
