/** Everything that game code uses of the engine. Classes register themselves by being exported here. */

export * from './assets';
export * from './core';

export type { ComponentData, NodeData, PrefabData } from './prefab/PrefabData';
export * from './text';
export * from './ui';
