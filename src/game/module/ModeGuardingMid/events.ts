import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** A barrel has burst on this side of the field. */
    [ListenID.M38_DropPail]: [side: 1 | 2];
  }
}
