import type { Node, Point } from '#engine';
import type { ListenID } from '#game/ListenID';

/** What the beginner guide points at, and what it does then. */
export interface GuideFocus {
  targetNode: Node;
  offset?: Point;
  descpos?: number | Point;
  cb?: () => void;
  enableclick?: boolean;
  blockevent?: boolean;
  tweencb?: () => void;
}

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Common_Guide_Forcus]: [focus: GuideFocus];
    [ListenID.Common_Guide_Anim]: [from: Node, to: Node, offset?: Point, done?: () => void, flag?: boolean];
    [ListenID.Common_Guide_OnlyDesc]: [position: number, done?: () => void];
  }
}
