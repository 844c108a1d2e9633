export { Manager, RandomBuild, TrackMsg } from './Manager';
export { Type } from './Type';
