export * as State from './state/index';
