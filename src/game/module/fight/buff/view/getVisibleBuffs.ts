import type { BuffItem } from '../BuffItem';

/** Returns the buffs that the player can see: those with an icon that aren't hidden. */
export const getVisibleBuffs = (buffs: readonly BuffItem[] = []): BuffItem[] =>
  buffs.filter(({ cutVo }) => cutVo.icon && !cutVo.ishideUI);
