import { type Point, touchInput, Vec2 } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { BlockSize, PropType } from '../../game/definitions';
import { type M20Prop, MAX_NEIGHBOR_DISTANCE_SQUARED, type Reaction } from '../../game/items/M20Prop';
import type { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

/** Scale of an item while the player is holding it. */
const DRAGGED_ITEM_SCALE = 1.12;
/** With less movement, the player has only touched the item. */
const MIN_DRAG_DISTANCE = BlockSize / 2;

/**
 * Handles the item that the player is holding. While the item is moved, the cells below it and the possible results are
 * highlighted. On release, it is placed or merged, or returns to the spare row.
 */
export class ItemDrag {
  item: M20Prop | null = null;
  private readonly pickUpPosition = new Vec2();
  /** The cells and the target of the reaction that are currently highlighted. */
  private previewedCells: readonly M20_PackBlockItem[] = [];
  private previewedTarget: M20Prop | undefined;

  constructor(private readonly view: M20_Fight_PackView) {}

  pickUp(item: M20Prop): void {
    const { view } = this;
    this.item = item;
    this.previewedCells = [];
    this.previewedTarget = undefined;
    item.node.parent = view.MoveBox;
    this.pickUpPosition.set(item.node.position);
    item.moveTo({ angle: 0, scale: DRAGGED_ITEM_SCALE });
    view.removeInPack(item);
    item.blockList = [];
    Manager.audio.playAudio(SoundDefine.sfx_pop_1);
    if (item.propType === PropType.Block) view.backpackExpansion.pickUpGridPiece(item);
  }

  /**
   * Shows what would happen if the item were dropped with its cells at these points. With `isRelease`, the item is
   * dropped.
   */
  CheckPoit(points: readonly Point[], item: M20Prop, isRelease = false): void {
    if (item !== this.item) return;
    if (isRelease) this.release(item, points);
    else if (item.propType === PropType.Block) this.view.backpackExpansion.previewDrop(item, points);
    else this.updateHoverPreview(item, points);
  }

  /** Drops the item that the player is holding. */
  drop(): void {
    if (this.item) this.CheckPoit(this.item.curPoint, this.item, true);
  }

  private updateHoverPreview(item: M20Prop, points: readonly Point[]): void {
    const { grid, statsPreview } = this.view;
    const cells = grid.getCellsAt(points);
    const reaction = this.getReaction(cells, item, false);
    if (reaction?.item === this.previewedTarget && containSameCells(cells, this.previewedCells)) return;
    this.previewedTarget = reaction?.item;
    this.previewedCells = cells;
    const isPlaceable = !!reaction || canPlace(item, cells);
    grid.resetState(grid.backpackCells, cells, isPlaceable);
    const occupied = reaction ? [] : cells.filter(({ equipmentID }) => equipmentID !== undefined);
    grid.resetState(occupied, occupied, false);
    statsPreview.show(item, cells, isPlaceable, reaction);
  }

  private release(item: M20Prop, points: readonly Point[]): void {
    const { view } = this;
    this.item = null;
    if (!item.isValid) return;
    item.moveTo({ scale: 1 });
    view.statsPreview.hide();
    if (item.propType === PropType.Block) {
      view.backpackExpansion.dropGridPiece(item, points);
    } else {
      const cells = view.grid.getCellsAt(points);
      this.placeItem(item, cells, this.getReaction(cells, item, true));
      view.grid.resetState(view.grid.backpackCells);
    }
    // Only now, because the player may want to drop the item on one of its neighbours.
    view.sortSpareBox();
    view.tutorial.scheduleHint();
    view.notifyItemsChanged();
  }

  private placeItem(item: M20Prop, cells: M20_PackBlockItem[], reaction: Reaction | undefined): void {
    const { view } = this;
    if (!item.isUnlock) {
      if (touchInput.isDispatchingTap || this.isDragged(item))
        UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_GetGrid', MVC.openArgs().setParam(item));
      view.setInSpareBox(item);
    } else if (reaction) {
      item.setReaction(reaction);
    } else if (view.storageSlot.isItemNear(item)) {
      view.storageSlot.setInStore(item);
    } else if (canPlace(item, cells)) {
      view.setInPack(item, cells);
      item.playLandingAnimation();
      view.statsPreview.onCheckPoitSwitch(item, item.blockList, 'end');
      Manager.audio.playAudio(SoundDefine.ui_equip);
    } else {
      view.setInSpareBox(item);
      Manager.audio.playAudio(SoundDefine.sfx_pop_2);
    }
  }

  /**
   * Returns the reaction with the nearest item, if any. If several items are equally near, items below the dragged one
   * come first, then items in the spare row, then the item in the storage slot.
   */
  getReaction(
    coveredCells: readonly M20_PackBlockItem[],
    item: M20Prop,
    isRelease: boolean,
  ): Reaction | undefined {
    const { view, pickUpPosition } = this;
    const { position } = item.node;
    // In a full spare row, the neighbours are very close, although the player may only want to put the item back.
    const maxDistanceSquared = Math.min(
      MAX_NEIGHBOR_DISTANCE_SQUARED,
      position.distanceSquared(pickUpPosition),
    );
    const isNear = ({ node }: M20Prop) => node.position.distanceSquared(position) < maxDistanceSquared;
    const candidates = [
      ...view.getItemsOnCells(coveredCells),
      ...view.spareList.filter(isNear),
      ...view.StoreList.filter(isNear),
    ];
    const reactions = candidates.flatMap((other) => item.checkReaction(other, isRelease) ?? []);
    return reactions.sort((a, b) => a.d - b.d)[0];
  }

  private isDragged({ node }: M20Prop): boolean {
    return node.position.distance(this.pickUpPosition) >= MIN_DRAG_DISTANCE;
  }
}

function canPlace(item: M20Prop, cells: readonly M20_PackBlockItem[]): boolean {
  const isFree = item.displacesItems || cells.every(({ equipmentID }) => equipmentID === undefined);
  return isFree && cells.length === item.pointList.length;
}

function containSameCells(a: readonly M20_PackBlockItem[], b: readonly M20_PackBlockItem[]): boolean {
  return a.length === b.length && a.every((cell) => b.includes(cell));
}
