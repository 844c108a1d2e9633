/*
 * Copies a node tree in three walks that share the `twin` links. The first creates the copies and
 * links each original to its copy, the second transfers field values and redirects references
 * through those links, and the third clears them. References to nodes or components outside the
 * tree find no twin and keep their target.
 */
import { Color } from './color';
import { Component } from './component';
import { EventHandler } from './eventHandler';
import { Node } from './node';
import { fieldsOf } from './registry';
import { Size } from './size';
import { Vec2 } from './vec2';

type Values = Record<string, unknown>;

/** Deep copy of a node with its components and the current values of their designer fields. */
export function copyTree(source: Node): Node {
  const copy = copyNodes(source);
  copyValues(source);
  // Must come last: with twins left in place, copying another tree that refers to these nodes
  // would redirect its references into this copy.
  forgetTwins(source);
  return copy;
}

function forgetTwins(source: Node): void {
  source.twin = null;
  for (const component of source.components) component.engineLife.twin = null;
  for (const child of source.children) forgetTwins(child);
}

/** Remembers each copy as its original's twin, so that references inside the tree can follow. */
function copyNodes(source: Node): Node {
  const copy = new Node();
  source.twin = copy;
  copy.copyFrom(source);
  for (const component of source.components) {
    component.engineLife.twin = copy.attach(new (component.constructor as new () => Component)());
  }
  // `copyValues` skips the same invalid children, since they have no twin to receive values.
  for (const child of source.children) if (child.isValid) copy.addChild(copyNodes(child));
  return copy;
}

function copyValues(source: Node): void {
  const copy = source.twin!;
  for (const component of source.components) {
    const from = component as unknown as Values;
    const to = component.engineLife.twin as unknown as Values;
    for (const key of fieldsOf(component.constructor).keys()) {
      const value = from[key];
      // Equal values are skipped, so setters on the copy run only for fields that differ from what
      // it already holds.
      if (to[key] !== value) to[key] = copyValue(value);
    }
    component.engineLife.twin!.enabled = component.enabled;
  }
  // Pictures and texts may have resized the node while they were set.
  copy.setContentSize(source.width, source.height);
  for (const child of source.children) if (child.isValid) copyValues(child);
}

function copyValue(value: unknown): unknown {
  if (value === null || typeof value !== 'object') return value;
  if (value instanceof Node) return value.twin ?? value;
  if (value instanceof Component) return value.engineLife.twin ?? value;
  if (Array.isArray(value)) return value.map(copyValue);
  // Cloned, so that changing a vector, colour or size in the copy doesn't alter the original.
  if (value instanceof Vec2 || value instanceof Color || value instanceof Size) return value.clone();
  if (value instanceof EventHandler) {
    const target = value.target && (value.target.twin ?? value.target);
    return new EventHandler(target, value.component, value.handler, value.customEventData);
  }
  // Other objects, such as plain records, are shared between original and copy.
  return value;
}
