import type { ComponentElement, NodeElement, PrefabElement } from './jsx-runtime';
import type { NodePath } from './PrefabData';

/** A node of a prefab source while its references are looked up. */
export interface SourceNode {
  name: string;
  path: NodePath;
  fields: NodeElement['fields'];
  components: ComponentElement[];
  children: SourceNode[];
}

export function readTree(element: NodeElement, path: NodePath = []): SourceNode {
  const { name = 'node', ...fields } = element.fields;
  const parts = flatten(element.children);
  return {
    name,
    path,
    fields,
    components: parts.filter((part) => part.kind === 'component'),
    children: parts.filter((part) => part.kind === 'node').map((child, i) => readTree(child, [...path, i])),
  };
}

export function flatten(element: PrefabElement): (NodeElement | ComponentElement)[] {
  if (!element) return [];
  return 'kind' in element ? [element] : element.flatMap(flatten);
}

/** All nodes below, the nearest first. */
export function* below(node: SourceNode): Generator<SourceNode> {
  let level = node.children;
  while (level.length > 0) {
    yield* level;
    level = level.flatMap((child) => child.children);
  }
}

/** The nearest node below with this name, or at the end of this path ("a/b": b, a child of a). */
export function findBelow(node: SourceNode, path: string): SourceNode | null {
  const [first, ...rest] = path.split('/');
  for (const start of below(node)) {
    if (start.name !== first) continue;
    let at: SourceNode | undefined = start;
    for (const name of rest) at = at?.children.find((child) => child.name === name);
    if (at) return at;
  }
  return null;
}
