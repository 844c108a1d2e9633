import { component } from '#engine';
import { Pop } from '#game/framework/Pop';

/** An earlier shop, which shows nothing; no prefab carries it. */
@component('ShopView')
export class ShopView extends Pop {}
