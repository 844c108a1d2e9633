export * as Hurt from './hurt';
