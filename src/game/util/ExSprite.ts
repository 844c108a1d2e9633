import { component, Sprite } from '#engine';

/** A sprite under a name of its own. */
@component('ExSprite')
export class ExSprite extends Sprite {}
