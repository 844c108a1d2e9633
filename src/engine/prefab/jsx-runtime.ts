import { Component } from '../core/component';
import type { DesignerFields, NodeFields } from './sourceFields';

/** What a prefab source is made of: nodes, each with its components and children. */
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

/** What may stand between two tags; `condition && <node />` leaves a false behind. */
export type Children = PrefabElement | boolean | undefined | readonly Children[];

type Tag = 'node' | (new () => Component) | ((props: Record<string, unknown>) => PrefabElement);

/** The compiler calls this for every tag: `<node>`, a component class, or a function that gives nodes. */
export function jsx(tag: Tag, props: Record<string, unknown>): PrefabElement {
  if (tag === 'node') {
    const { children, ...fields } = props;
    return { kind: 'node', fields, children: tidy(children as Children) };
  }
  if (isComponent(tag)) return { kind: 'component', type: tag, fields: props };
  if (typeof tag === 'function') return tag(props);
  throw new Error(`A tag is ${tag}: is it imported in a circle?`);
}

export { jsx as jsxDEV, jsx as jsxs };

export const Fragment = ({ children }: { children?: Children }): PrefabElement => tidy(children);

const isComponent = (tag: Tag): tag is new () => Component =>
  typeof tag === 'function' && tag.prototype instanceof Component;

function tidy(children: Children): PrefabElement {
  if (Array.isArray(children)) return children.map(tidy);
  return typeof children === 'object' ? (children as PrefabElement) : null;
}

// The type checker looks these names up.
export namespace JSX {
  export type Element = PrefabElement;
  export type ElementType = Tag | ((props: never) => PrefabElement) | (new () => Component);
  export type ElementClass = Component;
  /** Empty: the instance itself tells a component tag's fields, seen through `LibraryManagedAttributes`. */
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
