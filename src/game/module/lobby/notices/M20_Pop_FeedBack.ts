import { component, EditBox, field, type GameTouchEvent, Toggle } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Lets the player report a problem. The names of the selected check boxes are sent as reasons. */
@component('M20_Pop_FeedBack')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_FeedBack extends Pop {
  @field(EditBox) words!: EditBox;

  Submit(): void {
    const checkedToggles = this.node.getComponentsInChildren(Toggle).filter(({ isChecked }) => isChecked);
    if (checkedToggles.length === 0) {
      void AlertManager.showNormalTips('请选择反馈原因');
      return;
    }
    const val = checkedToggles.map(({ node }) => node.name).join('|');
    Notifier.send(ListenID.Event_SendEvent, 'FeedBack', { val, text: this.words.string.trim() });
    this.close();
    void AlertManager.showNormalTips('感谢您的反馈');
  }

  /** The player may only want to hide the keyboard, and often taps twice. */
  override onClickFrame({ isRepeated }: GameTouchEvent): void {
    if (!this.words.isEditing && !isRepeated) this.close();
  }
}
