/** Everything in the engine that the game uses. Importing this file also registers all component and asset classes. */

export * from './assets';
export * from './core';
export * from './text';
export * from './ui';
