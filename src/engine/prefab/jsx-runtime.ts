import { Component } from '../core/component';
import type { DesignerFields, NodeFields } from './sourceFields';

/** What a prefab source consists of: nodes with their components and children. */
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

/** Everything that can be written between two tags. `condition && <node />` may also produce false. */
export type Children = PrefabElement | boolean | undefined | readonly Children[];

type Tag = 'node' | (new () => Component) | ((props: Record<string, unknown>) => PrefabElement);

/** Called by the compiler for every tag: a `<node>`, a component class, or a function that returns nodes. */
export function jsx(tag: Tag, props: Record<string, unknown>): PrefabElement {
  if (tag === 'node') {
    const { children, ...fields } = props;
    return { kind: 'node', fields, children: normalizeChildren(children as Children) };
  }
  if (isComponentClass(tag)) return { kind: 'component', type: tag, fields: props };
  if (typeof tag === 'function') return tag(props);
  throw new Error(`A tag is ${tag}. Is there a circular import?`);
}

export { jsx as jsxDEV, jsx as jsxs };

export const Fragment = ({ children }: { children?: Children }): PrefabElement => normalizeChildren(children);

const isComponentClass = (tag: Tag): tag is new () => Component =>
  typeof tag === 'function' && tag.prototype instanceof Component;

function normalizeChildren(children: Children): PrefabElement {
  if (Array.isArray(children)) return children.map(normalizeChildren);
  return typeof children === 'object' ? (children as PrefabElement) : null;
}

// The type checker looks for these names.
export namespace JSX {
  export type Element = PrefabElement;
  export type ElementType = Tag | ((props: never) => PrefabElement) | (new () => Component);
  export type ElementClass = Component;
  /**
   * Empty, because the type of the component instance determines the attributes of its tag, through
   * `LibraryManagedAttributes`.
   */
  // biome-ignore lint/suspicious/noEmptyInterface: see above
  export interface ElementAttributesProperty {}
  export interface ElementChildrenAttribute {
    children: unknown;
  }
  export interface IntrinsicElements {
    node: NodeFields & { children?: Children };
  }
  export type LibraryManagedAttributes<C, P> = C extends new () => infer T
    ? T extends Component
      ? DesignerFields<T>
      : P
    : P;
}
