export * as MonsterTidalState from './laneStates';
