import { component } from '#engine';
import { BulletBase } from './BulletBase';

/** A bullet that stays where it was placed. No prefab uses it. */
@component('MineBullet')
export class MineBullet extends BulletBase {}
