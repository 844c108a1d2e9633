export * as MAOAttack from './game';
