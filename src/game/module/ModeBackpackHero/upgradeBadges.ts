import { Cfg } from '#game/config/Cfg';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { RBadge } from '#game/module/badge/RBadge';
import { HERO_LEVELS } from './heroes/heroLevels';
import type { ModeBackpackHeroModel } from './ModeBackpackHeroModel';

/** Red points on whatever the player has the fragments to raise. */
export function showUpgrades(mode: ModeBackpackHeroModel): void {
  const { userEquipPack, fragmentsPack } = mode;
  for (const { id, lv } of userEquipPack.getList()) {
    const level = Cfg.EquipLv.find({ equipId: id, lv });
    if (level) {
      const isLast = !Cfg.EquipLv.find({ equipId: id, lv: lv + 1 });
      const canRise = !isLast && fragmentsPack.has(id) >= level.upgradeNeedle;
      Notifier.send(ListenID.Badge_Set, RBadge.Key.Equip_FragmentUpgrade, canRise, id);
    } else if (Cfg.RoleUnlock.find({ id, type: RoleKind.Hero })) {
      mode.unlockRole(id);
      userEquipPack.del(id);
    }
  }
  for (const { id } of Cfg.RoleUnlock.filter({ type: RoleKind.Hero, isShow: 1 })) {
    const { upgradeNeedle, lv } = Cfg.RoleLv.find({ roleId: id, lv: mode.getRoleLv(id) }) ?? {};
    const canRise = lv! < HERO_LEVELS && fragmentsPack.has(id) >= upgradeNeedle!;
    Notifier.send(ListenID.Badge_Set, RBadge.Key.Role_FragmentUpgrade, canRise, id);
  }
}
