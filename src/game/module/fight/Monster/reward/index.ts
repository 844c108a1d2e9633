export { Manager } from './Manager';
export { Type } from './Type';
export { RandomBuild, TrackMsg } from './typeData';
