/*
 * Turns a tree of JSX elements into plain data in which references between nodes are stored as
 * child indexes from the root. The element tree is first read into source nodes that know their
 * paths. Then it is walked from the root down, and each node's components and their fields are
 * converted by declared type. The functions that convert a single field throw on bad input, and
 * `compileComponent` catches this per field and adds a message to the `errors` list that is passed
 * down the tree. `compilePrefab` throws once at the end if that list isn't empty.
 */
import { Asset } from '../assets/Asset';
import { Color } from '../core/color';
import { Component } from '../core/component';
import { EventHandler } from '../core/eventHandler';
import { Node } from '../core/node';
import { type FieldType, findClass, getClassName, getPrefabFields } from '../core/registry';
import { Size } from '../core/size';
import { Vec2 } from '../core/vec2';
import type { ComponentElement, PrefabElement } from './jsx-runtime';
import type { ComponentData, FieldValue, HandlerData, NodeData, PrefabData } from './PrefabData';
import { findDescendant, flattenElements, getDescendants, readNodeTree, type SourceNode } from './SourceNode';
import type { HandlerSource, NodeFields } from './sourceFields';

/** The node whose component has a field, and the root of the prefab. The field's value may refer to other nodes. */
interface FieldContext {
  node: SourceNode;
  root: SourceNode;
}

/**
 * Converts the source code of a prefab to plain data. If there are invalid fields, the error message lists all of them.
 */
export function compilePrefab(name: string, source: PrefabElement): PrefabData {
  const [top, ...others] = flattenElements(source);
  // Flattening drops empty elements and unwraps lists, so a fragment around a single node is
  // accepted. An empty source leaves `top` undefined.
  if (top?.kind !== 'node' || others.length > 0)
    throw new Error(`Prefab "${name}": needs exactly one <node> as its root`);
  // All paths must exist before the first field is compiled, because a field can refer to a node
  // that comes later in the tree.
  const root = readNodeTree(top);
  const errors: string[] = [];
  // The parameter `name` only appears in error messages. The data gets the name of the root node.
  const data: PrefabData = { name: root.name, root: compileNode(root, root, errors) };
  if (errors.length > 0) throw new Error(errors.map((line) => `Prefab "${name}": ${line}`).join('\n'));
  return data;
}

function compileNode(node: SourceNode, root: SourceNode, errors: string[]): NodeData {
  const data: NodeData = { name: node.name };
  const fields = compileNodeFields(node.fields);
  if (Object.keys(fields).length > 0) data.fields = fields;
  if (node.components.length > 0) {
    data.components = node.components.map((element) => compileComponent(element, node, root, errors));
  }
  // The order and number of children must stay as they are, because paths count them: [0, 2] is
  // the third child of the root's first child.
  if (node.children.length > 0)
    data.children = node.children.map((child) => compileNode(child, root, errors));
  return data;
}

/** Converts the attributes of a `<node>` tag to node properties. */
function compileNodeFields({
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
  // A scale of 0 is valid, so a plain truth test would lose it. The number 2 becomes scaleX 2 and
  // scaleY 2.
  if (scale !== undefined)
    [fields.scaleX, fields.scaleY] = typeof scale === 'number' ? [scale, scale] : scale;
  if (color) fields.color = { $color: color };
  return fields;
}

function compileComponent(
  { type, fields: attributes }: ComponentElement,
  node: SourceNode,
  root: SourceNode,
  errors: string[],
): ComponentData {
  const component = getClassName(type);
  const fields: Record<string, FieldValue> = {};
  const knownFields = getPrefabFields(type);

  // The data only holds the class name, so that name has to lead back to this very class.
  if (findClass(component) !== type) errors.push(`class ${component} is not registered with @component`);
  for (const field of Object.keys(attributes)) {
    if (field === 'enabled') fields.enabled = attributes.enabled as boolean;
    else if (!knownFields.has(field)) errors.push(`${component}.${field}: is not a prefab field (@field)`);
  }
  // Goes through the declared fields instead of the attributes, so that fields without an
  // attribute can be filled by name. An attribute that is null counts as a value and prevents this
  // search.
  for (const [field, fieldType] of knownFields) {
    const source = attributes[field];
    try {
      const value =
        source === undefined
          ? findReferenceByFieldName(fieldType, field, node)
          : compileFieldValue(fieldType, source, { node, root });
      if (value !== undefined) fields[field] = value;
      else if (isFieldRequired(type, field, fieldType)) throw new Error(`there is no node "${field}"`);
    } catch (error) {
      // Catching errors here lets the remaining fields be checked too.
      errors.push(`${component}.${field}: ${(error as Error).message}`);
    }
  }
  return Object.keys(fields).length > 0 ? { class: component, fields } : { class: component };
}

/**
 * The `typeof` checks are needed because a field type can also be a list or undefined, on which
 * `instanceof` would fail.
 */
const isSameOrSubclass = (type: FieldType, base: FieldType): boolean =>
  type === base ||
  (typeof type === 'function' && typeof base === 'function' && type.prototype instanceof base);

const isNodeOrComponentType = (type: FieldType): boolean =>
  type === Node || isSameOrSubclass(type, Component);

/**
 * Finds the node for a field without a value, which is the nearest descendant with the same name as the field. For a
 * list such as `nodeArr`, the node `nodeArr2` becomes the item at index 2.
 */
function findReferenceByFieldName(
  type: FieldType,
  fieldName: string,
  node: SourceNode,
): FieldValue | undefined {
  if (!Array.isArray(type)) {
    // The nearest node with the name decides. If it lacks the required component,
    // `createReference` throws and no other node is tried.
    const found = isNodeOrComponentType(type) && findDescendant(node, fieldName);
    return found ? createReference(type, found) : undefined;
  }
  const [entry] = type;
  if (!isNodeOrComponentType(entry)) return undefined;
  const list: FieldValue[] = [];
  for (const child of getDescendants(node)) {
    const index = child.name.startsWith(fieldName) ? child.name.slice(fieldName.length) : '';
    // A node needs digits after the field name, so `nodeArr` itself is skipped. If two nodes have
    // the same index, the one nearer to the component's node wins, as it comes first.
    if (/^\d+$/.test(index)) list[Number(index)] ??= createReference(entry, child);
  }
  // `Array.from` also visits the gaps, which `map` would skip. With only `nodeArr0` and
  // `nodeArr2`, the list becomes reference, null, reference.
  return list.length > 0 ? Array.from(list, (value) => value ?? null) : undefined;
}

/** Whether a prefab has to set a field. Fields with an initial value, such as null or an empty list, are optional. */
function isFieldRequired(component: ComponentElement['type'], field: string, type: FieldType): boolean {
  // Creates an instance to see which fields exist on it, so constructors also run during
  // compilation. This relies on fields without an initial value being absent from the instance.
  return isNodeOrComponentType(Array.isArray(type) ? type[0] : type) && !(field in new component());
}

function createReference(type: FieldType, node: SourceNode): FieldValue {
  if (type === Node) return { $node: node.path };
  const element = node.components.find((one) => isSameOrSubclass(one.type, type));
  if (!element) throw new Error(`node "${node.name}" has no ${getClassName(type)}`);
  // Stores the class of the component that was found, which can be a subclass of the field's type.
  return { $component: node.path, class: getClassName(element.type) };
}

function compileFieldValue(type: FieldType, value: unknown, context: FieldContext): FieldValue {
  if (value === null) return null;
  // Without this check, the value would reach the last line and be copied as plain data.
  if (!type) throw new Error('has no type. Is there a circular import?');
  if (Array.isArray(type)) {
    if (!Array.isArray(value)) throw new Error('must be a list');
    return value.map((entry) => compileFieldValue(type[0], entry, context));
  }
  if (isNodeOrComponentType(type)) return createReference(type, findNode(value as string, context));
  if (isSameOrSubclass(type, Asset)) return { $asset: value as string, type: getClassName(type) };
  if (type === EventHandler) return { $handler: compileEventHandler(value as HandlerSource, context) };
  if (type === Color) return { $color: value as string };
  if (type === Vec2) return { $vec2: value as [number, number] };
  if (type === Size) return { $size: value as [number, number] };
  if (type === Object) return { $data: value as object };
  return value as FieldValue;
}

/**
 * Returns the node with this path. The search starts below the component's own node, so that a part that occurs several
 * times in a prefab refers to its own nodes.
 */
function findNode(path: string, { node, root }: FieldContext): SourceNode {
  // `findDescendant` never returns the node it starts from, so the root is compared separately.
  const found =
    findDescendant(node, path) ?? findDescendant(root, path) ?? (root.name === path ? root : null);
  if (!found) throw new Error(`there is no node "${path}"`);
  return found;
}

function compileEventHandler(source: HandlerSource, context: FieldContext): HandlerData {
  const target = source.target === undefined ? context.root : findNode(source.target, context);
  // Looks at the prototype, so inherited methods count, but functions assigned to instance fields
  // don't. Without a component name, the first component with such a method is used.
  const element = target.components.find(
    ({ type }) =>
      typeof type.prototype[source.handler] === 'function' &&
      (!source.component || getClassName(type) === source.component),
  );
  if (!element) {
    throw new Error(
      `no ${source.component ?? 'component'} of node "${target.name}" has a method "${source.handler}"`,
    );
  }
  return {
    node: target.path,
    component: getClassName(element.type),
    handler: source.handler,
    data: source.data ?? '',
  };
}
