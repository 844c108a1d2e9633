import { Component, component, type Node, type Vec2 } from '#engine';
import type { HandMovement } from './BeginnerGuide';

/** Seconds that the hand takes to appear before it moves. */
const HAND_FADE_IN_SECONDS = 0.5;
/** Duration of one movement in seconds, including the time in which the hand appears. */
const HAND_MOVE_SECONDS = 1.5;
/** Number of times that the hand performs its movement. */
const HAND_MOVE_COUNT = 3;
/** Duration of one pulse, in seconds. */
const HAND_PULSE_SECONDS = 1;
/** Distance of the hand to the right of its target, in px, so that the target stays readable. */
const HAND_OFFSET_X = 60;

/** A hand that shows where to tap, or where to drag something. */
@component('GuideHand')
export class GuideHand extends Component {
  private path: HandMovement | null = null;
  private time = 0;

  /** Called once per frame. If `path` is null, hides the hand. */
  followPath(path: HandMovement | null, dt: number): void {
    this.time = path === this.path ? this.time + dt : 0;
    this.path = path;
    const moveIndex = Math.floor(this.time / HAND_MOVE_SECONDS);
    if (!path || moveIndex >= HAND_MOVE_COUNT) {
      this.node.opacity = 0;
      return;
    }
    const time = this.time - moveIndex * HAND_MOVE_SECONDS;
    const progress = Math.max(0, time - HAND_FADE_IN_SECONDS) / (HAND_MOVE_SECONDS - HAND_FADE_IN_SECONDS);
    const from = this.getCenterInParentSpace(path.from);
    const to = this.getCenterInParentSpace(path.to).add(path.offset);
    const { x, y } = to.sub(from).mul(progress).add(from);
    this.node.setPosition(x + HAND_OFFSET_X, y);
    this.node.opacity = 255 * Math.min(1, time / HAND_FADE_IN_SECONDS);
    const isPulsing = path.isPulsing && this.time > HAND_MOVE_SECONDS;
    this.node.scale = isPulsing ? 0.9 + 0.1 * Math.cos((this.time / HAND_PULSE_SECONDS) * 2 * Math.PI) : 1;
  }

  private getCenterInParentSpace(node: Node): Vec2 {
    return this.node.parent!.worldToLocal(node.getWorldBounds().center);
  }
}
