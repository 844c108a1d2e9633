import { component } from '#engine';
import { MVC } from '#game/framework/MVC';

/** Shows nothing yet; no prefab carries it. */
@component('PetView')
export class PetView extends MVC.BaseView {}
