import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import type { BackpackHeroHome } from '../BackpackHeroHome';
import type { BackpackWorld } from '../BackpackWorld';
import type { M20Prop_Equip } from '../items/M20Prop_Equip';

/** Returns the run that the buff belongs to. */
export const getWorld = (buff: BuffItem): BackpackWorld => buff.game as BackpackWorld;
export const getHero = (buff: BuffItem): BackpackHeroHome | null => getWorld(buff).mainRole;
/** Returns the equipment in the backpack. */
export const getEquipmentInBackpack = (buff: BuffItem): M20Prop_Equip[] => getHero(buff)?.equipList ?? [];

/**
 * Sets a buff's number of stacks. Does nothing if the number stays the same, because `setLayer` would restart the
 * buff's duration.
 */
export function setStackCount(buff: BuffItem, stackCount: number): void {
  if (buff.buffLayer !== stackCount) buff.setLayer(stackCount);
}
