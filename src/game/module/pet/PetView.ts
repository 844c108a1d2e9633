import { component } from '#engine';
import { MVC } from '#game/framework/MVC';

/** Empty so far. No prefab uses it. */
@component('PetView')
export class PetView extends MVC.BaseView {}
