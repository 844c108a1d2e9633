export * as MBPack from './index';
