export { Data, type HurtFields } from './Data';
export { Mgr } from './Mgr';
export { Pool } from './Pool';
export { Type } from './Type';
