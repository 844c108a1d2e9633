export * from './lines';
export * from './paths';
export * from './shapes';
