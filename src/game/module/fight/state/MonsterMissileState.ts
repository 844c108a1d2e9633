export * as MonsterMissileState from './missileStates';
