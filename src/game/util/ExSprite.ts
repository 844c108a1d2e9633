import { component, Sprite } from '#engine';

/** A `Sprite` that is registered as a separate component. */
@component('ExSprite')
export class ExSprite extends Sprite {}
