import type { Node } from '#engine';
import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';
import type { RBadge } from './RBadge';

declare module '#game/ListenID' {
  interface ListenArgs {
    /**
     * Switches a notification badge on or off. `id` distinguishes badges with the same key, such as those of several
     * heroes.
     */
    [ListenID.Badge_Set]: [key: RBadge.Key, on: unknown, id?: number];
    /** Adds a notification badge to a node. Without a key, removes the existing badge. */
    [ListenID.Badge_Add]: [node: Node, key?: RBadge.Key, id?: number];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    [CallID.Badge_Get]: (key: RBadge.Key, id?: number) => RBadge.Data | undefined;
  }
}
