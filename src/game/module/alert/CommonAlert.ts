import { component, field, Label, RichText } from '#engine';
import { MVC } from '#game/framework/MVC';
import { AlertManager, AlertType } from './AlertManager';

export interface CommonAlertParams {
  title?: string;
  desc?: string;
  /** Called when the alert closes, whichever button was used. */
  confirmCb?: () => void;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/common/alert/CommonAlert': CommonAlert;
  }
}

/** A dialog with a message and a single button. */
@component('CommonAlert')
@MVC.uilayer(MVC.eUILayer.SubPopup)
export class CommonAlert extends MVC.BaseView<CommonAlertParams | null> {
  @field(Label) title!: Label;
  @field(RichText) desc!: RichText;
  private cbConfirm?: () => void;

  override onOpen(): void {
    const params = this.param ?? {};
    this.title.string = params.title || '提示';
    this.desc.text = params.desc ?? '';
    this.cbConfirm = params.confirmCb;
  }

  override onClose(): void {
    AlertManager.onAlertClosed(AlertType.COMMON);
    this.cbConfirm?.();
  }
}
