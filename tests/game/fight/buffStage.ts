/*
 * Lets a test write a buff inline, give it to a fighter and read the effect as a number. `give`
 * builds the row through `buffRow` and returns the buff that the fighter made from it, while
 * `sumOf` asks the fighter's buff manager for the attribute's total.
 */
import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

/**
 * Rises with each row, because rows with the same ID would count as the same buff.
 */
let ids = 1e6;

/** A row of a test's own: pairs of an attribute and its values. */
export const buffRow = (
  attributes: [keyof typeof GameatrDefine, ...number[]][] = [],
  more: Partial<BuffRow> = {},
): BuffRow => ({
  id: ids++,
  name: '',
  rarity: 1,
  type: 1,
  time: -1,
  attr: attributes.map(([name]) => GameatrDefine[name]),
  value: attributes.map(([, ...values]) => values),
  ...more,
});

/**
 * The `!` only satisfies the type checker; a rejected row still yields undefined.
 */
export const give = (to: OrganismBase, ...row: Parameters<typeof buffRow>): BuffItem =>
  to.addBuffByData(buffRow(...row))!;

export const sumOf = (fighter: OrganismBase, attribute: keyof typeof GameatrDefine): number =>
  fighter.buffMgr?.getAttr(GameatrDefine[attribute]) ?? 0;
