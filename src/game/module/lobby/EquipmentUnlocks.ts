import { Cfg } from '#game/config/Cfg';
import { RoleType, type RoleUnlockRow, UnlockMethod } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { ModeBackpackHeroModel } from './ModeBackpackHeroModel';

/** Unlocks pieces of equipment as soon as the player meets their conditions. */
export class EquipmentUnlocks {
  constructor(private readonly mode: ModeBackpackHeroModel) {}

  canUnlock({ id, isShow, unlock, Count }: Readonly<RoleUnlockRow>): boolean {
    if (!isShow) return false;
    if (unlock === UnlockMethod.Chapter) return Manager.leveMgr.vo.curPassLv >= Count;
    return unlock === UnlockMethod.Fragments && this.mode.fragmentsPack.has(id) >= Count;
  }

  /** Gives the player all equipment whose unlock conditions are met, and announces each new piece. */
  check(): void {
    const { userEquipPack, fragmentsPack } = this.mode;
    for (const row of Cfg.RoleUnlock.filter({ type: RoleType.Equipment })) {
      const { id, unlock, Count } = row;
      if (userEquipPack.has(id) || !this.canUnlock(row)) continue;
      if (unlock === UnlockMethod.Fragments) void fragmentsPack.useUp(id, Count);
      userEquipPack.addEquipment(id);
      const args = MVC.openArgs()
        .setParam({ id, cb: () => {} })
        .setRetryUntilLoaded();
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_NewEquipUnlock', args, 1);
    }
  }

  /**
   * Exchanges fragments for a piece of equipment that the player doesn't own yet. This works even if the piece is
   * normally unlocked in another way.
   */
  unlockWithFragments(id: number): void {
    const { userEquipPack, fragmentsPack } = this.mode;
    const row = Cfg.RoleUnlock.find({ id, type: RoleType.Equipment });
    if (!row || userEquipPack.has(id) || fragmentsPack.has(id) < row.Count) return;
    void fragmentsPack.useUp(id, row.Count);
    userEquipPack.addEquipment(id);
  }
}
