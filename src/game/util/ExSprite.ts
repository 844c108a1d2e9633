import { component, Sprite } from '#engine';

/** A `Sprite` with a component name of its own. */
@component('ExSprite')
export class ExSprite extends Sprite {}
