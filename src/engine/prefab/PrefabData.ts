/**
 * The node tree of a prefab as plain data. The build creates it from the prefab's source code, and the game creates
 * nodes from it.
 */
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
  /** The name under which the component class is registered. */
  class: string;
  fields?: Record<string, FieldValue>;
}

/** Child indexes that lead from the prefab's root to a node. An empty list stands for the root itself. */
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
