import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { Cfg, copyRow } from '#game/config/Cfg';
import { GameSeting } from '#game/GameSeting';
import type { OwnedEquipment } from '#game/manager/services';
import { ModeCfg } from '#game/module/fight/Game';
import { KnapsackVo } from '#game/vo/KnapsackVo';

export interface EquipItem extends OwnedEquipment {
  type: number;
  num: number;
  /** Its place among those that fight, by rising numbers; the others' means nothing. */
  sort?: number;
}

/** The equipment that the player owns, each piece with its level, and which of it fights. */
export class UserEquipPack extends KnapsackVo.Mgr<EquipItem> {
  constructor(
    /** Who tells the player what he can raise. */
    readonly mode: { checkCanUpgrade(): void },
    isAutoSave = true,
    name = 'UserEquipPack',
  ) {
    super(isAutoSave, name);
    this.getList().forEach((piece, position) => {
      piece.sort ||= position + 1;
    });
  }

  /** The place that a newly fitted piece gets: behind all others. */
  get findVoid(): number {
    return 1 + Math.max(0, ...this.fitted.map(({ sort = 0 }) => sort));
  }

  /** Those that fight, in their order. */
  get fitted(): EquipItem[] {
    return this.filter(({ isFitOut }) => isFitOut).sort((a, b) => (a.sort ?? 0) - (b.sort ?? 0));
  }

  /** Gives the player a piece, once. */
  own(id: number, isFitOut = false): void {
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

  /** The second piece fights in the first one's place. */
  replace(fitted: number, owned: number): void {
    const leaving = this.getItem(fitted);
    if (!leaving || !this.has(owned)) return;
    leaving.isFitOut = false;
    this.change(owned, (piece) => {
      piece.isFitOut = true;
      piece.sort = leaving.sort;
    });
  }

  /** The skill's row with the damage of the piece that it comes from, at the level that the player has it. */
  getSkillCfg(skill: number): BagSkillRow | undefined {
    const stored = ModeCfg.Skill.get(skill);
    if (!stored) return undefined;
    const row = copyRow(stored);
    const { equipId } = row;
    if (!equipId) return row;
    const lv = this.getItem(equipId)?.lv ?? 1;
    row.dam = Cfg.EquipLv.find({ equipId, lv })?.atk ?? row.dam;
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
