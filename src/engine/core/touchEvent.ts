import type { Node } from './node';
import type { Vec2 } from './vec2';

export type TouchType = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

/** A touch event of a single finger. All positions are in design pixels from the lower left corner of the screen. */
export class GameTouchEvent {
  readonly location: Vec2;
  /** Finger position at the previous event. */
  readonly previousLocation: Vec2;
  readonly start: Vec2;
  readonly delta: Vec2;
  /** The node that was touched. */
  target!: Node;
  /** The node whose listener is being called. */
  current!: Node;
  isPropagationStopped = false;
  /** The node that has called `takeOverTouch`, or null. */
  takenOverBy: Node | null = null;

  constructor(
    readonly type: TouchType,
    readonly id: number,
    positions: { location: Vec2; previousLocation: Vec2; start: Vec2 },
    /** Only for "touchcancel". True if the touch was cancelled because a scroll view has taken it over. */
    readonly takenByScroll = false,
  ) {
    this.location = positions.location.clone();
    this.previousLocation = positions.previousLocation.clone();
    this.start = positions.start.clone();
    this.delta = this.location.sub(this.previousLocation);
  }

  /** Prevents all further nodes from receiving the event. */
  stopPropagation(): void {
    this.isPropagationStopped = true;
  }

  /** Lets only the current node receive further events of this finger. For all other nodes, the touch is cancelled. */
  takeOverTouch(): void {
    this.takenOverBy = this.current;
    this.isPropagationStopped = true;
  }
}
