import { component, Sprite } from '#engine';

/** The same as `Sprite`, but with its own component name. */
@component('ExSprite')
export class ExSprite extends Sprite {}
