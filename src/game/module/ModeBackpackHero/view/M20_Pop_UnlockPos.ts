import { component } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { BackpackWorld } from '../game/BackpackWorld';
import type { M20_Fight_PackView } from './M20_Fight_PackView';
import { STORAGE_SLOT_HINT_KEY } from './pack/ItemStorageSlot';

const STORAGE_SLOT_PRICE_IN_SILVER = 100;

/** Lets the player unlock the storage slot beside the backpack for the rest of the run. */
@component('M20_Pop_UnlockPos')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_UnlockPos extends Pop {
  private get game(): BackpackWorld {
    return Game.mgr as BackpackWorld;
  }

  private get packView(): M20_Fight_PackView {
    return this.game.packView as M20_Fight_PackView;
  }

  /**
   * Hides the hint for the storage slot permanently, because a player who has opened this view doesn't need it any
   * more.
   */
  override setInfo(): void {
    if (Manager.guide?.has(...STORAGE_SLOT_HINT_KEY)) return;
    Manager.guide?.set(...STORAGE_SLOT_HINT_KEY);
    this.packView.storageSlot.setUp();
  }

  async onClickBuy(): Promise<void> {
    const isPaid = await this.game.knapsackMgr.useUp(
      CurrencyConfigDefine.silver,
      STORAGE_SLOT_PRICE_IN_SILVER,
    );
    if (isPaid) this.getReward();
    else void AlertManager.showNormalTips('银币不足');
  }

  getReward(): void {
    this.game.rVo.isUnlockStore = true;
    this.game.saveRecordVo();
    this.packView.storageSlot.updateLock();
    this.close();
  }

  override onClickFrame(): void {
    this.close();
  }
}
