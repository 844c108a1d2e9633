export { Mgr } from './Mgr';
export { MsgList } from './markerImages';
export { type TrackedTarget, Type } from './Type';
