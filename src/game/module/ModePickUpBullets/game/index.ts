export { RoundStatus } from '#game/module/miniGames/RoundStatus';
export { PickUpWorld as Mgr } from './PickUpWorld';
export { SpawningMgr } from './SpawningMgr';
