import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** A barrel has burst on this side of the field: 1 is left, 2 is right. */
    [ListenID.M38_DropPail]: [side: 1 | 2];
  }
}
