export * as MTKnife from './game';
