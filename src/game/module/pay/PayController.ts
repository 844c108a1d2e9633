import { log, platform, system } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { PayResult } from '#game/config/PayResult';
import { type PayShopRow, PayType } from '#game/config/PayShopCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier, PriorLow } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { NotifyID } from '#game/NotifyID';
import type { PurchaseOrder } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { PayModel } from './PayModel';

/** Sends purchases to the platform's store, and reports the results to the code that requested the purchases. */
export class PayController extends MVC.MController<PayModel> {
  /**
   * Results that arrived before the login. When the game starts, stores immediately report unfinished purchases, but
   * the player isn't known yet.
   */
  private resultsBeforeLogin: [code: number, data: unknown][] = [];

  constructor() {
    super();
    this.setup(PayModel.instance);
    this.changeListener(true);
  }

  override get classname(): string {
    return 'PayController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Login_Finish, this.loginFinish, this, PriorLow);
    Notifier.changeListener(on, ListenID.Pay_ToPay, this.toPay, this);
    system.changeListener(on, 'payFinish', this.onPaymentResult, this);
  }

  private loginFinish(): void {
    this.mode.loginFinish();
    for (const result of this.resultsBeforeLogin.splice(0)) this.onPaymentResult(...result);
  }

  private toPay(row: Readonly<PayShopRow>, callback: (result: PayResult) => void, extra?: unknown): void {
    if (quorinSdk.isByteDance && (platform.environment.ios || platform.environment.macos)) {
      void AlertManager.showNormalTipsOnce('暂不支持，请使用安卓手机充值');
      return;
    }
    if (!quorinSdk.isNative && !quorinSdk.isWeChat && !quorinSdk.isByteDance) {
      callback(PayResult.Paid);
      return;
    }
    if (this.mode.wasOrderedRecently(row)) {
      Notifier.send(NotifyID.Game_LoadingView, true);
      return;
    }
    const order: PurchaseOrder = {
      orderId: this.mode.addOrder(row, callback),
      price: quorinSdk.isTest ? 1 : row.buyValue,
      goodsId: row.productId,
      goodsName: row.name,
      roleId: '',
      extraParams: extra,
    };
    Notifier.send(NotifyID.Game_LoadingView, true);
    if (row.type === PayType.SinglePurchase) quorinSdk.toPay(order);
    else quorinSdk.toSubscribe(order);
  }

  /**
   * Handles a payment result from the store. `code` is 200 for a payment, 0 for a failure, and -1 for a payment whose
   * delivery wasn't confirmed.
   */
  private onPaymentResult(code: number, data?: unknown): void {
    if (!this.mode.recordVo) {
      this.resultsBeforeLogin.push([code, data]);
      return;
    }
    log.info('payFinish-payController', code, data);
    Notifier.send(NotifyID.Game_LoadingView, false);
    const order = this.mode.findOrderForPaymentResult(data);
    if (code === PayResult.Failed || code === PayResult.Undelivered) {
      if (order) this.mode.handleFailedPayment(order, code, data);
      if (code === PayResult.Failed) void AlertManager.showNormalTips('支付失败');
    } else {
      const callback = order && this.mode.removePaidOrder(order);
      if (callback) callback(PayResult.Paid);
      else if (order && data === order.id) Manager.Shop?.buyCharge(Cfg.PayShop.get(order.row)!);
      // Without a known order ID, the result may belong to an order that was delivered long ago.
      else this.restorePurchase(data);
    }
  }

  /** Delivers a product that was bought earlier or on another device, unless the player already owns it. */
  private restorePurchase(product: unknown): void {
    const row = Cfg.PayShop.find({ productId: String(product) });
    if (!row) log.info('[payFinish]查询不到商品:', product);
    if (!row || !Manager.Shop || Manager.Shop.ownsProduct(row)) return;
    Manager.Shop.buyCharge(row);
    void AlertManager.showNormalTips('恢复购买成功');
  }
}
