import type { Node, Point } from '#engine';
import type { ListenID } from '#game/ListenID';

/** What the beginner guide points at, and how it behaves. */
export interface GuideFocus {
  /** Without a target, `cb` is called at once. */
  targetNode?: Node | null;
  offset?: Point;
  /** Position of the text: 0 for the upper part of the screen, 1 for the middle, 2 for the lower part. */
  descpos?: number;
  /** Called when the step ends. */
  cb?: () => void;
  /** Whether a tap on the text ends the step. */
  enableclick?: boolean;
  /** Whether to keep taps away from the target. */
  blockevent?: boolean;
  /** Called when the frame has reached the target. */
  tweencb?: () => void;
}

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Common_Guide_Forcus]: [focus: GuideFocus];
    /** Moves the hand from one node to another. If both are the same, the hand stays there. */
    [ListenID.Common_Guide_Anim]: [
      from: Node | null | undefined,
      to: Node | null | undefined,
      offset?: Point,
      done?: () => void,
      pulse?: boolean,
    ];
    /**
     * Shows a text without a target. The position is 0 for the upper part of the screen, 1 for the middle, 2 for the
     * lower part.
     */
    [ListenID.Common_Guide_OnlyDesc]: [position: number, done?: () => void];
    [ListenID.M20_GuideHandle]: [open: boolean];
  }
}
