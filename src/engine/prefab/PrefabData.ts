/** A node tree as plain data: what a prefab source is built into and what instances are made of. */
export interface PrefabData {
  name: string;
  root: NodeData;
}

export interface NodeData {
  name: string;
  fields?: Record<string, FieldValue>;
  components?: ComponentData[];
  children?: NodeData[];
}

export interface ComponentData {
  /** Registered name. */
  class: string;
  fields?: Record<string, FieldValue>;
}

/** Child indexes from the prefab's root to a node; none = the root itself. */
export type NodePath = number[];

export type FieldValue =
  | null
  | boolean
  | number
  | string
  | FieldValue[]
  | { $node: NodePath }
  | { $component: NodePath; class: string }
  | { $asset: string; type: string }
  | { $handler: HandlerData }
  | { $color: string }
  | { $vec2: [number, number] }
  | { $size: [number, number] }
  | { $data: object };

export interface HandlerData {
  node: NodePath;
  component: string;
  handler: string;
  data: string;
}
