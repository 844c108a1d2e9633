/** A tree of nodes as plain data. It is built from a prefab source, and used to create instances of the prefab. */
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
  /** The registered name of the component. */
  class: string;
  fields?: Record<string, FieldValue>;
}

/** Child indexes that lead from the prefab's root to a node. An empty list is the root itself. */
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
