import { component } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { PackWorld } from '../game/PackWorld';
import type { M20_Fight_PackView } from './M20_Fight_PackView';
import { STORE_HINT } from './pack/StoreSlot';

const PRICE = 100;

/** Sells the store beside the pack, for this run. */
@component('M20_Pop_UnlockPos')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_UnlockPos extends Pop {
  private get game(): PackWorld {
    return Game.mgr as PackWorld;
  }

  private get pack(): M20_Fight_PackView {
    return this.game.packView as M20_Fight_PackView;
  }

  /** Who has been here needs no hint. */
  override setInfo(): void {
    if (Manager.guide?.has(...STORE_HINT)) return;
    Manager.guide?.set(...STORE_HINT);
    this.pack.store.setUp();
  }

  async onClickBuy(): Promise<void> {
    const isPaid = await this.game.knapsackMgr.useUp(CurrencyConfigDefine.silver, PRICE);
    if (isPaid) this.getReward();
    else void AlertManager.showNormalTips('银币不足');
  }

  getReward(): void {
    this.game.rVo.isUnlockStore = true;
    this.game.saveRecordVo();
    this.pack.store.showLock();
    this.close();
  }

  override onClickFrame(): void {
    this.close();
  }
}
