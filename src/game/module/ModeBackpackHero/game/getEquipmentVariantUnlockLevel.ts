import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { Manager } from '#game/manager/Manager';

/**
 * Returns the level that a piece of equipment must have in the lobby before the player can choose between its variants.
 * Variants exist above merge level 3.
 */
export function getEquipmentVariantUnlockLevel({ rarity }: Readonly<RoleUnlockRow>): number {
  const [isLimited, ...levels] = Manager.vo.switchVo.equip3SelectShow;
  return isLimited === 1 ? levels[rarity - 1] : 1;
}
