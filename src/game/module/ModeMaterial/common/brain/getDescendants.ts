import type { Node } from '#engine';

/** Yields all descendants of the node in post-order. */
export function* getDescendants(node: Node): Generator<Node> {
  for (const child of node.children) {
    yield* getDescendants(child);
    yield child;
  }
}
