import type { Node } from './node';
import type { TapSeries } from './tapSeries';
import type { Vec2 } from './vec2';

export type TouchType = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

/** How far a finger may move during a tap, in design pixels. */
const MAX_TAP_MOVEMENT = 80;

/** What a touch event tells about the finger. */
export interface TouchState {
  readonly id: number;
  readonly location: Vec2;
  readonly previousLocation: Vec2;
  readonly start: Vec2;
  /** The series of taps that this touch continues, or null. */
  readonly tapSeries: TapSeries | null;
  /** Whether the finger was already on the screen before it could touch these nodes, so that it can only drag them. */
  readonly canOnlyDrag: boolean;
}

/** Whether the finger drags something or swipes, instead of tapping. */
export const isDrag = ({ canOnlyDrag, start, location }: TouchState): boolean =>
  canOnlyDrag || start.distance(location) > MAX_TAP_MOVEMENT;

/** A touch event of a single finger. All positions are in design pixels from the lower left corner of the screen. */
export class GameTouchEvent {
  readonly id: number;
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
    private readonly touch: TouchState,
    /** Only for "touchcancel". True if the touch was cancelled because a scroll view has taken it over. */
    readonly takenByScroll = false,
  ) {
    this.id = touch.id;
    this.location = touch.location.clone();
    this.previousLocation = touch.previousLocation.clone();
    this.start = touch.start.clone();
    this.delta = this.location.sub(this.previousLocation);
  }

  /**
   * Whether the touch is a tap that was meant for the current node. This is false for swipes, and if a view has opened
   * or closed under the finger.
   */
  get isTap(): boolean {
    const { tapSeries } = this.touch;
    return !isDrag(this.touch) && (!tapSeries || tapSeries.tappedNodes.has(this.current));
  }

  /** Whether the finger touches a spot that was tapped only a moment ago. */
  get isRepeated(): boolean {
    return this.touch.tapSeries !== null;
  }

  /** Prevents all further nodes from receiving the event, except those beneath a node that lets touches through. */
  stopPropagation(): void {
    this.isPropagationStopped = true;
  }

  /** Lets only the current node receive further events of this finger. For all other nodes, the touch is cancelled. */
  takeOverTouch(): void {
    this.takenOverBy = this.current;
    this.isPropagationStopped = true;
  }
}
