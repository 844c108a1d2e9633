import { component } from '#engine';
import { GameEffect } from './GameEffect';

/** A dead fighter's art tumbles away. */
@component('EntityDieEffect')
export class EntityDieEffect extends GameEffect {}
