export * as MGuardingMid from './game';
