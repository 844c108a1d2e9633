export * as MChains from './game';
