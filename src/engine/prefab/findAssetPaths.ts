import type { FieldValue, NodeData, PrefabData } from './PrefabData';

/** Returns the paths of all assets that a prefab refers to, without duplicates. */
export function findAssetPaths(prefab: PrefabData): string[] {
  const paths = new Set<string>();
  const visitValue = (value: FieldValue): void => {
    if (Array.isArray(value)) value.forEach(visitValue);
    else if (value && typeof value === 'object' && '$asset' in value) paths.add(value.$asset);
  };
  const visitNode = (node: NodeData): void => {
    for (const component of node.components ?? []) Object.values(component.fields ?? {}).forEach(visitValue);
    node.children?.forEach(visitNode);
  };
  visitNode(prefab.root);
  return [...paths];
}
