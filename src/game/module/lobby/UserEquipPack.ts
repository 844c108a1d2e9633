import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { Cfg, copyRow } from '#game/config/Cfg';
import { GameSeting } from '#game/GameSeting';
import type { OwnedEquipment } from '#game/manager/services';
import { ModeCfg } from '#game/module/fight/Game';
import { KnapsackVo } from '#game/vo/KnapsackVo';

/** Number of slots for equipment. All of them must be filled before a fight can start. */
export const EQUIPMENT_SLOT_COUNT = 8;

export interface EquipItem extends OwnedEquipment {
  type: number;
  num: number;
  /** Position among the equipped pieces, starting with 1. Ignored if the piece isn't equipped. */
  sort?: number;
}

/** The player's equipment, with the level of each piece and whether it is equipped. */
export class UserEquipPack extends KnapsackVo.Mgr<EquipItem> {
  constructor(
    /** `checkCanUpgrade` is called after an upgrade to update the notification badges. */
    readonly mode: { checkCanUpgrade(): void },
    isAutoSave = true,
    name = 'UserEquipPack',
  ) {
    super(isAutoSave, name);
    this.getList().forEach((piece, position) => {
      piece.sort ||= position + 1;
    });
    // If an older version of the game lacks some of this equipment, the player may have filled its slots there.
    for (const piece of this.equipmentInUse.slice(EQUIPMENT_SLOT_COUNT)) piece.isFitOut = false;
  }

  /** Position for the next piece that is equipped, after all others. */
  get findVoid(): number {
    return 1 + Math.max(0, ...this.equipmentInUse.map(({ sort = 0 }) => sort));
  }

  /**
   * The equipped pieces, sorted by their position. Pieces that only a newer version of the game has are ignored, but
   * stay equipped in the save.
   */
  get equipmentInUse(): EquipItem[] {
    return this.filter(({ id, isFitOut }) => isFitOut && Cfg.RoleUnlock.tryGet(id)[0]).sort(
      (a, b) => (a.sort ?? 0) - (b.sort ?? 0),
    );
  }

  get hasEmptySlot(): boolean {
    return this.equipmentInUse.length < EQUIPMENT_SLOT_COUNT;
  }

  /**
   * Returns the level of a piece, or 1 if the player doesn't own it. If only a newer version of the game has this level,
   * returns the highest level of this version.
   */
  getLevel(id: number): number {
    const highestLevel = Cfg.EquipLv.filter({ equipId: id }).at(-1)?.lv ?? 1;
    return Math.min(this.getItem(id)?.lv ?? 1, highestLevel);
  }

  /** Gives the player a piece of equipment unless the player already owns it. */
  addEquipment(id: number, isFitOut = false): void {
    if (this.has(id)) return;
    const sort = isFitOut ? this.findVoid : undefined;
    this.add({ id, isFitOut, type: GameSeting.GoodsType.Equip, num: 1, lv: 1, sort });
  }

  upgrade(id: number, levels = 1): void {
    this.change(id, (piece) => {
      piece.lv += levels;
    });
    this.mode.checkCanUpgrade();
  }

  setFitOut(id: number, isFitOut: boolean): void {
    const sort = this.findVoid;
    this.change(id, (piece) => {
      piece.isFitOut = isFitOut;
      if (isFitOut) piece.sort = sort;
    });
  }

  /** Replaces an equipped piece with another one, which takes over its position. */
  replace(oldId: number, newId: number): void {
    const oldPiece = this.getItem(oldId);
    if (!oldPiece || !this.has(newId)) return;
    oldPiece.isFitOut = false;
    this.change(newId, (piece) => {
      piece.isFitOut = true;
      piece.sort = oldPiece.sort;
    });
  }

  /**
   * Returns a copy of a skill's table row. If the skill belongs to a piece of equipment, the copy contains the damage
   * of that piece at its current level.
   */
  getSkillCfg(skill: number): BagSkillRow | undefined {
    const stored = ModeCfg.Skill.get(skill);
    if (!stored) return undefined;
    const row = copyRow(stored);
    const { equipId } = row;
    if (!equipId) return row;
    row.dam = Cfg.EquipLv.find({ equipId, lv: this.getLevel(equipId) })?.atk ?? row.dam;
    return row;
  }

  private change(id: number, edit: (piece: EquipItem) => void): void {
    const piece = this.getItem(id);
    if (!piece) return;
    edit(piece);
    this.SaveData();
    this.SendEvent(id);
  }
}
