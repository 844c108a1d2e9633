export { Data } from './Data';
export { Mgr } from './Mgr';
export { Pool } from './Pool';
export { Type } from './Type';
