export * as MCBossState from './chapterBossStates';
