export * as MonsterAOAState from './armyStates';
