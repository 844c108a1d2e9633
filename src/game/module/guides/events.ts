import type { Node, Point } from '#engine';
import type { ListenID } from '#game/ListenID';

/** What the beginner guide points at, and what it does then. */
export interface GuideFocus {
  /** Without one there is nothing to wait for: `cb` runs at once. */
  targetNode?: Node | null;
  offset?: Point;
  /** Where the text stands: 0 above, 1 in the middle, 2 below. */
  descpos?: number;
  /** Runs when the step ends. */
  cb?: () => void;
  /** The step ends with a tap on its text. */
  enableclick?: boolean;
  /** Keeps taps away from what is pointed at. */
  blockevent?: boolean;
  /** Runs when the frame has come to the target. */
  tweencb?: () => void;
}

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Common_Guide_Forcus]: [focus: GuideFocus];
    /** The hand goes from a node to another, or rests on it. */
    [ListenID.Common_Guide_Anim]: [
      from: Node | null | undefined,
      to: Node | null | undefined,
      offset?: Point,
      done?: () => void,
      pulse?: boolean,
    ];
    /** A text alone: 0 above, 1 in the middle, 2 below. */
    [ListenID.Common_Guide_OnlyDesc]: [position: number, done?: () => void];
    [ListenID.M20_GuideHandle]: [open: boolean];
  }
}
