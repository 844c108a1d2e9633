export * as Hurt from './hurt/index';
