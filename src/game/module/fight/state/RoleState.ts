export * as RoleState from './roleStates';
