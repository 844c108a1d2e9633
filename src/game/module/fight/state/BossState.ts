export * as BossState from './bossStates';
