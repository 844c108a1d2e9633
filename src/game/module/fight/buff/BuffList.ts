import { component } from '#engine';
import { BuffItem } from './BuffItem';

/** Adds to attributes, and does nothing else. */
@component('Buff_Default')
export class Buff_Default extends BuffItem {}
