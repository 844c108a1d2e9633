import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columns';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { GameUtil } from '#game/util/GameUtil';
import type { M20_Fight_PackView } from '../../view/M20_Fight_PackView';
import type { M20Prop } from '../items/M20Prop';
import { BlockPos, PropType } from '../kinds';
import type { PackWorld } from '../PackWorld';
import { haveRoom } from '../places';

export type Row = Readonly<EquipMergeLvRow>;

/** Pieces that enlarge the pack have these ids, in both tables, and all higher ones. */
const PIECES = 20000;

export const isPiece = ({ equipId }: Row): boolean => equipId >= PIECES;
export const shapeOf = ({ equipId }: Row): number => Cfg.RoleUnlock.get(equipId)?.grid ?? 1;
/** Cells that a piece adds, as offers count them: 1, 2 or 3; 0 for everything else. */
export const sizeOf = (row: Row): number => (isPiece(row) ? Math.min(3, BlockPos[shapeOf(row)].length) : 0);

/** One draw of offers: what it reads of the run, and what has come out so far. */
export class OfferDraw {
  offers: Row[] = [];
  readonly level: number;
  /** The wave that was fought last. */
  readonly wave: number;
  readonly panel: M20_Fight_PackView;
  /** Equipment that the player has chosen in the lobby. */
  readonly fitted: readonly number[];
  /** Equipment in the pack. */
  readonly placed: readonly M20Prop[];
  /** Shapes of pieces that would find room. */
  readonly room: readonly number[];

  constructor(
    readonly game: PackWorld,
    readonly isAd: boolean,
    /** The pack doesn't grow now. */
    readonly isWithoutPieces: boolean,
  ) {
    this.level = game.level;
    this.wave = game.batchNum;
    this.panel = game.packView!;
    this.room = this.panel.checkCanGetBlockType;
    this.fitted = game.mode.userEquipPack.fitted.map(({ id }) => Number(id));
    this.placed = this.panel.propList.arr.filter(({ propType }) => propType === PropType.MergeEquipment);
  }

  get pool(): WeightedIds {
    const { adPool, normalPool } = this.game.mode.cardPool!;
    return (this.isAd ? adPool : normalPool)!;
  }

  get gemPool(): WeightedIds {
    const { adGem, norGem } = this.game.mode.cardPool!;
    return (this.isAd ? adGem : norGem)!;
  }

  get anyFitted(): number | undefined {
    return GameUtil.randomArr(this.fitted);
  }

  rowAt(equipId: number | undefined, lv: number): Row | undefined {
    return equipId === undefined ? undefined : Cfg.EquipMergeLv.find({ equipId, lv });
  }

  /** It could lie in the pack, if others made room. */
  fitsInPack(row: Row): boolean {
    return haveRoom([shapeOf(row)], this.panel.map[2].box);
  }

  /** The run still has gems of that kind and rarity, beside those that the player holds. */
  mayGiveGem({ equipId }: Row, rarity: number): boolean {
    const { game, panel } = this;
    const held = panel.allList.filter(({ mergeCfg }) => mergeCfg.equipId === equipId).length;
    return (game.rVo.gemAppearBegin[rarity] ?? 1) > 0 && game.gemGetNum(equipId) > held;
  }

  /** Offers the row in the place of the first one that may go, else of the last. */
  replace(row: Row | undefined, mayGo: (offer: Row) => boolean): void {
    const { offers } = this;
    if (!row || offers.length === 0) return;
    const at = offers.findIndex(mayGo);
    offers[at < 0 ? offers.length - 1 : at] = row;
  }
}
