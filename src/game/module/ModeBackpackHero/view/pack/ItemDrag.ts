import type { Point } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { PropType } from '../../game/definitions';
import { type M20Prop, MAX_NEIGHBOR_DISTANCE_SQUARED, type Reaction } from '../../game/items/M20Prop';
import type { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

/** Scale of an item while the player is holding it. */
const DRAGGED_ITEM_SCALE = 1.12;

/**
 * Handles the item that the player is holding. While the item is moved, the cells below it and the possible results are
 * highlighted. On release, it is placed or merged, or returns to the spare row.
 */
export class ItemDrag {
  item: M20Prop | null = null;
  /** Cells below the item, in the same order as the item's own cells. */
  private coveredCells: M20_PackBlockItem[] = [];
  private previouslyCoveredCells: M20_PackBlockItem[] = [];
  private reactionOnDrop: Reaction | undefined;
  private previousDropTarget: M20Prop | undefined;

  constructor(private readonly view: M20_Fight_PackView) {}

  pickUp(item: M20Prop): void {
    const { view } = this;
    this.item = item;
    this.previouslyCoveredCells = [];
    this.previousDropTarget = undefined;
    item.node.parent = view.MoveBox;
    item.moveTo({ angle: 0, scale: DRAGGED_ITEM_SCALE });
    view.removeInPack(item);
    item.blockList = [];
    Manager.audio.playAudio(SoundDefine.sfx_pop_1);
    if (item.propType === PropType.Block) view.backpackExpansion.pickUpGridPiece(item);
    view.sortSpareBox();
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
    const { view } = this;
    this.updateDropTarget(item, points, false);
    const target = this.reactionOnDrop?.item;
    if (
      target === this.previousDropTarget &&
      containSameCells(this.coveredCells, this.previouslyCoveredCells)
    )
      return;
    this.previousDropTarget = target;
    [this.previouslyCoveredCells, this.coveredCells] = [this.coveredCells, this.previouslyCoveredCells];
    const coveredCells = this.previouslyCoveredCells;
    const isPlaceable = this.canPlace(item, coveredCells);
    const { grid } = view;
    grid.resetState(grid.backpackCells, coveredCells, isPlaceable);
    const occupied = coveredCells.filter(({ equipmentID }) => !target && equipmentID !== undefined);
    grid.resetState(occupied, occupied, false);
    view.statsPreview.show(item, coveredCells, isPlaceable, this.reactionOnDrop);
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
      this.updateDropTarget(item, points, true);
      this.placeItem(item, this.coveredCells);
      view.grid.resetState(view.grid.backpackCells);
    }
    view.tutorial.scheduleHint();
    view.notifyItemsChanged();
  }

  private placeItem(item: M20Prop, coveredCells: readonly M20_PackBlockItem[]): void {
    const { view, reactionOnDrop } = this;
    if (!item.isUnlock) {
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_GetGrid', MVC.openArgs().setParam(item));
      view.setInSpareBox(item);
    } else if (reactionOnDrop) {
      item.setReaction(reactionOnDrop);
    } else if (view.storageSlot.isItemNear(item)) {
      view.storageSlot.setInStore(item);
    } else if (this.canPlace(item, coveredCells)) {
      view.setInPack(item, [...coveredCells]);
      item.playLandingAnimation();
      view.statsPreview.onCheckPoitSwitch(item, item.blockList, 'end');
      Manager.audio.playAudio(SoundDefine.ui_equip);
    } else {
      view.setInSpareBox(item);
      Manager.audio.playAudio(SoundDefine.sfx_pop_2);
    }
  }

  private canPlace(item: M20Prop, coveredCells: readonly M20_PackBlockItem[]): boolean {
    if (this.reactionOnDrop) return true;
    const isFree = item.displacesItems || coveredCells.every(({ equipmentID }) => equipmentID === undefined);
    return isFree && coveredCells.length === item.pointList.length;
  }

  private updateDropTarget(item: M20Prop, points: readonly Point[], isRelease: boolean): void {
    const { coveredCells, view } = this;
    coveredCells.length = 0;
    for (const point of points) {
      const [cell] = view.grid.checkMap(point);
      if (cell && !coveredCells.includes(cell)) coveredCells.push(cell);
    }
    this.reactionOnDrop = this.getReaction(coveredCells, item, isRelease);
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
    const { view } = this;
    let best: Reaction | undefined;
    const check = (other: M20Prop) => {
      const reaction = item.checkReaction(other, isRelease);
      if (reaction && (!best || reaction.d < best.d)) best = reaction;
    };
    let lastChecked: M20Prop | undefined;
    for (const { equipmentID } of coveredCells) {
      const occupant = equipmentID === undefined ? undefined : view.propList.get(equipmentID);
      if (occupant && occupant !== lastChecked) check(occupant);
      lastChecked = occupant ?? lastChecked;
    }
    const isNear = ({ node }: M20Prop) =>
      node.position.distanceSquared(item.node.position) < MAX_NEIGHBOR_DISTANCE_SQUARED;
    for (const other of view.spareList.arr) if (isNear(other)) check(other);
    for (const other of view.StoreList.arr) if (isNear(other)) check(other);
    return best;
  }
}

function containSameCells(a: readonly M20_PackBlockItem[], b: readonly M20_PackBlockItem[]): boolean {
  return a.length === b.length && a.every((cell) => b.includes(cell));
}
