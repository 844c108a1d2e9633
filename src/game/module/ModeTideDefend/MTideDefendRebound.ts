export * as MTideDefendRebound from './game';
