export * as Property from './property';
