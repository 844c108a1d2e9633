import { component } from '#engine';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { PackEquip } from './pack';

/** Fights for a piece of equipment in the pack during one wave. */
@component('BackHeroProp')
export class BackHeroProp extends OrganismBase {
  master!: PackEquip;
}
