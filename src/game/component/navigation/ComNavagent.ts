import { Animation, Color, Component, component, field, Graphics, Node, Vec2 } from '#engine';
import { samplePath } from './motionPath';

const DEBUG_DOT_SIZE = 4;

/**
 * Moves its node at a constant speed along the motion paths of its first animation clip. No prefab uses this component.
 */
@component('ComNavagent')
export class ComNavagent extends Component {
  /** Whether to draw the paths for debugging. */
  @field(Boolean) is_debug = false;
  private availablePaths: Vec2[][] = [];
  private currentPath: Vec2[] = [];
  /** Index of the point to which the node is moving. */
  private nextPointIndex = 1;
  private speed = 0;
  private isMoving = false;
  private onPathEnd: (() => void) | null = null;
  private readonly velocity = new Vec2();
  /** Duration of the current path segment in seconds. */
  private segmentDuration = 0;
  /** Seconds since the start of the current path segment. */
  private elapsed = 0;
  private debugDrawing: Node | null = null;

  override onLoad(): void {
    const clip = this.getComponent(Animation)?.clips[0];
    this.availablePaths = Object.values(clip?.motionPaths ?? {})
      .filter((keys) => keys.length > 0)
      .map(samplePath);
    this.draw();
  }

  override onDestroy(): void {
    this.debugDrawing?.destroy();
  }

  get_road_set(): readonly Vec2[][] {
    return this.availablePaths;
  }

  /**
   * Places the node at the start of a path and starts moving. Returns false if the path doesn't exist or has fewer than
   * two points.
   */
  initNavagent(index: number, speed: number, onPathEnd?: () => void): boolean {
    const path = this.availablePaths[index] ?? [];
    if (path.length < 2) return false;
    this.currentPath = path;
    this.nextPointIndex = 1;
    this.speed = speed;
    this.onPathEnd = onPathEnd ?? null;
    this.node.position = path[0];
    this.startPathSegment();
    return true;
  }

  pauseNav(): void {
    this.isMoving = false;
  }

  continueNav(): void {
    this.isMoving = true;
  }

  /** Changes the speed. The change takes effect at the next point of the path. */
  alterSpeed(speed: number): void {
    this.speed = speed;
  }

  override update(dt: number): void {
    if (!this.isMoving) return;
    const { node, velocity } = this;
    this.elapsed += dt;
    if (this.elapsed < this.segmentDuration) {
      node.setPosition(node.x + velocity.x * dt, node.y + velocity.y * dt);
      return;
    }
    node.position = this.currentPath[this.nextPointIndex];
    this.nextPointIndex++;
    this.startPathSegment();
  }

  private startPathSegment(): void {
    const { currentPath, node, velocity } = this;
    while (this.nextPointIndex < currentPath.length && currentPath[this.nextPointIndex].equals(node.position))
      this.nextPointIndex++;
    this.isMoving = this.nextPointIndex < currentPath.length;
    if (!this.isMoving) {
      this.debugDrawing?.destroy();
      this.debugDrawing = null;
      this.onPathEnd?.();
      return;
    }
    velocity.set(currentPath[this.nextPointIndex]).subSelf(node.position);
    this.segmentDuration = velocity.length() / this.speed;
    this.elapsed = 0;
    velocity.normalizeSelf().mulSelf(this.speed);
  }

  private draw(): void {
    if (!this.is_debug) return;
    this.debugDrawing = new Node('road');
    this.debugDrawing.parent = this.node.parent!.parent;
    const graphics = this.debugDrawing.addComponent(Graphics);
    graphics.fillColor = new Color(0, 255, 0);
    for (const { x, y } of this.availablePaths.flat())
      graphics.fillRect(x - DEBUG_DOT_SIZE / 2, y - DEBUG_DOT_SIZE / 2, DEBUG_DOT_SIZE, DEBUG_DOT_SIZE);
  }
}
