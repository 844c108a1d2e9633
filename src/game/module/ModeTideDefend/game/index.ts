export { KnifeController } from '#game/module/miniGames/KnifeController';
export { RoundStatus } from '#game/module/miniGames/RoundStatus';
export { TideDefendDragonType } from '../TideDefendModel';
export { RecordData } from './RecordData';
export { SpawningMgr } from './SpawningMgr';
export { TideDefendWorld as Mgr } from './TideDefendWorld';
