export { RandomBuild, TrackMsg } from './kinds';
export { Manager } from './Manager';
export { Type } from './Type';
