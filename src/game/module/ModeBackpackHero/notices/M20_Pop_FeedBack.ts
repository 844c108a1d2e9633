import { component, EditBox, field, Toggle } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** The player complains: he ticks reasons, which are the names of their boxes, and may add words of his own. */
@component('M20_Pop_FeedBack')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_FeedBack extends Pop {
  @field(EditBox) words!: EditBox;

  Submit(): void {
    const ticked = this.node.getComponentsInChildren(Toggle).filter(({ isChecked }) => isChecked);
    if (ticked.length === 0) {
      void AlertManager.showNormalTips('请选择反馈原因');
      return;
    }
    const val = ticked.map(({ node }) => node.name).join('|');
    Notifier.send(ListenID.Event_SendEvent, 'FeedBack', { val, text: this.words.string.trim() });
    this.close();
    void AlertManager.showNormalTips('感谢您的反馈');
  }

  override onClickFrame(): void {
    this.close();
  }
}
