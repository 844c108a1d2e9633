import { type BuffRow, BuffType } from '#game/config/BuffCfg';

export const UNLIMITED_DURATION = -1;
/** Table columns for buffs without an attribute and an amount. Code only checks whether a fighter has such a buff. */
export const NO_ATTRIBUTE_COLUMNS = { attr: [-1], value: [[0]] };

/**
 * Creates a buff. By default, it is common and lasts forever. `row` contains the columns that differ from the defaults.
 */
export const createBuff = (row: Pick<BuffRow, 'id' | 'name'> & Partial<BuffRow>): BuffRow => ({
  rarity: 1,
  type: BuffType.Common,
  time: UNLIMITED_DURATION,
  ...NO_ATTRIBUTE_COLUMNS,
  ...row,
});

/** Creates a buff that code looks up by its id. The meaning of its values depends on this code. */
export const createScriptedBuff = (id: number, name: string, more: Partial<BuffRow> = {}): BuffRow =>
  createBuff({ id, name, ...more });
