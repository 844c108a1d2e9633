import { component, field, Label, Node, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseOpacity } from '#game/transition/EaseOpacity';
import { LoadingModel } from './LoadingModel';

/** After this number of seconds, the loading screen (a curtain) no longer waits for the map, but only for views. */
const MAX_MAP_WAIT_SECONDS = 20;

export interface LoadingMapParams {
  desc: string;
  /** Called when the curtain has closed and covers the old map. */
  openCb?: () => void;
  /** Called when the curtain has opened again. */
  closeCb?: () => void;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/loading/LoadingMapView': LoadingMapView;
  }
}

/** A curtain with a line of text that hides the change from one map to the next. */
@component('LoadingMapView')
@MVC.uilayer(MVC.eUILayer.Loading)
@MVC.transition(EaseOpacity)
export class LoadingMapView extends MVC.BaseView<LoadingMapParams> {
  /** The ribbon that contains the text. */
  @field(Node) sign!: Node;
  @field(Label) desc!: Label;

  /** Whether the curtain is completely closed and covers everything below it. */
  isCovering = false;
  private isShowFinish = false;

  override onShow(): void {
    this.sign.opacity = 1;
    this.isShowFinish = false;
    this.schedule(this.hideUnlessLoading, 1, undefined, MAX_MAP_WAIT_SECONDS);
  }

  /** Updates the text. This also works while the curtain is closed. */
  override setInfo(): void {
    this.desc.string = quorinSdk.isShieldPlatform ? '' : this.param.desc;
    this.sign.setActive(!!this.desc.string);
  }

  override onShowFinish(): void {
    this.offTouch();
    this.isCovering = true;
    this.param.openCb?.();
    tween(this.sign)
      .to(0.1, { opacity: 255 })
      .delay(0.2)
      .call(() => {
        this.isShowFinish = true;
        this.hideIfReady();
      })
      .start();
  }

  override onHide(): void {
    this.isCovering = false;
    this.unschedule(this.hideUnlessLoading);
    tween(this.sign).stopLast().to(0.01, { opacity: 0 }).start();
  }

  /** Doesn't destroy the curtain, because the next map change reuses it. */
  override onHideFinish(): void {
    this.param.closeCb?.();
  }

  /** Called when the new map is ready. The curtain only opens when its text has been visible long enough. */
  hideIfReady(): void {
    if (this.isShowFinish && !LoadingModel.instance.isMapLoading) this.hide();
  }

  /**
   * On a slow network, the fight may still be loading. The lobby stays covered until then, because the fight would
   * otherwise begin behind a view that the player has opened in the meantime.
   */
  private hideUnlessLoading(): void {
    if (!UIManager.isLoading) this.hide();
  }
}
