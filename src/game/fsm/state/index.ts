export { BaseModel } from './BaseModel';
export { Machine } from './Machine';
export { StateTransition } from './StateTransition';
export type { SteeredOwner } from './steering';
export { Type } from './Type';
