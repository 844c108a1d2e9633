import type { Node, Vec2 } from '#engine';
import type { EquipLvRow } from '#game/config/EquipLvCfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import type { TMap } from '#game/framework/collections/TMap';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { PropType } from './kinds';
import type { SavedPack, SavedProp } from './RecordData';

/** What the run asks of a thing in the backpack (`M20Prop`). */
export interface PackItem extends OrganismBase {
  readonly mergeCfg: Readonly<EquipMergeLvRow>;
  readonly roleCfg: Readonly<RoleUnlockRow>;
  readonly propType: PropType | undefined;
  readonly roleID: number;
  readonly saveData: SavedProp;
  /** The row of the next merge level. */
  readonly nextLv: Readonly<EquipMergeLvRow> | undefined;
  readonly blockList: PackCell[];
  /** An advanced form of its merge level. */
  readonly isMerge: boolean;
  /** The first of its skills. */
  readonly prorSkillId: number | undefined;
  readData(saved: SavedProp): void;
  upgrade(row?: Readonly<EquipMergeLvRow>): void;
  setUnlock(): void;
}

/** Equipment and coin bags (`M20Prop_Equip`). */
export interface PackEquip extends PackItem {
  readonly equipCfg: Readonly<EquipLvRow>;
  readonly extraProperty: { armor: number; heal: number; healRate: number; sliverCoin: number };
  /** The gems that it carries. */
  readonly gemStones: readonly PackItem[];
  cloneBy(source: PackEquip): void;
  setMin(): void;
}

/** A cell of the pack or of its ground (`M20_PackBlockItem`). */
export interface PackCell {
  readonly node: Node;
  readonly mapPos: Vec2;
  equipmentID: number | undefined;
}

/** What the run asks of the backpack panel (`M20_Fight_PackView`). */
export interface PackPanel {
  readonly node: Node;
  /** Placed items by ID, in the order in which they were placed. */
  readonly propList: TMap<number, PackItem>;
  readonly spareList: TMap<number, PackItem>;
  readonly StoreList: TMap<number, PackItem>;
  /** Placed, spare and stored ones. */
  readonly allList: readonly PackItem[];
  /** The ground (1) and the pack (2). */
  readonly map: Record<1 | 2, { box: PackCell[]; node: Node }>;
  /** Free cells of the pack. */
  readonly hasSpace: number;
  /** The pack can't grow any more. */
  readonly isFullLimt: boolean;
  /** Shapes of pieces for which there is room beside the pack. */
  readonly checkCanGetBlockType: number[];
  /** The tutorial's step: 6 = a card is chosen, 7 = the wave's silver comes; 0 = there is none. */
  readonly lesson: { readonly step: number };
  OffsetBolck: Vec2;
  /** 1 arrange, 2 edit the grid. */
  packState: number;
  /**
   * Where everything lies at this moment, so that a run which is closed loses nothing: what is in the hand, laid out on
   * the ground or waits for a choice is kept with the spare things. Null while the pack isn't whole yet.
   */
  readonly saveData: SavedPack | null;
  /** Lays everything out again; done when all of it is there. Rows that the tables lack are left out. */
  readData(saved: SavedPack): Promise<void>;
  /** Comes back for the next offers. */
  show(): void;
  /** Something in the pack has changed. */
  changed(): void;
  newProp(
    row: Readonly<EquipMergeLvRow>,
    attributes?: Record<string, unknown>,
    saved?: SavedProp,
  ): Promise<PackItem>;
  setInSpareBox(item: PackItem): void;
  /** The best offers ask for a video. */
  checkViewoUnLock(item: PackItem): void;
  setInPack(item: PackItem, cells: PackCell[]): void;
  showBg(id: number): Promise<void>;
  /** A figure on the pack, in real time; with seconds it goes by itself. */
  showFigure(
    path: string,
    nodeAttr: Record<string, unknown>,
    spAttr?: Record<string, unknown>,
    delayRemove?: number,
  ): Promise<Node>;
}
