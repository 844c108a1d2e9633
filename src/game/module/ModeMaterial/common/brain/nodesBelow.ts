import type { Node } from '#engine';

/** All nodes below, each after its own children. */
export function* nodesBelow(node: Node): Generator<Node> {
  for (const child of node.children) {
    yield* nodesBelow(child);
    yield child;
  }
}
