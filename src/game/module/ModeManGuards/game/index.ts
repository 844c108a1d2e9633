export { GuardsWorld as Mgr } from './GuardsWorld';
export { KnifeController } from './KnifeController';
export { RoundStatus } from './RoundStatus';
export { SpawningMgr } from './SpawningMgr';
