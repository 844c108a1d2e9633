export * as MPUBullet from './game';
