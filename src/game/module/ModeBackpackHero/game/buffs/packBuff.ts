import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import type { BackpackHeroHome } from '../BackpackHeroHome';
import type { M20Prop_Equip } from '../items/M20Prop_Equip';
import type { PackWorld } from '../PackWorld';

/** The run in which the buff works. */
export const worldOf = (buff: BuffItem): PackWorld => buff.game as PackWorld;
export const homeOf = (buff: BuffItem): BackpackHeroHome | null => worldOf(buff).mainRole;
/** The equipment in the pack. */
export const equipmentOf = (buff: BuffItem): M20Prop_Equip[] => homeOf(buff)?.equipList ?? [];

/** Works, or rests, without a change when it does so already. */
export function setLayers(buff: BuffItem, layers: number): void {
  if (buff.buffLayer !== layers) buff.setLayer(layers);
}
