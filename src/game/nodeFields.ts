import type { NodePoolItem } from '#game/module/pool/NodePoolItem';

/** Properties that the game adds to nodes. They aren't copied when a node is cloned. */
declare module '#engine/core/node' {
  interface Node {
    /** The pool entry of a pooled node. */
    nodeItem?: NodePoolItem;
  }
}
