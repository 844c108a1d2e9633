import type { Asset } from '../assets/Asset';
import type { Color } from '../core/color';
import type { Component } from '../core/component';
import type { EventHandler } from '../core/eventHandler';
import type { Node } from '../core/node';
import type { Size } from '../core/size';
import type { Vec2 } from '../core/vec2';

type Pair = readonly [number, number];
type ColorText = `#${string}`;

/** How a prefab source writes a `<node>`. */
export interface NodeFields {
  name?: string;
  x?: number;
  y?: number;
  position?: Pair;
  /** One number for both axes. */
  scale?: number | Pair;
  angle?: number;
  opacity?: number;
  color?: ColorText;
  size?: Pair;
  anchor?: Pair;
  active?: boolean;
  zIndex?: number;
  group?: string;
}

/** A click or check handler. */
export interface HandlerSource {
  /** Method of the component. */
  handler: string;
  data?: string;
  /** Class name; default: the first component of the target that has the method. */
  component?: string;
  /** Node by name or path; default: the prefab's root, which carries the view. */
  target?: string;
}

/** How a value is written: assets by path, nodes and components by node name or path, colours as text. */
type Written<V> = V extends Asset | Node | Component
  ? string
  : V extends EventHandler
    ? HandlerSource
    : V extends Color
      ? ColorText
      : V extends Vec2 | Size
        ? Pair
        : V extends readonly (infer E)[]
          ? readonly (Written<E> | null)[]
          : V;

// biome-ignore lint/suspicious/noExplicitAny: matches every method
type Method = (...args: any[]) => unknown;

/** The public fields of a component class, as its tag takes them. */
export type DesignerFields<T extends Component> = {
  [K in Exclude<keyof T, keyof Component> as T[K] extends Method ? never : K]?: Written<T[K]> | null;
} & { enabled?: boolean };
