import type { Node, Point } from '#engine';
import type { ListenID } from '#game/ListenID';

/** A target that the beginner guide points at, and how the guide reacts to taps. */
export interface GuideFocus {
  /** If there is no target, `cb` is called immediately. */
  targetNode?: Node | null;
  offset?: Point;
  /** Part of the screen for the text: 0 for the upper part, 1 for the middle, 2 for the lower part. */
  descpos?: number;
  /** Called when the step ends. */
  cb?: () => void;
  /** Whether a tap on the text ends the step. */
  enableclick?: boolean;
  /** Whether taps on the target are blocked. */
  blockevent?: boolean;
  /** Called when the frame has reached the target. */
  tweencb?: () => void;
}

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Common_Guide_Forcus]: [focus: GuideFocus];
    /** Shows a hand that moves from one node to another. If both nodes are the same, the hand stays there. */
    [ListenID.Common_Guide_Anim]: [
      from: Node | null | undefined,
      to: Node | null | undefined,
      offset?: Point,
      done?: () => void,
      pulse?: boolean,
    ];
    /**
     * Shows text without a target. `position` is 0 for the upper part of the screen, 1 for the middle, and 2 for the
     * lower part.
     */
    [ListenID.Common_Guide_OnlyDesc]: [position: number, done?: () => void];
    [ListenID.M20_GuideHandle]: [open: boolean];
  }
}
