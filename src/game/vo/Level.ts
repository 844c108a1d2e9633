export * as Level from './level';
