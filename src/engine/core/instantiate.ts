import type { Prefab } from '../assets/dataAssets';
import type { PrefabData } from '../prefab/PrefabData';
import { buildTree } from './build';
import { Node } from './node';

/** One tree per prefab, which every instance is a copy of. */
const templates = new WeakMap<PrefabData, Node>();

/** Deep copy of a live node, or a new instance of a prefab. */
export function instantiate(source: Node | Prefab): Node {
  if (source instanceof Node) return source.copy();
  if (!source?.data) throw new Error(`Neither a node nor a prefab: ${source}`);
  let template = templates.get(source.data);
  if (!template) {
    template = buildTree(source);
    templates.set(source.data, template);
  }
  return template.copy();
}
