import { Animation, Color, Component, component, field, Graphics, Node, Vec2 } from '#engine';
import { roadOf } from './road';

const DOT = 4;

/** Walks its node at an even pace along the roads that are drawn in its first clip. */
@component('ComNavagent')
export class ComNavagent extends Component {
  /** Shows the roads. */
  @field(Boolean) is_debug = false;
  private roads: Vec2[][] = [];
  private road: Vec2[] = [];
  /** Index of the point to which it walks. */
  private next = 1;
  private speed = 0;
  private isWalking = false;
  private ended: (() => void) | null = null;
  private readonly velocity = new Vec2();
  /** Seconds of the leg, and those gone. */
  private legTime = 0;
  private elapsed = 0;
  private drawing: Node | null = null;

  override onLoad(): void {
    const clip = this.getComponent(Animation)?.clips[0];
    this.roads = Object.values(clip?.ways ?? {})
      .filter((keys) => keys.length > 0)
      .map(roadOf);
    this.draw();
  }

  override onDestroy(): void {
    this.drawing?.destroy();
  }

  get_road_set(): readonly Vec2[][] {
    return this.roads;
  }

  /** False when there is no such road, or none to walk. */
  initNavagent(index: number, speed: number, ended?: () => void): boolean {
    const road = this.roads[index] ?? [];
    if (road.length < 2) return false;
    this.road = road;
    this.next = 1;
    this.speed = speed;
    this.ended = ended ?? null;
    this.node.position = road[0];
    this.startLeg();
    return true;
  }

  pauseNav(): void {
    this.isWalking = false;
  }

  continueNav(): void {
    this.isWalking = true;
  }

  /** From the next leg on. */
  alterSpeed(speed: number): void {
    this.speed = speed;
  }

  override update(dt: number): void {
    if (!this.isWalking) return;
    const { node, velocity } = this;
    this.elapsed += dt;
    if (this.elapsed < this.legTime) {
      node.setPosition(node.x + velocity.x * dt, node.y + velocity.y * dt);
      return;
    }
    node.position = this.road[this.next];
    this.next++;
    this.startLeg();
  }

  private startLeg(): void {
    const { road, node, velocity } = this;
    while (this.next < road.length && road[this.next].equals(node.position)) this.next++;
    this.isWalking = this.next < road.length;
    if (!this.isWalking) {
      this.drawing?.destroy();
      this.drawing = null;
      this.ended?.();
      return;
    }
    velocity.set(road[this.next]).subSelf(node.position);
    this.legTime = velocity.length() / this.speed;
    this.elapsed = 0;
    velocity.normalizeSelf().mulSelf(this.speed);
  }

  private draw(): void {
    if (!this.is_debug) return;
    this.drawing = new Node('road');
    this.drawing.parent = this.node.parent!.parent;
    const graphics = this.drawing.addComponent(Graphics);
    graphics.fillColor = new Color(0, 255, 0);
    for (const { x, y } of this.roads.flat()) graphics.fillRect(x - DOT / 2, y - DOT / 2, DOT, DOT);
  }
}
