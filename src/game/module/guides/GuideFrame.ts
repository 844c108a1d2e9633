import { Component, component, field, Node, type Point } from '#engine';
import type { GuideFocus } from './events';

/** Seconds that the frame takes to reach its target. */
const GUIDE_FRAME_MOVE_SECONDS = 0.5;
const MARGIN_AROUND_GUIDE_TARGET = 10;

const lerp = (from: number, to: number, progress: number): number => from + (to - from) * progress;
const easeOutCubic = (time: number): number => 1 - (1 - time) ** 3;

/** A dark screen with a hole, which closes in on the target of the guide and then follows it. */
@component('GuideFrame')
export class GuideFrame extends Component {
  /** The hole in the dark screen. */
  @field(Node) hole!: Node;
  @field(Node) rim!: Node;
  /** Blocks taps on the target. */
  @field(Node) block!: Node;

  private focus: GuideFocus | null = null;
  /** The latest target that the frame has reached. */
  private lastReachedFocus: GuideFocus | null = null;
  private time = 0;

  /** Called once per frame. If `focus` is null, hides the frame. */
  updateFocus(focus: GuideFocus | null, dt: number): void {
    if (focus !== this.focus) this.time = 0;
    this.focus = focus;
    this.node.setActive(!!focus);
    if (!focus) return;
    this.time = Math.min(this.time + dt, GUIDE_FRAME_MOVE_SECONDS);
    this.moveTowards(focus, easeOutCubic(this.time / GUIDE_FRAME_MOVE_SECONDS));
    if (this.time < GUIDE_FRAME_MOVE_SECONDS || focus === this.lastReachedFocus) return;
    this.lastReachedFocus = focus;
    focus.tweencb?.();
  }

  /** Whether the player can see the target, but this position on the screen is outside the hole. */
  isBesideTarget(position: Point): boolean {
    const hasReachedTarget = this.node.active && this.time === GUIDE_FRAME_MOVE_SECONDS;
    return hasReachedTarget && !this.hole.hitTest(position);
  }

  private moveTowards({ targetNode, offset, blockevent }: GuideFocus, progress: number): void {
    const { width, height } = this.node;
    const box = targetNode!.getWorldBounds();
    const middle = this.node.worldToLocal(box.center);
    const x = (middle.x + (offset?.x ?? 0)) * progress;
    const y = (middle.y + (offset?.y ?? 0)) * progress;
    for (const part of [this.hole, this.rim, this.block]) {
      part.setPosition(x, y);
      part.setContentSize(
        lerp(width, box.width + 2 * MARGIN_AROUND_GUIDE_TARGET, progress),
        lerp(height, box.height + 2 * MARGIN_AROUND_GUIDE_TARGET, progress),
      );
    }
    this.rim.opacity = 255 * progress;
    this.block.setActive(!!blockevent);
  }
}
