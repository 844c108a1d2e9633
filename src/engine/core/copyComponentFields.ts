import { Color } from './color';
import type { Component } from './component';
import { EventHandler } from './eventHandler';
import type { Node } from './node';
import { getPrefabFields } from './registry';
import { Size } from './size';
import { Vec2 } from './vec2';

/** Contains the copy of each node and of each component in a tree that is being copied. */
export type CopiesByOriginal = Map<unknown, Node | Component>;

type FieldValues = Record<string, unknown>;

/**
 * Copies the current values of all `@field` properties in a node tree. References to originals are replaced with
 * references to their copies.
 */
export function copyComponentFields(source: Node, copies: CopiesByOriginal): void {
  for (const component of source.components) {
    const from = component as unknown as FieldValues;
    const copy = copies.get(component) as Component;
    const to = copy as unknown as FieldValues;
    for (const key of getPrefabFields(component.constructor).keys()) {
      const value = from[key];
      if (to[key] !== value) to[key] = copyValue(value, copies);
    }
    copy.enabled = component.enabled;
  }
  // Assigning an image or a text may have resized the copy, so restore the size of the original.
  (copies.get(source) as Node).setContentSize(source.width, source.height);
  for (const child of source.children) if (child.isValid) copyComponentFields(child, copies);
}

function copyValue(value: unknown, copies: CopiesByOriginal): unknown {
  if (value === null || typeof value !== 'object') return value;
  if (Array.isArray(value)) return value.map((item) => copyValue(item, copies));
  if (value instanceof Vec2 || value instanceof Color || value instanceof Size) return value.clone();
  if (value instanceof EventHandler) {
    const target = copyValue(value.target, copies) as Node | null;
    return new EventHandler(target, value.component, value.handler, value.customEventData);
  }
  return copies.get(value) ?? value;
}
