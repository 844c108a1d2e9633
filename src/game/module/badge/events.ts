import type { Node } from '#engine';
import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Badge_Add]: [node: Node, key: string | number, id?: number | string];
  }
}
