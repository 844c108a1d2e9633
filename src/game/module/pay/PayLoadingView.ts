import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { BusyView } from '#game/module/loading/BusyView';

/** A loading view for slow purchases. No prefab uses it. */
@component('PayLoadingView')
@MVC.uilayer(MVC.eUILayer.Loading)
export class PayLoadingView extends BusyView {
  /** Without a time limit, the view stays visible until its request ends. */
  protected get timeoutSeconds(): number {
    return this._openArgs.tab || Number.POSITIVE_INFINITY;
  }
}
