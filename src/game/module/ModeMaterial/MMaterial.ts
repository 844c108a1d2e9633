export * as MMaterial from './game';
