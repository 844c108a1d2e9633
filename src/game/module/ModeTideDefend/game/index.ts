export { KnifeController } from '#game/module/smallModes/KnifeController';
export { RoundStatus } from '#game/module/smallModes/RoundStatus';
export { TideDefendDragonType } from './dragonPaths';
export { RecordData } from './RecordData';
export { SpawningMgr } from './SpawningMgr';
export { TideWorld as Mgr } from './TideWorld';
