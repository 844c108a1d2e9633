import type { Component } from './component';

/** Any class, in the form in which decorators and prototypes provide it. */
// biome-ignore lint/complexity/noBannedTypes: see above
export type AnyClass = Function;
/**
 * The type of a designer field: Number, String, Boolean, Vec2, Color, Size, Node, a component or asset class,
 * EventHandler, an enum object, Object for plain data that never changes, or [one of these] for a list.
 */
export type FieldType = AnyClass | object | [AnyClass | object];
type Constructor<T = unknown> = new (...args: never[]) => T;

export interface ComponentOptions {
  /** Components with a lower order run earlier in each frame. Default: 0. */
  order?: number;
  /** Whether a node can have only one component of this class. */
  onePerNode?: boolean;
  /** Components that are added automatically along with this one. */
  requires?: (new () => Component)[];
}

const classesByName = new Map<string, Constructor>();
const namesByClass = new Map<AnyClass, string>();
const optionsByClass = new Map<AnyClass, ComponentOptions>();
const ownFieldsByClass = new Map<AnyClass, Map<string, FieldType>>();
const allFieldsByClass = new Map<AnyClass, ReadonlyMap<string, FieldType>>();

/** Registers a class under a permanent name, because the build may shorten the name of the class itself. */
export function component(name: string, classOptions?: ComponentOptions) {
  return (type: AnyClass): void => {
    registerClass(name, type as Constructor);
    if (classOptions) optionsByClass.set(type, classOptions);
  };
}

export function registerClass(name: string, type: Constructor): void {
  const existing = classesByName.get(name);
  if (existing && existing !== type) throw new Error(`Two classes are named "${name}"`);
  classesByName.set(name, type);
  namesByClass.set(type, name);
}

/** Returns undefined if no class is registered under this name. */
export function findClass<T = unknown>(
  name: string,
  // biome-ignore lint/suspicious/noExplicitAny: the caller knows which arguments the class takes
): (new (...args: any[]) => T) | undefined {
  return classesByName.get(name) as (new () => T) | undefined;
}

/** Returns the registered name of a class, or of an object's class. */
export function getClassName(type: AnyClass | object): string {
  const owner = typeof type === 'function' ? type : type.constructor;
  return namesByClass.get(owner) ?? owner.name;
}

/** Returns null if the class doesn't extend another one. */
function getParentClass(type: AnyClass): AnyClass | null {
  const parent = Object.getPrototypeOf(type);
  return parent.prototype ? parent : null;
}

/** Returns the options of a class, including inherited ones. */
export function getComponentOptions(type: AnyClass): ComponentOptions {
  const parent = getParentClass(type);
  return { ...(parent && getComponentOptions(parent)), ...optionsByClass.get(type) };
}

/** Marks a property as a designer field: prefabs can set it, and copies of the component take over its value. */
export function field(type: FieldType) {
  return (prototype: object, key: string | symbol): void => {
    const owner = prototype.constructor;
    const fields = ownFieldsByClass.get(owner) ?? new Map<string, FieldType>();
    ownFieldsByClass.set(owner, fields.set(String(key), type));
  };
}

/** Returns the designer fields of a class, inherited ones first. */
export function getDesignerFields(type: AnyClass): ReadonlyMap<string, FieldType> {
  let fields = allFieldsByClass.get(type);
  if (!fields) {
    const parent = getParentClass(type);
    fields = new Map([...(parent ? getDesignerFields(parent) : []), ...(ownFieldsByClass.get(type) ?? [])]);
    allFieldsByClass.set(type, fields);
  }
  return fields;
}
