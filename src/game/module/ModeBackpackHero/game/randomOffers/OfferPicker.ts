import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columnTypes';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import type { M20_Fight_PackView } from '../../view/M20_Fight_PackView';
import type { BackpackWorld } from '../BackpackWorld';
import { BlockPos, PropType } from '../definitions';
import type { M20Prop } from '../items/M20Prop';
import { canPlaceAllShapes } from '../placements';

export type MergeRow = Readonly<EquipMergeLvRow>;

/** Lowest ID of a grid piece, both in `RoleUnlock` and in `EquipMergeLv`. Grid pieces enlarge the backpack. */
const FIRST_GRID_PIECE_ID = 20000;
/** In `gemAppearWeight`, this level number stands for all levels that aren't listed. */
const FALLBACK_LEVEL_ID = 999;

export const addsGridCells = ({ equipId }: MergeRow): boolean => equipId >= FIRST_GRID_PIECE_ID;
export const getShapeId = ({ equipId }: MergeRow): number => Cfg.RoleUnlock.get(equipId)?.grid ?? 1;
/** Returns the number of cells that a grid piece adds, but at most 3. Returns 0 for other items. */
export const getAddedCellCount = (row: MergeRow): number =>
  addsGridCells(row) ? Math.min(3, BlockPos[getShapeId(row)].length) : 0;

/**
 * Finds the row of a `switchVo` setting for the given level and wave. Each row starts with [level, start, end], and
 * applies to the waves after `start`, up to and including `end`.
 */
export const findRuleForWave = (
  rows: readonly number[][],
  level: number,
  wave: number,
): number[] | undefined =>
  rows.find(([rowLevel, after, upTo]) => rowLevel === level && after < wave && wave <= upTo);

/**
 * Collects random offers while they are being picked. Also provides the state of the run that influences the selection.
 */
export class OfferPicker {
  offers: MergeRow[] = [];
  readonly level: number;
  /** The last wave that was fought. */
  readonly wave: number;
  readonly packView: M20_Fight_PackView;
  /** Equipment that the player has chosen in the lobby. */
  readonly chosenEquipmentIds: readonly number[];
  /** Equipment in the backpack. */
  readonly placedEquipment: readonly M20Prop[];
  /** Shapes of grid pieces that still fit on the ground around the backpack. */
  readonly fittingGridPieceShapes: readonly number[];

  constructor(
    readonly game: BackpackWorld,
    readonly isAd: boolean,
    readonly excludesGridPieces: boolean,
  ) {
    this.level = game.level;
    this.wave = game.batchNum;
    this.packView = game.packView!;
    this.fittingGridPieceShapes = this.packView.checkCanGetBlockType;
    this.chosenEquipmentIds = game.mode.userEquipPack.equipmentInUse.map(({ id }) => Number(id));
    this.placedEquipment = this.packView.propList.arr.filter(
      ({ propType }) => propType === PropType.MergeEquipment,
    );
  }

  get pool(): WeightedIds {
    const { adPool, normalPool } = this.game.mode.cardPool!;
    return (this.isAd ? adPool : normalPool)!;
  }

  get gemPool(): WeightedIds {
    const { adGem, norGem } = this.game.mode.cardPool!;
    return (this.isAd ? adGem : norGem)!;
  }

  /** The row of `gemAppearWeight` that applies to the current level and wave. */
  get gemWeightRule(): number[] | undefined {
    const { gemAppearWeight } = Manager.vo.switchVo;
    const isListed = gemAppearWeight.some(([level]) => level === this.level);
    return findRuleForWave(gemAppearWeight, isListed ? this.level : FALLBACK_LEVEL_ID, this.wave);
  }

  pickRandomEquipmentId(): number | undefined {
    return GameUtil.randomArr(this.chosenEquipmentIds);
  }

  findMergeRow(equipId: number | undefined, lv: number): MergeRow | undefined {
    return equipId === undefined ? undefined : Cfg.EquipMergeLv.find({ equipId, lv });
  }

  /** Whether the item would fit into the backpack if the backpack were empty. */
  fitsInEmptyBackpack(row: MergeRow): boolean {
    return canPlaceAllShapes([getShapeId(row)], this.packView.grid.backpackCells);
  }

  /**
   * Whether another gem of this type and rarity may be offered. Gems that the player already has count towards the
   * limit.
   */
  canOfferGem({ equipId }: MergeRow, rarity: number): boolean {
    const { game, packView } = this;
    const heldCount = packView.allList.filter(({ mergeCfg }) => mergeCfg.equipId === equipId).length;
    return (game.rVo.gemAppearBegin[rarity] ?? 1) > 0 && game.gemGetNum(equipId) > heldCount;
  }

  /** Replaces the first offer for which `canReplace` returns true. If there is none, replaces the last offer. */
  replace(row: MergeRow | undefined, canReplace: (offer: MergeRow) => boolean): void {
    const { offers } = this;
    if (!row || offers.length === 0) return;
    const index = offers.findIndex(canReplace);
    offers[index < 0 ? offers.length - 1 : index] = row;
  }
}
