import type { Component } from './component';

/** What a designer field holds: Number, String, Boolean, Vec2, Color, Size, Node, a component or asset class, EventHandler, an enum object, or [one of these] for a list. */
export type FieldType = AnyClass | object | [AnyClass | object];
/** Any class: decorators and prototypes know it by this type. */
// biome-ignore lint/complexity/noBannedTypes: see above
export type AnyClass = Function;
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

/** A class's own options over those it inherits. */
export function optionsOf(type: AnyClass): ComponentOptions {
  const own = options.get(type);
  const parent = Object.getPrototypeOf(type);
  return typeof parent === 'function' && parent.prototype ? { ...optionsOf(parent), ...own } : { ...own };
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
    const parent = Object.getPrototypeOf(type);
    const inherited = typeof parent === 'function' && parent.prototype ? fieldsOf(parent) : [];
    fields = new Map([...inherited, ...(ownFields.get(type) ?? [])]);
    allFields.set(type, fields);
  }
  return fields;
}

/** The name under which an enum lists a value. */
export function enumName(e: object, value: number): string | undefined {
  const entries = e as Record<string, string | number>;
  return typeof entries[value] === 'string'
    ? (entries[value] as string)
    : Object.keys(entries).find((key) => entries[key] === value);
}
