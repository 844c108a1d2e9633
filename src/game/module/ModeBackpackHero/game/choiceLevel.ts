import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { Manager } from '#game/manager/Manager';

/** The gear level from which the player chooses how a piece goes beyond merge level 3. */
export function choiceLevel({ rarity }: Readonly<RoleUnlockRow>): number {
  const [isLimited, ...levels] = Manager.vo.switchVo.equip3SelectShow;
  return isLimited === 1 ? levels[rarity - 1] : 1;
}
