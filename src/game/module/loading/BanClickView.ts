import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { BusyView } from './BusyView';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/loading/BanClickView': BanClickView;
  }
}

/** An invisible view that blocks taps for the requested number of seconds. */
@component('BanClickView')
@MVC.uilayer(MVC.eUILayer.Loading)
export class BanClickView extends BusyView {
  protected get timeoutSeconds(): number {
    return this.param;
  }
}
