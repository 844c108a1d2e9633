import { Asset } from '../assets/Asset';
import { Color } from '../core/color';
import { Component } from '../core/component';
import { EventHandler } from '../core/eventHandler';
import { Node } from '../core/node';
import { classByName, classNameOf, type FieldType, fieldsOf } from '../core/registry';
import { Size } from '../core/size';
import { Vec2 } from '../core/vec2';
import type { ComponentElement, PrefabElement } from './jsx-runtime';
import { below, findBelow, flatten, readTree, type SourceNode } from './NodeTree';
import type { ComponentData, FieldValue, HandlerData, NodeData, PrefabData } from './PrefabData';
import type { HandlerSource, NodeFields } from './sourceFields';

/** Where a field stands, for look-ups and errors. */
interface Place {
  root: SourceNode;
  node: SourceNode;
  component: string;
  field: string;
}

/** Turns a prefab source into data. Every field that can't be filled is named in the error. */
export function compilePrefab(name: string, source: PrefabElement): PrefabData {
  const [top, ...others] = flatten(source);
  if (top?.kind !== 'node' || others.length > 0)
    throw new Error(`Prefab "${name}": needs one <node> as root`);
  const root = readTree(top);
  const problems: string[] = [];
  const data: PrefabData = { name: root.name, root: writeNode(root, root, problems) };
  if (problems.length > 0) throw new Error(problems.map((line) => `Prefab "${name}": ${line}`).join('\n'));
  return data;
}

function writeNode(node: SourceNode, root: SourceNode, problems: string[]): NodeData {
  const data: NodeData = { name: node.name };
  const fields = nodeFields(node.fields);
  if (Object.keys(fields).length > 0) data.fields = fields;
  if (node.components.length > 0) {
    data.components = node.components.map((part) => writeComponent(part, node, root, problems));
  }
  if (node.children.length > 0)
    data.children = node.children.map((child) => writeNode(child, root, problems));
  return data;
}

/** As the plain properties of a node. */
function nodeFields({
  position,
  size,
  anchor,
  scale,
  color,
  ...plain
}: NodeFields): Record<string, FieldValue> {
  const fields: Record<string, FieldValue> = { ...(plain as Record<string, FieldValue>) };
  if (position) [fields.x, fields.y] = position;
  if (size) [fields.width, fields.height] = size;
  if (anchor) [fields.anchorX, fields.anchorY] = anchor;
  if (scale !== undefined)
    [fields.scaleX, fields.scaleY] = typeof scale === 'number' ? [scale, scale] : scale;
  if (color) fields.color = { $color: color };
  return fields;
}

function writeComponent(
  { type, fields: given }: ComponentElement,
  node: SourceNode,
  root: SourceNode,
  problems: string[],
): ComponentData {
  const component = classNameOf(type);
  const fields: Record<string, FieldValue> = {};
  const known = fieldsOf(type);
  const fill = (field: string, write: (place: Place) => FieldValue | undefined) => {
    try {
      const value = write({ root, node, component, field });
      if (value !== undefined) fields[field] = value;
    } catch (error) {
      problems.push(`${component}.${field}: ${(error as Error).message}`);
    }
  };

  if (classByName(component) !== type) problems.push(`class ${component} is not registered with @component`);
  for (const field of Object.keys(given)) {
    if (field === 'enabled') fields.enabled = given.enabled as boolean;
    else if (!known.has(field)) problems.push(`${component}.${field}: is no designer field (@field)`);
  }
  for (const [field, fieldType] of known) {
    const value = given[field];
    if (value === undefined) fill(field, (place) => bindByName(fieldType, place) ?? leaveEmpty(type, field));
    else fill(field, (place) => writeValue(fieldType, value, place));
  }
  return Object.keys(fields).length > 0 ? { class: component, fields } : { class: component };
}

const isSubclass = (type: FieldType, base: FieldType): boolean =>
  type === base ||
  (typeof type === 'function' && typeof base === 'function' && type.prototype instanceof base);

const isReference = (type: FieldType): boolean => type === Node || isSubclass(type, Component);

/** A field that is not given takes the node below that bears its name; entry 2 of a list `nodeArr` is `nodeArr2`. */
function bindByName(type: FieldType, { node, field }: Place): FieldValue | undefined {
  if (!Array.isArray(type)) {
    const found = isReference(type) && findBelow(node, field);
    return found ? reference(type, found) : undefined;
  }
  const [entry] = type;
  if (!isReference(entry)) return undefined;
  const list: FieldValue[] = [];
  for (const child of below(node)) {
    const index = child.name.startsWith(field) ? child.name.slice(field.length) : '';
    if (/^\d+$/.test(index)) list[Number(index)] ??= reference(entry, child);
  }
  return list.length > 0 ? Array.from(list, (value) => value ?? null) : undefined;
}

/** A field that starts as null or as an empty list may stay so; one that is only declared counts on its node. */
function leaveEmpty(component: ComponentElement['type'], field: string): undefined {
  const type = fieldsOf(component).get(field)!;
  const isNeeded = isReference(Array.isArray(type) ? type[0] : type) && !(field in new component());
  if (isNeeded) throw new Error(`there is no node "${field}"`);
}

function reference(type: FieldType, node: SourceNode): FieldValue {
  if (type === Node) return { $node: node.path };
  const part = node.components.find((one) => isSubclass(one.type, type));
  if (!part) throw new Error(`node "${node.name}" has no ${classNameOf(type)}`);
  return { $component: node.path, class: classNameOf(part.type) };
}

function writeValue(type: FieldType, value: unknown, place: Place): FieldValue {
  if (value === null) return null;
  if (!type) throw new Error('has no type: is its class imported in a circle?');
  if (Array.isArray(type)) {
    if (!Array.isArray(value)) throw new Error('takes a list');
    return value.map((entry) => writeValue(type[0], entry, place));
  }
  if (isReference(type)) return reference(type, nodeNamed(value as string, place));
  if (isSubclass(type, Asset)) return { $asset: value as string, type: classNameOf(type) };
  if (type === EventHandler) return { $handler: handler(value as HandlerSource, place) };
  if (type === Color) return { $color: value as string };
  if (type === Vec2) return { $vec2: value as [number, number] };
  if (type === Size) return { $size: value as [number, number] };
  if (type === Object) return { $data: value as object };
  return value as FieldValue;
}

/** Below the component's own node first, so that parts used several times stay apart. */
function nodeNamed(path: string, { node, root }: Place): SourceNode {
  const found = findBelow(node, path) ?? findBelow(root, path) ?? (root.name === path ? root : null);
  if (!found) throw new Error(`there is no node "${path}"`);
  return found;
}

function handler(source: HandlerSource, place: Place): HandlerData {
  const target = source.target === undefined ? place.root : nodeNamed(source.target, place);
  const part = target.components.find(
    ({ type }) =>
      typeof type.prototype[source.handler] === 'function' &&
      (!source.component || classNameOf(type) === source.component),
  );
  if (!part) {
    throw new Error(
      `no ${source.component ?? 'component'} of node "${target.name}" has a method "${source.handler}"`,
    );
  }
  return {
    node: target.path,
    component: classNameOf(part.type),
    handler: source.handler,
    data: source.data ?? '',
  };
}
