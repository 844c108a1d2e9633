import { Color } from './color';
import { Component } from './component';
import { EventHandler } from './eventHandler';
import { Node } from './node';
import { getPrefabFields } from './registry';
import { Size } from './size';
import { Vec2 } from './vec2';

type FieldValues = Record<string, unknown>;

/**
 * Copies a node and all its descendants, including their components and the current values of all `@field` properties.
 */
export function copyNodeTree(source: Node): Node {
  const copy = copyTreeStructure(source);
  copyComponentFields(source);
  clearUnfinishedCopies(source);
  return copy;
}

function clearUnfinishedCopies(source: Node): void {
  source.copyBeingBuilt = null;
  for (const component of source.components) component.lifecycle.copyBeingBuilt = null;
  for (const child of source.children) clearUnfinishedCopies(child);
}

/**
 * Copies the nodes and adds new components to them. Each original stores its copy in `copyBeingBuilt`, so that
 * `copyValue` can replace references to originals with references to copies.
 */
function copyTreeStructure(source: Node): Node {
  const copy = new Node();
  source.copyBeingBuilt = copy;
  copy.copyFrom(source);
  for (const component of source.components) {
    component.lifecycle.copyBeingBuilt = copy.attachComponent(
      new (component.constructor as new () => Component)(),
    );
  }
  for (const child of source.children) if (child.isValid) copy.addChild(copyTreeStructure(child));
  return copy;
}

function copyComponentFields(source: Node): void {
  const copy = source.copyBeingBuilt!;
  for (const component of source.components) {
    const from = component as unknown as FieldValues;
    const to = component.lifecycle.copyBeingBuilt as unknown as FieldValues;
    for (const key of getPrefabFields(component.constructor).keys()) {
      const value = from[key];
      if (to[key] !== value) to[key] = copyValue(value);
    }
    component.lifecycle.copyBeingBuilt!.enabled = component.enabled;
  }
  // Assigning an image or a text may have resized the copy, so restore the size of the original.
  copy.setContentSize(source.width, source.height);
  for (const child of source.children) if (child.isValid) copyComponentFields(child);
}

function copyValue(value: unknown): unknown {
  if (value === null || typeof value !== 'object') return value;
  if (value instanceof Node) return value.copyBeingBuilt ?? value;
  if (value instanceof Component) return value.lifecycle.copyBeingBuilt ?? value;
  if (Array.isArray(value)) return value.map(copyValue);
  if (value instanceof Vec2 || value instanceof Color || value instanceof Size) return value.clone();
  if (value instanceof EventHandler) {
    const target = value.target && (value.target.copyBeingBuilt ?? value.target);
    return new EventHandler(target, value.component, value.handler, value.customEventData);
  }
  return value;
}
