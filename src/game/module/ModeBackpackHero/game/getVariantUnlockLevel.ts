import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { Manager } from '#game/manager/Manager';

/**
 * Returns the lobby level from which on the player can choose between the variants of a piece of equipment. Variants
 * exist above merge level 3.
 */
export function getVariantUnlockLevel({ rarity }: Readonly<RoleUnlockRow>): number {
  const [isLimited, ...levels] = Manager.vo.switchVo.equip3SelectShow;
  return isLimited === 1 ? levels[rarity - 1] : 1;
}
