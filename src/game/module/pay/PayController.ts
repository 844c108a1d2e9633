import { host, log, system } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { PayResult } from '#game/config/PayResult';
import { PayKind, type PayShopRow } from '#game/config/PayShopCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier, PriorLow } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { NotifyID } from '#game/NotifyID';
import type { PayOrder } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { PayModel } from './PayModel';

/** Brings purchases to the platform's store, and the store's answers to whoever bought. */
export class PayController extends MVC.MController<PayModel> {
  /** Stores deliver what was left over as soon as the game starts: before it knows the player. */
  private early: [code: number, data: unknown][] = [];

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
    if (on) system.on('payFinish', this.payFinish, this);
    else system.off('payFinish', this.payFinish, this);
  }

  private loginFinish(): void {
    this.mode.loginFinish();
    for (const result of this.early.splice(0)) this.payFinish(...result);
  }

  private toPay(row: Readonly<PayShopRow>, done: (result: PayResult) => void, extra?: unknown): void {
    if (quorinSdk.isByteDance && (host.flags.ios || host.flags.macos)) {
      void AlertManager.showNormalTipsOnce('暂不支持，请使用安卓手机充值');
      return;
    }
    if (!quorinSdk.isNative && !quorinSdk.isWeChat && !quorinSdk.isByteDance) {
      done(PayResult.paid);
      return;
    }
    if (this.mode.isOrdered(row)) {
      Notifier.send(NotifyID.Game_LoadingView, true);
      return;
    }
    const order: PayOrder = {
      orderId: this.mode.begin(row, done),
      price: quorinSdk.isTest ? 1 : row.buyValue,
      goodsId: row.productId,
      goodsName: row.name,
      roleId: '',
      extraParams: extra,
    };
    Notifier.send(NotifyID.Game_LoadingView, true);
    if (row.type === PayKind.OneOff) quorinSdk.toPay(order);
    else quorinSdk.toSubscribe(order);
  }

  /** 200 = paid for, 0 = failed, -1 = paid for, but the delivery wasn't confirmed. */
  private payFinish(code: number, data?: unknown): void {
    if (!this.mode.recordVo) {
      this.early.push([code, data]);
      return;
    }
    log.info('payFinish-payController', code, data);
    Notifier.send(NotifyID.Game_LoadingView, false);
    const order = this.mode.find(data);
    if (code === PayResult.failed || code === PayResult.undelivered) {
      if (order) this.mode.fail(order, code, data);
      if (code === PayResult.failed) void AlertManager.showNormalTips('支付失败');
    } else {
      const done = order && this.mode.deliver(order);
      if (done) done(PayResult.paid);
      else if (order && data === order.id) Manager.Shop?.buyCharge(Cfg.PayShop.get(order.row)!);
      // By its product alone, it may as well be one that was given long ago.
      else this.restore(data);
    }
  }

  /** Bought earlier or on another device; what the player has already doesn't come twice. */
  private restore(product: unknown): void {
    const row = Cfg.PayShop.find({ productId: String(product) });
    if (!row) log.info('[payFinish]查询不到商品:', product);
    if (!row || !Manager.Shop || Manager.Shop.isOwned(row)) return;
    Manager.Shop.buyCharge(row);
    void AlertManager.showNormalTips('恢复购买成功');
  }
}
