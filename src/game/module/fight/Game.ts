export * as Game from './world';
