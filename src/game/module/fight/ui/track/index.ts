export { MsgList } from './looks';
export { Mgr } from './Mgr';
export { type Tracked, Type } from './Type';
