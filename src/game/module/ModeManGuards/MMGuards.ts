export * as MMGuards from './game';
