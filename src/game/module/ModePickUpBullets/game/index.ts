export { RoundStatus } from '#game/module/smallModes/RoundStatus';
export { PickUpWorld as Mgr } from './PickUpWorld';
export { SpawningMgr } from './SpawningMgr';
