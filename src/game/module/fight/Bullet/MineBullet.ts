import { component } from '#engine';
import { BulletBase } from './BulletBase';

/** Rests where it was laid. */
@component('MineBullet')
export class MineBullet extends BulletBase {}
