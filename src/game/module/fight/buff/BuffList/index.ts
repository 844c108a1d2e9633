/** Every behaviour that a buff's row can name. */
export * from './attributes';
export * from './effects';
export * from './heroes';
export * from './hitsDealt';
export * from './hitsTaken';
export * from './kills';
export * from './periodic';
export * from './skillUse';
