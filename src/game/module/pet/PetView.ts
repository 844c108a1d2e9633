import { component } from '#engine';
import { MVC } from '#game/framework/MVC';

/** Empty view that is reserved for pets. No prefab uses it. */
@component('PetView')
export class PetView extends MVC.BaseView {}
