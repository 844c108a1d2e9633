export * as Game from './world';
export { ModeCfg } from './world/ModeCfg';
