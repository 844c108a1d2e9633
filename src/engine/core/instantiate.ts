import type { Prefab } from '../assets/dataAssets';
import { buildNodeTree } from './buildNodeTree';
import { Node } from './node';

/**
 * For each prefab, the node tree from which all instances are copied. The map is weak, so that the tree and its images
 * can be garbage-collected together with the prefab.
 */
const templateByPrefab = new WeakMap<Prefab, Node>();

/** Creates an instance of a prefab, or a deep copy of a node. */
export function instantiate(source: Node | Prefab): Node {
  if (source instanceof Node) return source.copy();
  if (!source?.data) throw new Error(`Cannot instantiate ${source}: it is neither a node nor a prefab`);
  let template = templateByPrefab.get(source);
  if (!template) {
    template = buildNodeTree(source);
    templateByPrefab.set(source, template);
  }
  return template.copy();
}
