import type { BuffItem } from '../BuffItem';

/** Those that the player sees: with an icon, and not hidden. */
export const shownBuffs = (buffs: readonly BuffItem[] = []): BuffItem[] =>
  buffs.filter(({ cutVo }) => cutVo.icon && !cutVo.ishideUI);
