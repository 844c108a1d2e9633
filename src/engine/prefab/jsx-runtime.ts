import { Component } from '../core/component';
import type { NodeFields, PrefabFields } from './sourceFields';

/** An element of a prefab's source code: a node, a component or a list of elements. */
export type PrefabElement = NodeElement | ComponentElement | readonly PrefabElement[] | null;

export interface NodeElement {
  kind: 'node';
  fields: NodeFields;
  children: PrefabElement;
}

export interface ComponentElement {
  kind: 'component';
  type: new () => Component;
  fields: Record<string, unknown>;
}

/**
 * Everything that can stand between an opening and a closing tag. This includes false, which `condition && <node />`
 * may produce.
 */
export type Children = PrefabElement | boolean | undefined | readonly Children[];

type Tag = 'node' | (new () => Component) | ((props: Record<string, unknown>) => PrefabElement);

/** Called for every JSX tag. A tag is `node`, a component class, or a function that returns nodes. */
export function jsx(tag: Tag, props: Record<string, unknown>): PrefabElement {
  if (tag === 'node') {
    const { children, ...fields } = props;
    return { kind: 'node', fields, children: toPrefabElement(children as Children) };
  }
  if (isComponentClass(tag)) return { kind: 'component', type: tag, fields: props };
  if (typeof tag === 'function') return tag(props);
  throw new Error(`A tag is ${tag}. Is there a circular import?`);
}

export { jsx as jsxDEV, jsx as jsxs };

export const Fragment = ({ children }: { children?: Children }): PrefabElement => toPrefabElement(children);

const isComponentClass = (tag: Tag): tag is new () => Component =>
  typeof tag === 'function' && tag.prototype instanceof Component;

function toPrefabElement(children: Children): PrefabElement {
  if (Array.isArray(children)) return children.map(toPrefabElement);
  return typeof children === 'object' ? (children as PrefabElement) : null;
}

// TypeScript looks for these names to check the types of JSX tags.
export namespace JSX {
  export type Element = PrefabElement;
  export type ElementType = Tag | ((props: never) => PrefabElement) | (new () => Component);
  export type ElementClass = Component;
  /** Empty, because `LibraryManagedAttributes` determines which attributes a component's tag can have. */
  // biome-ignore lint/suspicious/noEmptyInterface: TypeScript requires this interface
  export interface ElementAttributesProperty {}
  export interface ElementChildrenAttribute {
    children: unknown;
  }
  export interface IntrinsicElements {
    node: NodeFields & { children?: Children };
  }
  export type LibraryManagedAttributes<C, P> = C extends new () => infer T
    ? T extends Component
      ? PrefabFields<T>
      : P
    : P;
}
