import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { BusyView } from '#game/module/loading/BusyView';

/** A sign of its own for purchases that take long; no prefab carries it. */
@component('PayLoadingView')
@MVC.uilayer(MVC.eUILayer.Loading)
export class PayLoadingView extends BusyView {
  /** Without a time it stays until it is taken back. */
  protected get patience(): number {
    return this._openArgs.tab || Number.POSITIVE_INFINITY;
  }
}
