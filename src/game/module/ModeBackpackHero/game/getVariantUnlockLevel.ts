import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { Manager } from '#game/manager/Manager';

/**
 * Returns the level that a piece must have in the lobby, so that the player may choose between its variants above merge
 * level 3.
 */
export function getVariantUnlockLevel({ rarity }: Readonly<RoleUnlockRow>): number {
  const [isLimited, ...levels] = Manager.vo.switchVo.equip3SelectShow;
  return isLimited === 1 ? levels[rarity - 1] : 1;
}
