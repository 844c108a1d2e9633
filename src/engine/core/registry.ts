import type { Component } from './component';

/** Any class: decorators and prototypes know it by this type. */
// biome-ignore lint/complexity/noBannedTypes: see above
export type AnyClass = Function;
/**
 * What a designer field holds: Number, String, Boolean, Vec2, Color, Size, Node, a component or asset class,
 * EventHandler, an enum object, Object for plain data that nobody changes, or [one of these] for a list.
 */
export type FieldType = AnyClass | object | [AnyClass | object];
type Class<T = unknown> = new (...args: never[]) => T;

export interface ComponentOptions {
  /** Lower runs earlier within a frame; default 0. */
  order?: number;
  /** A node carries at most one. */
  single?: boolean;
  /** Components that are added along with this one. */
  requires?: (new () => Component)[];
}

const classes = new Map<string, Class>();
const names = new Map<AnyClass, string>();
const options = new Map<AnyClass, ComponentOptions>();
const ownFields = new Map<AnyClass, Map<string, FieldType>>();
const allFields = new Map<AnyClass, ReadonlyMap<string, FieldType>>();

/** Registers a class under a name that lasts: the build may shorten the class's own. */
export function component(name: string, classOptions?: ComponentOptions) {
  return (type: AnyClass): void => {
    registerClass(name, type as Class);
    if (classOptions) options.set(type, classOptions);
  };
}

export function registerClass(name: string, type: Class): void {
  const known = classes.get(name);
  if (known && known !== type) throw new Error(`Two classes are named "${name}"`);
  classes.set(name, type);
  names.set(type, name);
}

/** Undefined when no class of that name is registered. */
export function classByName<T = unknown>(
  name: string,
  // biome-ignore lint/suspicious/noExplicitAny: the caller knows what the class wants
): (new (...args: any[]) => T) | undefined {
  return classes.get(name) as (new () => T) | undefined;
}

/** The lasting name of a class, or of an object's class. */
export function classNameOf(type: AnyClass | object): string {
  const owner = typeof type === 'function' ? type : type.constructor;
  return names.get(owner) ?? owner.name;
}

/** Null for a class that extends none. */
function parentOf(type: AnyClass): AnyClass | null {
  const parent = Object.getPrototypeOf(type);
  return parent.prototype ? parent : null;
}

/** A class's own options over those it inherits. */
export function optionsOf(type: AnyClass): ComponentOptions {
  const parent = parentOf(type);
  return { ...(parent && optionsOf(parent)), ...options.get(type) };
}

/** Marks a property as a designer field: prefabs fill it, copies take it over. */
export function field(type: FieldType) {
  return (prototype: object, key: string | symbol): void => {
    const owner = prototype.constructor;
    const fields = ownFields.get(owner) ?? new Map<string, FieldType>();
    ownFields.set(owner, fields.set(String(key), type));
  };
}

/** Designer fields of a class, inherited ones first. */
export function fieldsOf(type: AnyClass): ReadonlyMap<string, FieldType> {
  let fields = allFields.get(type);
  if (!fields) {
    const parent = parentOf(type);
    fields = new Map([...(parent ? fieldsOf(parent) : []), ...(ownFields.get(type) ?? [])]);
    allFields.set(type, fields);
  }
  return fields;
}
