import { Color, Graphics, Node, type Point, type TouchEvent } from '#engine';
import { Game } from '#game/module/fight/Game';
import { Intersection } from '#game/util/collider-system/Intersection';

const COLORS = ['#ff0000', '#00ff00', '#0000ff', '#000000', '#ffff00', '#ffffff'].map(Color.hex);
const LINE_WIDTH = 10;
const SAMPLE = 0.001;
/** Of a new path, and how far a new handle stands below the last one. */
const NEW_HANDLES = 10;
const FIRST_Y = 400;
const NEW_GAP = 50;
const HANDLE_GAP = 150;

/** Who shows the paths, and knows which of them is at work. */
export interface PathEditor {
  readonly node: Node;
  /** Looks like every handle. */
  readonly handle: Node;
  select(path: ChainsTestItem): void;
}

/** One path that is edited: a curve through handles that can be dragged. */
export class ChainsTestItem {
  readonly myColor: Color;
  /** Holds the handles in their order. */
  readonly box: Node;
  readonly graphics: Graphics;
  /** The curve in whole numbers. */
  pointList: Point[] = [];

  constructor(
    readonly view: PathEditor,
    index: number,
    points: Point[] = newPath(),
  ) {
    this.myColor = COLORS[index] ?? COLORS.at(-1)!;
    this.box = view.node.addChild(new Node(`Box${index}`));
    this.graphics = this.box.addComponent(Graphics);
    this.graphics.strokeColor = this.myColor;
    for (const point of points) this.addPoint(point);
    view.select(this);
  }

  set isSelected(on: boolean) {
    this.graphics.lineWidth = on ? 2 * LINE_WIDTH : LINE_WIDTH;
    this.arrangePoint();
  }

  /** At the end of the path unless a place is given. */
  addPoint({ x, y } = this.nextPlace()): void {
    const handle = this.box.addChild(this.view.handle.copy());
    handle.setAttribute({ name: `${this.box.childrenCount - 1}`, active: true, color: this.myColor });
    handle.setPosition(x, y);
    handle.on('touchstart', () => this.view.select(this));
    handle.on('touchmove', ({ delta }: TouchEvent) => {
      const zoom = Game.mgr!.gameCamera.cutZoomRatio;
      handle.setPosition(handle.x + delta.x / zoom, handle.y + delta.y / zoom);
      this.arrangePoint();
    });
  }

  /** The last handle stays. */
  removePoint(): void {
    if (this.box.childrenCount > 1) this.box.children.at(-1)!.destroy();
  }

  arrangePoint(): void {
    const { graphics, handles } = this;
    graphics.clear();
    this.pointList = [];
    if (handles.length === 0) return;
    graphics.moveTo(handles[0].x, handles[0].y);
    for (let t = 0; t < 1; t += SAMPLE) {
      const { x, y } = Intersection.catmullRomSpline(handles, t);
      graphics.lineTo(x, y);
      this.pointList.push({ x: Math.round(x), y: Math.round(y) });
    }
    graphics.stroke();
  }

  unuse(): void {
    this.box.destroy();
  }

  get handles(): Point[] {
    return this.box.children.filter(({ isValid }) => isValid).map(({ x, y }) => ({ x, y }));
  }

  private nextPlace(): Point {
    const { x, y } = this.handles.at(-1)!;
    return { x, y: y - HANDLE_GAP };
  }
}

const newPath = (): Point[] =>
  Array.from({ length: NEW_HANDLES }, (_, i) => ({ x: 0, y: FIRST_Y - NEW_GAP * i }));
