/** Everything that the game uses of the engine. Exporting a class here also registers it. */

export * from './assets';
export * from './core';
export * from './text';
export * from './ui';
