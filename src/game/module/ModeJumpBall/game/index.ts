export { KnifeController } from '#game/module/miniGames/KnifeController';
export { RoundStatus } from '#game/module/miniGames/RoundStatus';
export { JumpBallWorld as Mgr } from './JumpBallWorld';
