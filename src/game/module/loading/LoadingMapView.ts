import { component, field, Label, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseOpacity } from '#game/transition/EaseOpacity';

export interface CurtainParams {
  desc: string;
  /** Runs when the curtain is closed before the old map. */
  openCb?: () => void;
  /** Runs when it has opened again. */
  closeCb?: () => void;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface ViewParams {
    'ui/loading/LoadingMapView': CurtainParams;
  }
}

/** A curtain with a line of text between two maps. */
@component('LoadingMapView')
@MVC.uilayer(MVC.eUILayer.Loading)
@MVC.transition(EaseOpacity)
export class LoadingMapView extends MVC.BaseView {
  @field(Label) desc!: Label;

  private isShowFinish = false;
  private hideWaits = false;

  private get params(): CurtainParams {
    return this._openArgs.param;
  }

  override setInfo(): void {
    this.desc.string = quorinSdk.isShieldPlatform ? '' : this.params.desc;
    this.desc.node.opacity = 1;
    this.isShowFinish = false;
    this.hideWaits = false;
  }

  override onShowFinish(): void {
    this.offTouch();
    this.params.openCb?.();
    tween(this.desc.node)
      .to(0.1, { opacity: 255 })
      .delay(0.2)
      .call(() => {
        this.isShowFinish = true;
        if (this.hideWaits) this.hide();
      })
      .start();
  }

  override onHide(): void {
    tween(this.desc.node).stopLast().to(0.01, { opacity: 0 }).start();
  }

  /** The curtain stays for the next map. */
  override onHideFinish(): void {
    this.params.closeCb?.();
  }

  /** The new map stands: the curtain opens, at the earliest when its text could be read. */
  endLoad(): void {
    if (this.isShowFinish) this.hide();
    else this.hideWaits = true;
  }
}
