export * as RBadge from './points';
