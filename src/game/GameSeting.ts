export * as GameSeting from './seting/index';
