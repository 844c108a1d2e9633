import { component } from '#engine';
import { GameEffect } from './GameEffect';

/** The mark of an execution. */
@component('Effect_Behead')
export class Effect_Behead extends GameEffect {}
