import type { Component } from './component';

/** Any class, whether abstract or not. */
// biome-ignore lint/complexity/noBannedTypes: decorators and prototypes provide classes as `Function`
export type AnyClass = Function;
/**
 * The type of a prefab field, which is a field that prefabs can set. These types are possible: Number, String,
 * Boolean, Vec2, Color, Size, Node, EventHandler, a component or asset class, an enum object, and Object for plain data
 * that never changes. `[type]` stands for a list.
 */
export type FieldType = AnyClass | object | [AnyClass | object];
type Constructor<T = unknown> = new (...args: never[]) => T;

export interface ComponentOptions {
  /** Components with a lower order run earlier in each frame. Default: 0. */
  order?: number;
  /** Whether a node can have only one component of this class. */
  isUniquePerNode?: boolean;
  /** Classes of components that are added automatically along with this one. */
  requiredComponents?: (new () => Component)[];
}

const classesByName = new Map<string, Constructor>();
const namesByClass = new Map<AnyClass, string>();
const optionsByClass = new Map<AnyClass, ComponentOptions>();
const ownFieldsByClass = new Map<AnyClass, Map<string, FieldType>>();
const allFieldsByClass = new Map<AnyClass, ReadonlyMap<string, FieldType>>();

/**
 * Class decorator that registers a component under a permanent name. The name of the class itself may be shortened by
 * the build.
 */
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

/** Returns the registered name of a class, or of the class of an object. */
export function getClassName(type: AnyClass | object): string {
  const owner = typeof type === 'function' ? type : type.constructor;
  return namesByClass.get(owner) ?? owner.name;
}

/** Returns the class that this class extends, or null if there is none. */
function getParentClass(type: AnyClass): AnyClass | null {
  const parent = Object.getPrototypeOf(type);
  return parent.prototype ? parent : null;
}

/** Returns the options of a class, including inherited ones. */
export function getComponentOptions(type: AnyClass): ComponentOptions {
  const parent = getParentClass(type);
  return { ...(parent && getComponentOptions(parent)), ...optionsByClass.get(type) };
}

/**
 * Property decorator for prefab fields. Prefabs can set such a field, and copies of the component get the same value.
 */
export function field(type: FieldType) {
  return (prototype: object, key: string | symbol): void => {
    const owner = prototype.constructor;
    const fields = ownFieldsByClass.get(owner) ?? new Map<string, FieldType>();
    ownFieldsByClass.set(owner, fields.set(String(key), type));
  };
}

/** Returns all prefab fields of a class, starting with the inherited ones. */
export function getPrefabFields(type: AnyClass): ReadonlyMap<string, FieldType> {
  let fields = allFieldsByClass.get(type);
  if (!fields) {
    const parent = getParentClass(type);
    fields = new Map([...(parent ? getPrefabFields(parent) : []), ...(ownFieldsByClass.get(type) ?? [])]);
    allFieldsByClass.set(type, fields);
  }
  return fields;
}
