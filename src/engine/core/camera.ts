import { Component } from './component';
import { nodeGroups } from './groups';
import type { Node } from './node';
import { component, field } from './registry';
import { screenChangeCounter } from './screenChangeCounter';
import { screenMetrics } from './screenMetrics';
import { type Point, Vec2 } from './vec2';

/**
 * Draws the nodes that belong to the camera's groups. The position of the camera's own node is in the centre of the
 * screen.
 */
@component('Camera')
export class Camera extends Component {
  /** All active cameras, in drawing order. */
  static readonly activeCameras: Camera[] = [];

  /** Cameras with a higher depth are drawn on top of cameras with a lower depth. */
  @field(Number) readonly depth: number = 0;
  private _zoomRatio = 1;
  private _visibleGroups: string[] = [];
  /** For each group index, whether the camera draws the nodes of that group. */
  private groupVisibility: boolean[] = [];

  /** Returns the camera that draws the node, or the topmost one if there are several. */
  static findCameraShowing(node: Node): Camera | null {
    const group = node.cameraGroupIndex;
    return Camera.activeCameras.findLast((camera) => camera.showsGroup(group)) ?? null;
  }

  /** Returns where the centre of the node is on the screen, in design pixels from the lower left corner. */
  static getCenterOnScreen(node: Node): Vec2 {
    const { center } = node.getWorldBounds();
    return Camera.findCameraShowing(node)?.toScreen(center) ?? center;
  }

  /** Zoom factor. At 2, everything appears twice as large. */
  get zoomRatio(): number {
    return this._zoomRatio;
  }

  @field(Number)
  set zoomRatio(ratio: number) {
    if (ratio === this._zoomRatio) return;
    this._zoomRatio = ratio;
    screenChangeCounter.count++;
  }

  /** Names of the groups that the camera draws. */
  get visibleGroups(): string[] {
    return this._visibleGroups;
  }

  @field([String])
  set visibleGroups(names: string[]) {
    this._visibleGroups = names;
    this.groupVisibility = nodeGroups.names.map((name) => names.includes(name));
    screenChangeCounter.count++;
  }

  showsGroup(groupIndex: number): boolean {
    return this.groupVisibility[groupIndex];
  }

  /** Converts a point in world space to its position on the screen, in design pixels from the lower left corner. */
  toScreen(world: Point): Vec2 {
    const { tx, ty } = this.node.worldMatrix;
    const { center } = screenMetrics;
    const zoom = this._zoomRatio;
    return new Vec2((world.x - tx) * zoom + center.x, (world.y - ty) * zoom + center.y);
  }

  /** Converts a position on the screen, in design pixels from the lower left corner, to a point in world space. */
  toWorld(screen: Point, out = new Vec2()): Vec2 {
    const { tx, ty } = this.node.worldMatrix;
    const { center } = screenMetrics;
    const zoom = this._zoomRatio;
    return out.setVal((screen.x - center.x) / zoom + tx, (screen.y - center.y) / zoom + ty);
  }

  override handleEnabledChange(isEnabled: boolean): void {
    const { activeCameras } = Camera;
    if (isEnabled) {
      const index = activeCameras.findIndex((other) => other.depth > this.depth);
      activeCameras.splice(index < 0 ? activeCameras.length : index, 0, this);
    } else {
      activeCameras.splice(activeCameras.indexOf(this), 1);
    }
    screenChangeCounter.count++;
  }
}
