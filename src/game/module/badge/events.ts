import type { Node } from '#engine';
import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';
import type { RBadge } from './RBadge';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** `id` names one of several things of that key. */
    [ListenID.Badge_Set]: [key: RBadge.Key, on: unknown, id?: number];
    /** Without a key, a point that hangs there goes. */
    [ListenID.Badge_Add]: [node: Node, key?: RBadge.Key, id?: number];
  }
}

declare module '#game/CallID' {
  interface CallAnswerers {
    [CallID.Badge_Get]: (key: RBadge.Key, id?: number) => RBadge.Data | undefined;
  }
}
