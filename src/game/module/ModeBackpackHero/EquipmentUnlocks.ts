import { Cfg } from '#game/config/Cfg';
import { RoleKind, type RoleUnlockRow, UnlockBy } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { ModeBackpackHeroModel } from './ModeBackpackHeroModel';

/** When a piece of equipment becomes the player's. */
export class EquipmentUnlocks {
  constructor(private readonly mode: ModeBackpackHeroModel) {}

  isOpen({ id, isShow, unlock, Count }: Readonly<RoleUnlockRow>): boolean {
    if (!isShow) return false;
    if (unlock === UnlockBy.Chapter) return Manager.leveMgr.vo.curPassLv >= Count;
    return unlock === UnlockBy.Fragments && this.mode.fragmentsPack.has(id) >= Count;
  }

  /** Gives the player every piece that is open to him now, and tells him of each. */
  check(): void {
    const { userEquipPack, fragmentsPack } = this.mode;
    for (const row of Cfg.RoleUnlock.filter({ type: RoleKind.Equipment })) {
      const { id, unlock, Count } = row;
      if (userEquipPack.has(id) || !this.isOpen(row)) continue;
      if (unlock === UnlockBy.Fragments) void fragmentsPack.useUp(id, Count);
      userEquipPack.own(id);
      const args = MVC.openArgs()
        .setParam({ id, cb: () => {} })
        .setMustCome();
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_NewEquipUnlock', args, 1);
    }
  }

  /** Fragments of a piece that is not owned yet become the piece, however else it could be won. */
  convert(id: number): void {
    const { userEquipPack, fragmentsPack } = this.mode;
    const row = Cfg.RoleUnlock.find({ id, type: RoleKind.Equipment });
    if (!row || userEquipPack.has(id) || fragmentsPack.has(id) < row.Count) return;
    void fragmentsPack.useUp(id, row.Count);
    userEquipPack.own(id);
  }
}
