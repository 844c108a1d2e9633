export * from './crossings';
export * from './paths';
export * from './shapes';
