export { RoundStatus } from '#game/module/smallModes/RoundStatus';
export { JumpBallWorld as Mgr } from './JumpBallWorld';
