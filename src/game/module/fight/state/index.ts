/* The states of all fighters. Each kind of fighter has its own set of states. */

export * as MonsterAOAState from './armyStates';
export * as BossState from './bossStates';
export * as MCBossState from './chapterBossStates';
export * as GunState from './gunStates';
export * as MonsterTidalState from './laneStates';
export * as MonsterMissileState from './missileStates';
export * as MonsterState from './monster';
export * as PetState from './petStates';
export * as RoleState from './roleStates';
