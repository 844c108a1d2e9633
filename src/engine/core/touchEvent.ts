import type { Node } from './node';
import type { Vec2 } from './vec2';

export type TouchType = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

/** One report about one finger; places are in window space. */
export class TouchEvent {
  readonly location: Vec2;
  /** Where the finger was at the event before. */
  readonly previous: Vec2;
  readonly start: Vec2;
  readonly delta: Vec2;
  /** The node that was hit. */
  target!: Node;
  /** The node whose listener runs. */
  current!: Node;
  isStopped = false;
  /** Who wants the finger for itself. */
  taker: Node | null = null;

  constructor(
    readonly type: TouchType,
    readonly id: number,
    places: { location: Vec2; previous: Vec2; start: Vec2 },
    /** On "touchcancel": a scroll view took the finger over. */
    readonly takenByScroll = false,
  ) {
    this.location = places.location.clone();
    this.previous = places.previous.clone();
    this.start = places.start.clone();
    this.delta = this.location.sub(this.previous);
  }

  /** Nobody further up hears it. */
  stopPropagation(): void {
    this.isStopped = true;
  }

  /** From now on only the current node hears this finger; for everybody else the touch is cancelled. */
  takeOver(): void {
    this.taker = this.current;
    this.isStopped = true;
  }
}
