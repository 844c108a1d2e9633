import type { ComponentElement, NodeElement, PrefabElement } from './jsx-runtime';
import type { NodePath } from './PrefabData';

/** A node in a prefab's source code. `path` is used for references to this node. */
export interface SourceNode {
  name: string;
  path: NodePath;
  fields: NodeElement['fields'];
  components: ComponentElement[];
  children: SourceNode[];
}

export function readNodeTree(element: NodeElement, path: NodePath = []): SourceNode {
  const { name = 'node', ...fields } = element.fields;
  const elements = flattenElements(element.children);
  return {
    name,
    path,
    fields,
    components: elements.filter((part) => part.kind === 'component'),
    children: elements
      .filter((part) => part.kind === 'node')
      .map((child, i) => readNodeTree(child, [...path, i])),
  };
}

export function flattenElements(element: PrefabElement): (NodeElement | ComponentElement)[] {
  if (!element) return [];
  return 'kind' in element ? [element] : element.flatMap(flattenElements);
}

/** Returns all descendants of the node, level by level. */
export function* getDescendants(node: SourceNode): Generator<SourceNode> {
  let level = node.children;
  while (level.length > 0) {
    yield* level;
    level = level.flatMap((child) => child.children);
  }
}

/** Returns the nearest descendant with the given name or path. The path "a/b" stands for a node b whose parent is a. */
export function findDescendant(node: SourceNode, path: string): SourceNode | null {
  const [first, ...rest] = path.split('/');
  for (const start of getDescendants(node)) {
    if (start.name !== first) continue;
    let current: SourceNode | undefined = start;
    for (const name of rest) current = current?.children.find((child) => child.name === name);
    if (current) return current;
  }
  return null;
}
