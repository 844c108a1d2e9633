export { Machine } from './Machine';
export { State as BaseModel } from './State';
export { StateTransition } from './StateTransition';
export type { SteeredEntity } from './steering';
export { Type } from './Type';
