/** Everything that game code uses of the engine. Classes register themselves by being exported here. */

export * from './assets';
export * from './core';
export * from './text';
export * from './ui';
