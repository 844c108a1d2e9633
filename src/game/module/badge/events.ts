import type { Node } from '#engine';
import type { ListenID } from '#game/ListenID';
import type { RBadge } from './RBadge';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Badge_Set]: [key: RBadge.Key, on: boolean, id?: number];
    [ListenID.Badge_Add]: [node: Node, key: string | number, id?: number | string];
  }
}
