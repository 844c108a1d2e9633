export * as Property from './property/index';
