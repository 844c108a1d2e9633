export * as MJumpBall from './game';
