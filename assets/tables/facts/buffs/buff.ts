import { type BuffRow, BuffType } from '#game/config/BuffCfg';

export const UNLIMITED_DURATION = -1;
/** Table columns for buffs that don't change an attribute. The game only checks whether a fighter has such a buff. */
export const NO_ATTRIBUTE_CHANGE = { attr: [-1], value: [[0]] };

/**
 * Creates a buff. By default, it is common and lasts forever. `row` contains the columns that differ from the defaults.
 */
export const createBuffRow = (row: Pick<BuffRow, 'id' | 'name'> & Partial<BuffRow>): BuffRow => ({
  rarity: 1,
  type: BuffType.Common,
  time: UNLIMITED_DURATION,
  ...NO_ATTRIBUTE_CHANGE,
  ...row,
});

/**
 * Creates a buff with special behaviour. The game looks it up by its id, which also determines the meaning of its
 * values.
 */
export const createNamedBuffRow = (id: number, name: string, more: Partial<BuffRow> = {}): BuffRow =>
  createBuffRow({ id, name, ...more });
