/*
 * Creates a prefab's nodes and components first and assigns the component fields in a second walk,
 * when every reference has a target. Both walks follow the data and match it to the live tree by
 * index, so children and components must keep the data's order in between. Plain field values pass
 * through unchanged, while tagged objects become nodes, components, assets, handlers or value
 * objects. A broken node or component reference aborts the build with an error.
 */
import type { Prefab } from '../assets/dataAssets';
import type { FieldValue, NodeData, NodePath } from '../prefab/PrefabData';
import { Color } from './color';
import { Component } from './component';
import { EventHandler } from './eventHandler';
import { log } from './log';
import { Node } from './node';
import { findClass } from './registry';
import { Size } from './size';
import { Vec2 } from './vec2';

/** Builds a prefab's node tree from its data. Error messages name the prefab, the node and the component class. */
export function buildNodeTree(prefab: Prefab): Node {
  const builder = new NodeTreeBuilder(prefab);
  builder.populateNode(prefab.data.root, builder.root);
  // Needs the components that `populateNode` attached; in the opposite order `node.components[i]`
  // would be undefined.
  builder.assignComponentFields(prefab.data.root, builder.root);
  return builder.root;
}

class NodeTreeBuilder {
  readonly root = new Node();
  private readonly title: string;

  constructor(private readonly prefab: Prefab) {
    this.title = `Prefab "${prefab.path || prefab.data.name}"`;
  }

  populateNode(data: NodeData, node: Node): void {
    node.name = data.name;
    this.assignFields(node, data.fields, data.name);
    for (const component of data.components ?? []) {
      const type = findClass(component.class);
      // An unknown name leaves the left side undefined, which is no instance of `Component`, so it
      // fails here just like a class that isn't a component.
      if (!(type?.prototype instanceof Component)) {
        throw new Error(`${this.title}, node "${node}": there is no component class "${component.class}"`);
      }
      node.attachComponent(new type() as Component);
    }
    // The child joins its parent before it is populated, so paths from the root already lead to it
    // while its own fields are assigned.
    for (const child of data.children ?? []) this.populateNode(child, node.addChild(new Node()));
  }

  /** Must run after all nodes have been created, because fields may refer to any of them. */
  assignComponentFields(data: NodeData, node: Node): void {
    data.components?.forEach((component, i) => {
      this.assignFields(node.components[i], component.fields, `${node}, ${component.class}`);
    });
    // Assigning an image or a text may have resized the node, so restore the size from the prefab.
    const { width, height } = { ...data.fields } as { width?: number; height?: number };
    node.setContentSize(width ?? node.width, height ?? node.height);
    data.children?.forEach((child, i) => {
      this.assignComponentFields(child, node.children[i]);
    });
  }

  private assignFields(
    owner: Node | Component,
    fields: Record<string, FieldValue> = {},
    where: string,
  ): void {
    const record = owner as unknown as Record<string, unknown>;
    // Plain assignment runs the owner's setters, one after another in the key order of the data.
    for (const key in fields) record[key] = this.resolveReferences(fields[key], `${where}, field "${key}"`);
  }

  /**
   * Resolves one value by the tag it contains. For example, `[{ $vec2: [3, 4] }]` becomes an array
   * with one `Vec2` of 3 and 4.
   */
  private resolveReferences(value: FieldValue, where: string): unknown {
    if (value === null || typeof value !== 'object') return value;
    if (Array.isArray(value)) return value.map((item, i) => this.resolveReferences(item, `${where}[${i}]`));
    if ('$node' in value) return this.getNodeAt(value.$node, where);
    if ('$component' in value) {
      const node = this.getNodeAt(value.$component, where);
      const component = node.getComponent(value.class);
      if (!component) throw new Error(`${this.title}, ${where}: node "${node}" has no ${value.class}`);
      return component;
    }
    if ('$asset' in value) {
      const asset = this.prefab.findDependency(value.$asset, value.type);
      if (!asset) log.error(`${this.title}, ${where}: ${value.type} "${value.$asset}" is not loaded`);
      return asset;
    }
    if ('$handler' in value) {
      const { node, component, handler, data } = value.$handler;
      return new EventHandler(this.getNodeAt(node, where), component, handler, data);
    }
    if ('$color' in value) return Color.fromHex(value.$color);
    // Returned as it is, without looking for tags inside. The field then shares this object with
    // the prefab data instead of owning a copy.
    if ('$data' in value) return value.$data;
    if ('$vec2' in value) return new Vec2(...value.$vec2);
    // The last remaining tag has no check of its own, so a new kind of value needs its branch
    // above this line.
    return new Size(...value.$size);
  }

  private getNodeAt(childIndices: NodePath, where: string): Node {
    let node: Node | undefined = this.root;
    for (const index of childIndices) node = node?.children[index];
    if (!node) throw new Error(`${this.title}, ${where}: there is no node at [${childIndices}]`);
    return node;
  }
}
