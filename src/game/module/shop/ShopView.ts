import { component } from '#engine';
import { Pop } from '#game/framework/Pop';

/** Former shop view, which is empty. No prefab uses it. */
@component('ShopView')
export class ShopView extends Pop {}
