export * as GameSeting from './terms/index';
