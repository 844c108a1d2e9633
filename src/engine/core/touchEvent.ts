import type { Node } from './node';
import type { Vec2 } from './vec2';

export type TouchType = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

/** A touch event of a single finger. All positions are in window space. */
export class TouchEvent {
  readonly location: Vec2;
  /** Position of the finger at the previous event. */
  readonly previousLocation: Vec2;
  readonly start: Vec2;
  readonly delta: Vec2;
  /** The node that was hit. */
  target!: Node;
  /** The node whose listener is being called. */
  current!: Node;
  isPropagationStopped = false;
  /** The node that takes over the touch, if any. */
  takenOverBy: Node | null = null;

  constructor(
    readonly type: TouchType,
    readonly id: number,
    positions: { location: Vec2; previousLocation: Vec2; start: Vec2 },
    /** Only for "touchcancel": true if the touch was cancelled because a scroll view has taken it over. */
    readonly takenByScroll = false,
  ) {
    this.location = positions.location.clone();
    this.previousLocation = positions.previousLocation.clone();
    this.start = positions.start.clone();
    this.delta = this.location.sub(this.previousLocation);
  }

  /** Stops the event from reaching any further nodes. */
  stopPropagation(): void {
    this.isPropagationStopped = true;
  }

  /** From now on, only the current node receives the events of this finger. For all others, the touch is cancelled. */
  takeOver(): void {
    this.takenOverBy = this.current;
    this.isPropagationStopped = true;
  }
}
