import type { NodePoolItem } from '#game/module/pool/NodePoolItem';

/** What the game itself writes on nodes. Copies of a node don't take it over. */
declare module '#engine/core/node' {
  interface Node {
    /** The pool entry of a pooled node. */
    nodeItem?: NodePoolItem;
  }
}
