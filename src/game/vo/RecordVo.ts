export * as RecordVo from './record';
