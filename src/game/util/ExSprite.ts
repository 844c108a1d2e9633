import { component, Sprite } from '#engine';

/** A plain `Sprite` under another component name, which the title screen uses. */
@component('ExSprite')
export class ExSprite extends Sprite {}
