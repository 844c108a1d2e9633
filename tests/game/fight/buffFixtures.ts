/*
 * Makes buff rows for tests and puts them on fighters, so that a test states just the columns it
 * cares about. `giveBuff` hands its extra arguments to `createBuffRow` and the row to the fighter,
 * and `getBuffBonus` then reads the attribute's summed bonus.
 */
import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

/**
 * Is never reset, so rows get different IDs across tests unless `otherColumns` sets `id`.
 */
let nextBuffId = 1e6;

/** Creates a row for the buff table. Each attribute is followed by its values. */
export const createBuffRow = (
  attributes: [keyof typeof GameatrDefine, ...number[]][] = [],
  otherColumns: Partial<BuffRow> = {},
): BuffRow => ({
  id: nextBuffId++,
  name: '',
  rarity: 1,
  type: 1,
  time: -1,
  attr: attributes.map(([name]) => GameatrDefine[name]),
  value: attributes.map(([, ...values]) => values),
  ...otherColumns,
});

/**
 * Despite the `!`, the result is undefined if the fighter rejects the row, for example because its
 * class doesn't exist.
 */
export const giveBuff = (
  fighter: OrganismBase,
  ...rowArguments: Parameters<typeof createBuffRow>
): BuffItem => fighter.addBuffByData(createBuffRow(...rowArguments))!;

/**
 * Gives 0 both without a buff manager and for bonuses that add up to 0.
 */
export const getBuffBonus = (fighter: OrganismBase, attribute: keyof typeof GameatrDefine): number =>
  fighter.buffMgr?.getAttr(GameatrDefine[attribute]) ?? 0;
