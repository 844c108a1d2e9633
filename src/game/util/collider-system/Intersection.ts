export * as Intersection from './geometry';
