import { Component } from './component';
import { groups } from './groups';
import type { Node } from './node';
import { picture } from './picture';
import { component, field } from './registry';
import { screenSize } from './screenSize';
import { type Point, Vec2 } from './vec2';

/** Shows the nodes of its groups; where its node stands is the middle of the screen. */
@component('Camera')
export class Camera extends Component {
  /** The active cameras in the order in which they draw. */
  static readonly all: Camera[] = [];

  /** Higher draws later. */
  @field(Number) readonly depth: number = 0;
  private _zoomRatio = 1;
  private _cullGroups: string[] = [];
  /** By group. */
  private isShown: boolean[] = [];

  /** The camera that draws the node. */
  static findCamera(node: Node): Camera | null {
    const group = node.drawnGroup;
    return Camera.all.findLast((camera) => camera.shows(group)) ?? null;
  }

  /** 2 = twice as large. */
  get zoomRatio(): number {
    return this._zoomRatio;
  }

  @field(Number)
  set zoomRatio(ratio: number) {
    if (ratio === this._zoomRatio) return;
    this._zoomRatio = ratio;
    picture.version++;
  }

  /** Names of the groups it draws. */
  get cullGroups(): string[] {
    return this._cullGroups;
  }

  @field([String])
  set cullGroups(names: string[]) {
    this._cullGroups = names;
    this.isShown = groups.names.map((name) => names.includes(name));
    picture.version++;
  }

  shows(groupIndex: number): boolean {
    return this.isShown[groupIndex];
  }

  /** World point → window point. */
  toScreen(world: Point, out = new Vec2()): Vec2 {
    const { tx, ty } = this.node.worldMatrix;
    const { center } = screenSize;
    const zoom = this._zoomRatio;
    return out.setVal((world.x - tx) * zoom + center.x, (world.y - ty) * zoom + center.y);
  }

  /** Window point → world point. */
  toWorld(screen: Point, out = new Vec2()): Vec2 {
    const { tx, ty } = this.node.worldMatrix;
    const { center } = screenSize;
    const zoom = this._zoomRatio;
    return out.setVal((screen.x - center.x) / zoom + tx, (screen.y - center.y) / zoom + ty);
  }

  override engineSwitched(on: boolean): void {
    const { all } = Camera;
    if (on) {
      const at = all.findIndex((other) => other.depth > this.depth);
      all.splice(at < 0 ? all.length : at, 0, this);
    } else {
      all.splice(all.indexOf(this), 1);
    }
    picture.version++;
  }
}
