import { Component, component, field, Node, type Point } from '#engine';
import type { GuideFocus } from './events';

/** Seconds in which the frame comes to its target. */
const COMING = 0.5;
/** Room between frame and target. */
const MARGIN = 10;

const mix = (from: number, to: number, share: number): number => from + (to - from) * share;
const easeOut = (time: number): number => 1 - (1 - time) ** 3;

/** A dark screen with a hole, which closes in on what the guide points at, and follows it. */
@component('GuideFrame')
export class GuideFrame extends Component {
  /** Everything dark stands around it. */
  @field(Node) hole!: Node;
  @field(Node) rim!: Node;
  /** Keeps taps from the target. */
  @field(Node) block!: Node;

  private focus: GuideFocus | null = null;
  /** It had come to this one before. */
  private arrived: GuideFocus | null = null;
  private time = 0;

  /** Once a frame; with nothing to point at it is away. */
  point(focus: GuideFocus | null, dt: number): void {
    if (focus !== this.focus) this.time = 0;
    this.focus = focus;
    this.node.setActive(!!focus);
    if (!focus) return;
    this.time = Math.min(this.time + dt, COMING);
    this.enclose(focus, easeOut(this.time / COMING));
    if (this.time < COMING || focus === this.arrived) return;
    this.arrived = focus;
    focus.tweencb?.();
  }

  /** Whether a place of the screen lies within the hole. */
  covers(place: Point): boolean {
    return this.node.active && this.hole.hitTest(place);
  }

  private enclose({ targetNode, offset, blockevent }: GuideFocus, share: number): void {
    const { width, height } = this.node;
    const box = targetNode!.worldBox();
    const middle = this.node.toLocal(box.center);
    const x = (middle.x + (offset?.x ?? 0)) * share;
    const y = (middle.y + (offset?.y ?? 0)) * share;
    for (const part of [this.hole, this.rim, this.block]) {
      part.setPosition(x, y);
      part.setContentSize(
        mix(width, box.width + 2 * MARGIN, share),
        mix(height, box.height + 2 * MARGIN, share),
      );
    }
    this.rim.opacity = 255 * share;
    this.block.setActive(!!blockevent);
  }
}
