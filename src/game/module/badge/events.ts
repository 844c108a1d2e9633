import type { Node } from '#engine';
import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';
import type { RBadge } from './RBadge';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** `id` distinguishes several things with the same key. */
    [ListenID.Badge_Set]: [key: RBadge.Key, on: unknown, id?: number];
    /** Shows a notification badge on the node. Without a key, an existing badge is removed. */
    [ListenID.Badge_Add]: [node: Node, key?: RBadge.Key, id?: number];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    [CallID.Badge_Get]: (key: RBadge.Key, id?: number) => RBadge.Data | undefined;
  }
}
