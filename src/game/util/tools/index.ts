export { CDManage } from './CDManage';
export { Language } from './Language';
export * as Material from './material';
export * as System from './system';
export * as UI from './ui';
