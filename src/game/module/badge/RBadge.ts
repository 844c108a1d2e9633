export * as RBadge from './keys';
