import { component } from '#engine';
import { Pop } from '#game/framework/Pop';

/** An old, empty shop. No prefab uses it. */
@component('ShopView')
export class ShopView extends Pop {}
