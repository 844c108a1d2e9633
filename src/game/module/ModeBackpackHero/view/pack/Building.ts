import { type Point, type TouchEvent, Vec2 } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { M20Prop } from '../../game/items/M20Prop';
import { BlockSize } from '../../game/kinds';
import type { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';
import { GROUND, PackGrid } from './PackGrid';

/** How the pack grows: the player lays pieces on the ground beside it, moves it about, and joins them. */
export class Building {
  /** Pieces that lie on the ground. */
  readonly laid: M20Prop[] = [];
  /** How far the whole pack is being moved. */
  private readonly shift = new Vec2();

  constructor(private readonly view: M20_Fight_PackView) {}

  lift(piece: M20Prop): void {
    this.view.packState = 2;
    this.forget(piece);
  }

  forget(piece: M20Prop): void {
    const at = this.laid.indexOf(piece);
    if (at >= 0) this.laid.splice(at, 1);
    piece.preparationBlockList = [];
  }

  hover(piece: M20Prop, points: readonly Point[]): void {
    const cells = this.groundAt(points);
    const { grid } = this.view;
    grid.resetState(grid.ground, cells, this.fits(piece, cells) && this.isConnected(cells));
  }

  drop(piece: M20Prop, points: readonly Point[]): void {
    const { view, laid } = this;
    const cells = this.groundAt(points);
    view.grid.resetState();
    if (!this.fits(piece, cells)) {
      view.setInSpareBox(piece);
      Manager.audio.playAudio(SoundDefine.sfx_pop_2);
      return;
    }
    for (const other of [...laid]) {
      if (other.preparationBlockList.some((cell) => cells.includes(cell))) view.setInSpareBox(other);
    }
    laid.push(piece);
    piece.preparationBlockList = cells;
    const place = piece.getGridPos(cells.map(({ node }) => node.position));
    piece.goTo({ position: place, angle: 0, scale: 1 });
    Manager.audio.playAudio(SoundDefine.ui_equip);
    if (!piece.isUnlock) {
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_GetGrid', MVC.openArgs().setParam(piece));
    }
  }

  private groundAt(points: readonly Point[]): M20_PackBlockItem[] {
    return [...new Set(points.flatMap((point) => this.view.grid.checkMap(point, GROUND)))];
  }

  private fits({ pointList }: M20Prop, cells: readonly M20_PackBlockItem[]): boolean {
    return cells.length === pointList.length && cells.every(({ hasBlock }) => !hasBlock);
  }

  /** Beside the pack, or beside a piece that will be a part of it. */
  private isConnected(cells: readonly M20_PackBlockItem[]): boolean {
    const { grid } = this.view;
    const others = this.laid.flatMap(({ preparationBlockList }) => preparationBlockList);
    return PackGrid.touch(cells, [...grid.cells, ...others]);
  }

  /** The pieces that touch the pack become a part of it, then those that touch these; all others go back to the row. */
  join(): void {
    const { view, laid } = this;
    const { grid } = view;
    const next = () =>
      laid.find(
        ({ isUnlock, preparationBlockList }) => isUnlock && PackGrid.touch(preparationBlockList, grid.cells),
      );
    let hasGrown = false;
    for (let piece = next(); piece; piece = next()) {
      this.setInBlock(piece);
      hasGrown = true;
    }
    for (const piece of [...laid]) view.setInSpareBox(piece);
    grid.centre();
    view.packState = 1;
    if (hasGrown) Manager.audio.playAudio(SoundDefine.ui_mergelv2);
    view.lesson.onJoined();
    view.changed();
  }

  /** The piece is a part of the pack from now on. */
  setInBlock(piece: M20Prop): void {
    for (const { mapPos } of piece.preparationBlockList) this.view.grid.grow(mapPos);
    piece.unuse();
  }

  // ── The whole pack

  listen(on: boolean): void {
    const { node } = this.view.grid.map[2];
    node.changeListener(on, 'touchmove', this.onMoveBolck, this);
    node.changeListener(on, 'touchend', this.onCancelBolck, this);
    node.changeListener(on, 'touchcancel', this.onCancelBolck, this);
  }

  onMoveBolck({ delta }: TouchEvent): void {
    this.CheckBlockPoit(delta);
  }

  onCancelBolck(): void {
    this.CheckBlockPoit(undefined, true);
  }

  /** Moves the whole pack with the finger. When the player lets go it stays there, or goes back. */
  CheckBlockPoit(delta?: Vec2, isRelease = false): void {
    if (delta) this.move(delta);
    if (isRelease) this.settle();
  }

  private move(delta: Vec2): void {
    const { view, shift } = this;
    const step = delta.mul(1 / view.table.scale);
    shift.addSelf(step);
    for (const { node } of [...view.grid.cells, ...view.propList.arr]) {
      node.setPosition(node.x + step.x, node.y + step.y);
    }
    const under = this.groundAt(view.grid.cells.map(({ node }) => node.position));
    view.grid.resetState(view.grid.ground, under, this.mayMove(this.steps));
  }

  private settle(): void {
    const { view, steps, laid, shift } = this;
    const { grid } = view;
    shift.setVal(0, 0);
    if (this.mayMove(steps)) for (const { mapPos } of grid.cells) mapPos.addSelf(steps);
    grid.settle();
    for (const item of view.propList.arr) item.resetPos();
    for (const piece of [...laid]) {
      if (piece.preparationBlockList.some(({ hasBlock }) => hasBlock)) view.setInSpareBox(piece);
    }
    grid.resetState();
    view.changed();
  }

  /** How many cells to the side and up. */
  private get steps(): Point {
    return { x: Math.round(this.shift.x / BlockSize), y: Math.round(this.shift.y / BlockSize) };
  }

  private mayMove(steps: Point): boolean {
    const { ground, cells } = this.view.grid;
    return cells.every(({ mapPos }) => ground.some((cell) => cell.mapPos.equals(mapPos.add(steps))));
  }
}
