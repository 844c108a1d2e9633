import { Cfg } from '#game/config/Cfg';
import { MAX_HERO_LEVEL } from '#game/config/RoleLvCfg';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { RBadge } from '#game/module/badge/RBadge';
import type { ModeBackpackHeroModel } from './ModeBackpackHeroModel';

/** Updates the notification badges of the equipment and heroes that can be upgraded with the player's fragments. */
export function updateUpgradeBadges(mode: ModeBackpackHeroModel): void {
  const { userEquipPack, fragmentsPack } = mode;
  for (const { id, lv } of userEquipPack.getList()) {
    const levelRow = Cfg.EquipLv.find({ equipId: id, lv });
    if (levelRow) {
      const isMaxLevel = !Cfg.EquipLv.find({ equipId: id, lv: lv + 1 });
      const canUpgrade = !isMaxLevel && fragmentsPack.has(id) >= levelRow.upgradeNeedle;
      Notifier.send(ListenID.Badge_Set, RBadge.Key.Equip_FragmentUpgrade, canUpgrade, id);
    } else if (Cfg.RoleUnlock.find({ id, type: RoleType.Hero })) {
      mode.unlockRole(id);
      userEquipPack.del(id);
    }
  }
  for (const { id } of Cfg.RoleUnlock.filter({ type: RoleType.Hero, isShow: 1 })) {
    const { upgradeNeedle, lv } = Cfg.RoleLv.find({ roleId: id, lv: mode.getRoleLv(id) }) ?? {};
    const canUpgrade = lv! < MAX_HERO_LEVEL && fragmentsPack.has(id) >= upgradeNeedle!;
    Notifier.send(ListenID.Badge_Set, RBadge.Key.Role_FragmentUpgrade, canUpgrade, id);
  }
}
