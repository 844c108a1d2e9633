/*
 * Adds `rolemenu` to `fightinfopack` as soon as the popup opens, so the unlock doesn't depend on
 * how it is closed. Closing it then fades out the lock on the menu's role tab, if both exist.
 */
import { component, tween } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { Tab } from '../tabs';

/** Unlocks the heroes' page and announces it. */
@component('M20_Pop_NewFunctionUnlock')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_NewFunctionUnlock extends Pop {
  override onOpen(): void {
    super.onOpen();
    const { fightinfopack } = ModeBackpackHeroModel.instance;
    // Opening the popup again must not add a second one.
    if (!fightinfopack.has('rolemenu')) fightinfopack.addGoods('rolemenu');
  }

  override onClickFrame(): void {
    this.close();
  }

  override onClose(): void {
    super.onClose();
    const menu = Notifier.call(CallID.M20_GetMenuView);
    const lock = menu?.toggleContainer.toggleItems[Tab.Role].node.getChildByName('lock');
    // Opacity returns to 255 once the node is inactive, so the lock is visible if it's activated
    // again.
    if (lock) tween(lock).to(0.3, { opacity: 0 }).set({ active: false, opacity: 255 }).start();
  }
}
