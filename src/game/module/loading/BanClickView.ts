import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { BusyView } from './BusyView';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/loading/BanClickView': BanClickView;
  }
}

/** Keeps taps away, unseen, for the seconds that were asked for. */
@component('BanClickView')
@MVC.uilayer(MVC.eUILayer.Loading)
export class BanClickView extends BusyView {
  protected get patience(): number {
    return this.param;
  }
}
