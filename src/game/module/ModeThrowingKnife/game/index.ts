export { MAX_THROW_POWER as maxPower } from '#game/module/fight/Bullet/knifeFlight';
export { KnifeController } from './KnifeController';
export { KnifeWorld as Mgr } from './KnifeWorld';
export { RoundStatus } from './RoundStatus';
export { SpawningMgr } from './SpawningMgr';
