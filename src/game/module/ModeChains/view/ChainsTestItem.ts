import { Color, type GameTouchEvent, Graphics, Node, type Point } from '#engine';
import { SPLINE_SAMPLE_STEP } from '#game/module/fight/entity/dragon/routes';
import { Game } from '#game/module/fight/Game';
import { Intersection } from '#game/util/collider-system/Intersection';

const PATH_COLORS = ['#ff0000', '#00ff00', '#0000ff', '#000000', '#ffff00', '#ffffff'].map(Color.fromHex);
const PATH_LINE_WIDTH = 10;
/** Number of draggable handles in a new path. */
const INITIAL_HANDLE_COUNT = 10;
const FIRST_PATH_HANDLE_Y = 400;
const INITIAL_PATH_HANDLE_SPACING = 50;
/** Distance between the last handle of a path and a handle that is added later. */
const ADDED_PATH_HANDLE_SPACING = 150;

/** The view that displays the paths and stores which path is being edited. */
export interface PathEditor {
  readonly node: Node;
  /** Template for the handles. */
  readonly handle: Node;
  select(path: ChainsTestItem): void;
}

/** A path that is being edited. It is a curve through handles that can be dragged. */
export class ChainsTestItem {
  readonly myColor: Color;
  /** Contains the handles, in the order the path connects them. */
  readonly box: Node;
  readonly graphics: Graphics;
  /** Points of the curve, rounded to whole numbers. */
  pointList: Point[] = [];

  constructor(
    readonly view: PathEditor,
    index: number,
    points: Point[] = createDefaultPath(),
  ) {
    this.myColor = PATH_COLORS[index] ?? PATH_COLORS.at(-1)!;
    this.box = view.node.addChild(new Node(`Box${index}`));
    this.graphics = this.box.addComponent(Graphics);
    this.graphics.strokeColor = this.myColor;
    for (const point of points) this.addPoint(point);
    view.select(this);
  }

  set isSelected(on: boolean) {
    this.graphics.lineWidth = on ? 2 * PATH_LINE_WIDTH : PATH_LINE_WIDTH;
    this.arrangePoint();
  }

  /** Adds a handle, by default at the end of the path. */
  addPoint({ x, y } = this.getNextPathHandlePosition()): void {
    const handle = this.box.addChild(this.view.handle.copy());
    handle.setAttribute({ name: `${this.box.childCount - 1}`, active: true, color: this.myColor });
    handle.setPosition(x, y);
    handle.on('touchstart', () => this.view.select(this));
    handle.on('touchmove', ({ delta }: GameTouchEvent) => {
      const zoom = Game.mgr!.gameCamera.cutZoomRatio;
      handle.setPosition(handle.x + delta.x / zoom, handle.y + delta.y / zoom);
      this.arrangePoint();
    });
  }

  /** Removes the last handle, unless it is the only one. */
  removeLastHandle(): void {
    if (this.box.childCount > 1) this.box.children.at(-1)!.destroy();
  }

  arrangePoint(): void {
    const { graphics, pathHandlePositions } = this;
    graphics.clear();
    this.pointList = [];
    if (pathHandlePositions.length === 0) return;
    graphics.moveTo(pathHandlePositions[0].x, pathHandlePositions[0].y);
    for (let t = 0; t < 1; t += SPLINE_SAMPLE_STEP) {
      const { x, y } = Intersection.catmullRomSpline(pathHandlePositions, t);
      graphics.lineTo(x, y);
      this.pointList.push({ x: Math.round(x), y: Math.round(y) });
    }
    graphics.stroke();
  }

  unuse(): void {
    this.box.destroy();
  }

  get pathHandlePositions(): Point[] {
    return this.box.children.filter(({ isValid }) => isValid).map(({ x, y }) => ({ x, y }));
  }

  private getNextPathHandlePosition(): Point {
    const { x, y } = this.pathHandlePositions.at(-1)!;
    return { x, y: y - ADDED_PATH_HANDLE_SPACING };
  }
}

const createDefaultPath = (): Point[] =>
  Array.from({ length: INITIAL_HANDLE_COUNT }, (_, i) => ({
    x: 0,
    y: FIRST_PATH_HANDLE_Y - INITIAL_PATH_HANDLE_SPACING * i,
  }));
