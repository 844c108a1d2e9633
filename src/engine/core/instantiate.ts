import type { Prefab } from '../assets/dataAssets';
import { buildTree } from './build';
import { Node } from './node';

/** One tree per prefab, which every instance is a copy of. It goes with the prefab, and lets go of its pictures. */
const templates = new WeakMap<Prefab, Node>();

/** Deep copy of a live node, or a new instance of a prefab. */
export function instantiate(source: Node | Prefab): Node {
  if (source instanceof Node) return source.copy();
  if (!source?.data) throw new Error(`Neither a node nor a prefab: ${source}`);
  let template = templates.get(source);
  if (!template) {
    template = buildTree(source);
    templates.set(source, template);
  }
  return template.copy();
}
