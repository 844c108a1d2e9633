export { KnifeController } from '#game/module/smallModes/KnifeController';
export { RoundStatus } from '#game/module/smallModes/RoundStatus';
export { JumpBallWorld as Mgr } from './JumpBallWorld';
