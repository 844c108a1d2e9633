import type { Asset } from '../assets/Asset';
import type { Color } from '../core/color';
import type { Component } from '../core/component';
import type { EventHandler } from '../core/eventHandler';
import type { Node } from '../core/node';
import type { Size } from '../core/size';
import type { Vec2 } from '../core/vec2';

type NumberPair = readonly [number, number];
type HexColor = `#${string}`;

/** The attributes of a `<node>` tag in a prefab's source code. */
export interface NodeFields {
  name?: string;
  x?: number;
  y?: number;
  position?: NumberPair;
  /** A single number applies to both axes. */
  scale?: number | NumberPair;
  angle?: number;
  opacity?: number;
  color?: HexColor;
  size?: NumberPair;
  anchor?: NumberPair;
  active?: boolean;
  zIndex?: number;
  group?: string;
}

/** A component event handler, such as a click handler. */
export interface HandlerSource {
  /** Name of the method that is called. */
  handler: string;
  data?: string;
  /** Name of the component class that has the method. Default: the first component with such a method. */
  component?: string;
  /** Name or path of the node that has the component. Default: the prefab's root. */
  target?: string;
}

/**
 * How a value is written in a prefab's source code. An asset is written as its path, a node or component as the name or
 * path of the node, and a colour as text.
 */
type SourceValue<V> = V extends Asset | Node | Component
  ? string
  : V extends EventHandler
    ? HandlerSource
    : V extends Color
      ? HexColor
      : V extends Vec2 | Size
        ? NumberPair
        : V extends readonly (infer E)[]
          ? readonly (SourceValue<E> | null)[]
          : V;

// biome-ignore lint/suspicious/noExplicitAny: has to match every method
type Method = (...args: any[]) => unknown;

/** The public fields of a component class, as attributes of its tag. */
export type PrefabFields<T extends Component> = {
  [K in Exclude<keyof T, keyof Component> as T[K] extends Method ? never : K]?: SourceValue<T[K]> | null;
} & { enabled?: boolean };
