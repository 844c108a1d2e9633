import { type GameTouchEvent, type Point, Vec2 } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { BlockSize, PackState } from '../../game/definitions';
import type { M20Prop } from '../../game/items/M20Prop';
import type { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';
import { BACKPACK_LAYER_INDEX, BackpackGrid, GROUND_LAYER_INDEX } from './BackpackGrid';

/**
 * Lets the player extend the backpack. The player places grid pieces on the ground around the backpack, and may also
 * move the whole backpack. Finally, the grid pieces become part of the backpack.
 */
export class BackpackExpansion {
  /** Grid pieces that have been placed on the ground. */
  readonly placedGridPieces: M20Prop[] = [];
  /** How far the player has dragged the whole backpack, in px. */
  private readonly backpackDragOffset = new Vec2();

  constructor(private readonly view: M20_Fight_PackView) {}

  pickUpGridPiece(gridPiece: M20Prop): void {
    this.view.packState = PackState.Extending;
    this.removeGridPiece(gridPiece);
  }

  removeGridPiece(gridPiece: M20Prop): void {
    const index = this.placedGridPieces.indexOf(gridPiece);
    if (index >= 0) this.placedGridPieces.splice(index, 1);
    gridPiece.preparationBlockList = [];
  }

  previewDrop(gridPiece: M20Prop, points: readonly Point[]): void {
    const { grid } = this.view;
    const cells = grid.getCellsAt(points, GROUND_LAYER_INDEX);
    grid.resetState(
      grid.groundCells,
      cells,
      this.canPlace(gridPiece, cells) && this.isConnectedToBackpack(cells),
    );
  }

  dropGridPiece(gridPiece: M20Prop, points: readonly Point[]): void {
    const { view, placedGridPieces } = this;
    const cells = view.grid.getCellsAt(points, GROUND_LAYER_INDEX);
    view.grid.resetState();
    if (!this.canPlace(gridPiece, cells)) {
      view.setInSpareBox(gridPiece);
      Manager.audio.playAudio(SoundDefine.sfx_pop_2);
      return;
    }
    for (const other of [...placedGridPieces]) {
      if (other.preparationBlockList.some((cell) => cells.includes(cell))) view.setInSpareBox(other);
    }
    placedGridPieces.push(gridPiece);
    gridPiece.preparationBlockList = cells;
    const position = gridPiece.getGridPos(cells.map(({ node }) => node.position));
    gridPiece.moveTo({ position, angle: 0, scale: 1 });
    Manager.audio.playAudio(SoundDefine.ui_equip);
    if (!gridPiece.isUnlock) {
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_GetGrid', MVC.openArgs().setParam(gridPiece));
    }
  }

  private canPlace({ pointList }: M20Prop, cells: readonly M20_PackBlockItem[]): boolean {
    return cells.length === pointList.length && cells.every(({ hasBlock }) => !hasBlock);
  }

  /** Whether the cells are next to the backpack, or next to another grid piece on the ground. */
  private isConnectedToBackpack(cells: readonly M20_PackBlockItem[]): boolean {
    const { grid } = this.view;
    const others = this.placedGridPieces.flatMap(({ preparationBlockList }) => preparationBlockList);
    return BackpackGrid.areNeighbors(cells, [...grid.backpackCells, ...others]);
  }

  /**
   * Adds all grid pieces that are connected to the backpack, directly or through other grid pieces. The remaining ones
   * return to the spare row.
   */
  addGridPiecesToBackpack(): void {
    const { view, placedGridPieces } = this;
    const { grid } = view;
    const findNextPiece = () =>
      placedGridPieces.find(
        ({ isUnlock, preparationBlockList }) =>
          isUnlock && BackpackGrid.areNeighbors(preparationBlockList, grid.backpackCells),
      );
    let isExtended = false;
    for (let nextPiece = findNextPiece(); nextPiece; nextPiece = findNextPiece()) {
      this.setInBlock(nextPiece);
      isExtended = true;
    }
    for (const gridPiece of [...placedGridPieces]) view.setInSpareBox(gridPiece);
    grid.updateCenterOffset();
    view.packState = PackState.Arranging;
    if (isExtended) Manager.audio.playAudio(SoundDefine.ui_mergelv2);
    view.tutorial.onBackpackExpanded();
    view.notifyItemsChanged();
  }

  /** Turns a grid piece into cells of the backpack. */
  setInBlock(gridPiece: M20Prop): void {
    for (const { mapPos } of gridPiece.preparationBlockList) this.view.grid.addBackpackCell(mapPos);
    gridPiece.unuse();
  }

  // ── Moving the whole backpack

  setBackpackDragEnabled(on: boolean): void {
    const { node } = this.view.grid.map[BACKPACK_LAYER_INDEX];
    node.changeListener(on, 'touchmove', this.onMoveBolck, this);
    node.changeListener(on, 'touchend', this.onCancelBolck, this);
    node.changeListener(on, 'touchcancel', this.onCancelBolck, this);
  }

  onMoveBolck({ delta }: GameTouchEvent): void {
    this.CheckBlockPoit(delta);
  }

  onCancelBolck(): void {
    this.CheckBlockPoit(undefined, true);
  }

  /**
   * Moves the whole backpack with the finger. On release, the backpack stays at its new position if all its cells are
   * on the ground. Otherwise, it returns to its old position.
   */
  CheckBlockPoit(delta?: Vec2, isRelease = false): void {
    if (delta) this.move(delta);
    if (isRelease) this.finishBackpackDrag();
  }

  private move(delta: Vec2): void {
    const { view } = this;
    const { grid } = view;
    const movement = delta.mul(1 / view.table.scale);
    this.backpackDragOffset.addSelf(movement);
    for (const { node } of [...grid.backpackCells, ...view.propList.arr]) {
      node.setPosition(node.x + movement.x, node.y + movement.y);
    }
    const positions = grid.backpackCells.map(({ node }) => node.position);
    const groundCells = grid.getCellsAt(positions, GROUND_LAYER_INDEX);
    grid.resetState(grid.groundCells, groundCells, this.canMoveBackpack(this.dragOffsetInCells));
  }

  private finishBackpackDrag(): void {
    const { view, dragOffsetInCells, placedGridPieces, backpackDragOffset } = this;
    const { grid } = view;
    backpackDragOffset.setVal(0, 0);
    if (this.canMoveBackpack(dragOffsetInCells))
      for (const { mapPos } of grid.backpackCells) mapPos.addSelf(dragOffsetInCells);
    grid.updateCenterOffset();
    grid.resetCellPositions();
    for (const item of view.propList.arr) item.resetPos();
    for (const gridPiece of [...placedGridPieces]) {
      if (gridPiece.preparationBlockList.some(({ hasBlock }) => hasBlock)) view.setInSpareBox(gridPiece);
    }
    grid.resetState();
    view.notifyItemsChanged();
  }

  /** `backpackDragOffset`, rounded to whole cells. */
  private get dragOffsetInCells(): Point {
    return {
      x: Math.round(this.backpackDragOffset.x / BlockSize),
      y: Math.round(this.backpackDragOffset.y / BlockSize),
    };
  }

  private canMoveBackpack(cellOffset: Point): boolean {
    const { grid } = this.view;
    return grid.backpackCells.every(({ mapPos }) =>
      grid.groundCells.some((cell) => cell.mapPos.equals(mapPos.add(cellOffset))),
    );
  }
}
