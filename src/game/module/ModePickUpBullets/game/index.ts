export { RoundStatus } from '#game/module/miniGames/RoundStatus';
export { PickUpBulletsWorld as Mgr } from './PickUpBulletsWorld';
export { SpawningMgr } from './SpawningMgr';
