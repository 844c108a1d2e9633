export * as LatticeMap from './targetGrid';
