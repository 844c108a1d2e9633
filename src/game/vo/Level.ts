export * as Level from './level/index';
