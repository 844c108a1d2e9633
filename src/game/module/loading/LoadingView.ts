import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { BusyView } from './BusyView';

declare module '#game/framework/mvc/OpenArgs' {
  interface ViewParams {
    'ui/loading/LoadingView': boolean;
  }
}

/** The spinner over everything while the game waits for something. */
@component('LoadingView')
@MVC.uilayer(MVC.eUILayer.Loading)
export class LoadingView extends BusyView {
  protected readonly patience = 2;
}
