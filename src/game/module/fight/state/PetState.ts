export * as PetState from './petStates';
