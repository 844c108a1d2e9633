import { component } from '#engine';
import { GameEffect } from './GameEffect';

/** A spark where somebody was hit. */
@component('Effect_Behit')
export class Effect_Behit extends GameEffect {}
