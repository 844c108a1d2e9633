import { component, field, platform, RichText, Toggle } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { getMutedAlertStorageKey, type ItemAlertParams } from './itemAlertMute';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/common/alert/ItemAlert': ItemAlert;
  }
}

/** Asks a question about an item. The player can mute the question for the rest of the day. */
@component('ItemAlert')
@MVC.uilayer(MVC.eUILayer.SubPopup)
export class ItemAlert extends MVC.BaseView<ItemAlertParams> {
  @field(Toggle) toggle!: Toggle;
  @field(RichText) richText!: RichText;
  private params!: ItemAlertParams;

  override onOpen(): void {
    this.params = this.param;
    this.richText.string = '';
  }

  override onShow(): void {
    Notifier.send(ListenID.Ad_ShowBanner);
  }

  override onHide(): void {
    Notifier.send(ListenID.Ad_HideBanner);
  }

  override onClose(): void {
    if (!this.toggle.isChecked) return;
    Manager.storage.setString(getMutedAlertStorageKey(this.params), GameUtil.dateFormat(platform.now()));
  }

  override onClickFrame(): void {
    this.onCancel();
  }

  onConfirm(): void {
    this.params.confirm?.();
    this.close();
  }

  onCancel(): void {
    this.params.cancel?.();
    this.close();
  }

  toCancel(): void {
    this.close();
  }
}
