export * as MBRebound from './game';
