export * as MonsterState from './monster';
