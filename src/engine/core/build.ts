/*
 * Turns prefab data into live nodes in two passes over the same tree. The first creates the nodes,
 * sets their own fields and attaches the components; the second fills in the component fields,
 * whose references are resolved by walking child indexes down from the shared root. The second
 * pass finds nodes and components by position, so it relies on both standing in the order of the
 * data.
 */
import type { Prefab } from '../assets/dataAssets';
import type { FieldValue, NodeData, NodePath } from '../prefab/PrefabData';
import { Color } from './color';
import { Component } from './component';
import { EventHandler } from './eventHandler';
import { log } from './log';
import { Node } from './node';
import { classByName } from './registry';
import { Size } from './size';
import { Vec2 } from './vec2';

/** Builds a prefab's node tree from its data; what does not fit names prefab, node and class. */
export function buildTree(prefab: Prefab): Node {
  const builder = new TreeBuilder(prefab);
  builder.makeNodes(prefab.data.root, builder.root);
  builder.fillComponents(prefab.data.root, builder.root);
  return builder.root;
}

class TreeBuilder {
  readonly root = new Node();
  private readonly title: string;

  constructor(private readonly prefab: Prefab) {
    this.title = `Prefab "${prefab.path || prefab.data.name}"`;
  }

  makeNodes(data: NodeData, node: Node): void {
    node.name = data.name;
    // Runs before this node's components and children exist, so a reference in a node's own fields
    // can only reach this node and those created before it, depth first.
    this.fill(node, data.fields, data.name);
    for (const part of data.components ?? []) {
      const type = classByName(part.class);
      if (!(type?.prototype instanceof Component)) {
        throw new Error(`${this.title}, node "${node}": there is no component class "${part.class}"`);
      }
      node.attach(new type() as Component);
    }
    for (const child of data.children ?? []) this.makeNodes(child, node.addChild(new Node()));
  }

  /** After all nodes stand, since fields may refer to any of them. */
  fillComponents(data: NodeData, node: Node): void {
    data.components?.forEach((part, i) => {
      this.fill(node.components[i], part.fields, `${node}, ${part.class}`);
    });
    // Pictures and texts may have resized the node while they were set.
    const { width, height } = { ...data.fields } as { width?: number; height?: number };
    // A dimension missing from the data keeps its current value: with a width of 100 and no
    // height, only the width is reset.
    node.setContentSize(width ?? node.width, height ?? node.height);
    data.children?.forEach((child, i) => {
      this.fillComponents(child, node.children[i]);
    });
  }

  private fill(owner: Node | Component, fields: Record<string, FieldValue> = {}, where: string): void {
    const record = owner as unknown as Record<string, unknown>;
    for (const key in fields) record[key] = this.read(fields[key], `${where}, field "${key}"`);
  }

  private read(value: FieldValue, where: string): unknown {
    if (value === null || typeof value !== 'object') return value;
    // Items are read one by one, so tagged values also work inside lists, and an error names the
    // position, such as `[2]`.
    if (Array.isArray(value)) return value.map((item, i) => this.read(item, `${where}[${i}]`));
    if ('$node' in value) return this.nodeAt(value.$node, where);
    if ('$component' in value) {
      const node = this.nodeAt(value.$component, where);
      const component = node.getComponent(value.class);
      if (!component) throw new Error(`${this.title}, ${where}: node "${node}" has no ${value.class}`);
      return component;
    }
    if ('$asset' in value) {
      // A missing asset is only logged and the build goes on, whereas a missing node or component
      // throws.
      const asset = this.prefab.used(value.$asset, value.type);
      if (!asset) log.error(`${this.title}, ${where}: ${value.type} "${value.$asset}" is not loaded`);
      return asset;
    }
    if ('$handler' in value) {
      const { node, component, handler, data } = value.$handler;
      return new EventHandler(this.nodeAt(node, where), component, handler, data);
    }
    if ('$color' in value) return Color.hex(value.$color);
    if ('$data' in value) return value.$data;
    if ('$vec2' in value) return new Vec2(...value.$vec2);
    return new Size(...value.$size);
  }

  private nodeAt(indexes: NodePath, where: string): Node {
    let node: Node | undefined = this.root;
    // An empty path gives the root, and [0, 2] the third child of the root's first child. Once a
    // step finds nothing, `node` stays undefined, so the check after the loop covers every step.
    for (const index of indexes) node = node?.children[index];
    if (!node) throw new Error(`${this.title}, ${where}: there is no node at [${indexes}]`);
    return node;
  }
}
