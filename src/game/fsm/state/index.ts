export { Machine } from './Machine';
export { StateModel as BaseModel } from './StateModel';
export { StateTransition } from './StateTransition';
export type { SteeredEntity } from './steering';
export { Type } from './Type';
