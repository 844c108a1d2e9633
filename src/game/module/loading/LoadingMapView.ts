import { component, field, Label, Node, touches, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseOpacity } from '#game/transition/EaseOpacity';
import { LoadingModel } from './LoadingModel';

/** Seconds after which it opens though no map came. */
const PATIENCE = 20;

export interface CurtainParams {
  desc: string;
  /** Runs when the curtain is closed before the old map. */
  openCb?: () => void;
  /** Runs when it has opened again. */
  closeCb?: () => void;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/loading/LoadingMapView': LoadingMapView;
  }
}

/** A curtain with a line of text between two maps. */
@component('LoadingMapView')
@MVC.uilayer(MVC.eUILayer.Loading)
@MVC.transition(EaseOpacity)
export class LoadingMapView extends MVC.BaseView<CurtainParams> {
  /** The ribbon with its text. */
  @field(Node) sign!: Node;
  @field(Label) desc!: Label;

  private isShowFinish = false;

  override onShow(): void {
    this.sign.opacity = 1;
    this.isShowFinish = false;
    this.schedule(this.hide, PATIENCE);
  }

  /** Also while it is closed already: then only its text changes. */
  override setInfo(): void {
    this.desc.string = quorinSdk.isShieldPlatform ? '' : this.param.desc;
    this.sign.setActive(!!this.desc.string);
  }

  override onShowFinish(): void {
    this.offTouch();
    this.param.openCb?.();
    tween(this.sign)
      .to(0.1, { opacity: 255 })
      .delay(0.2)
      .call(() => {
        this.isShowFinish = true;
        this.endLoad();
      })
      .start();
  }

  override onHide(): void {
    this.unschedule(this.hide);
    tween(this.sign).stopLast().to(0.01, { opacity: 0 }).start();
  }

  /** The curtain stays for the next map. Who has waited with his thumb on it steers at once. */
  override onHideFinish(): void {
    touches.passOn(this.node);
    this.param.closeCb?.();
  }

  /** The new map stands: the curtain opens, at the earliest when its text could be read. */
  endLoad(): void {
    if (this.isShowFinish && !LoadingModel.instance.isMapComing) this.hide();
  }
}
