import { Component, component, field, Label, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { PayId } from '#game/config/ids';
import type { PayShopRow } from '#game/config/PayShopCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { AlertManager } from '#game/module/alert/AlertManager';
import { ShopModel } from './ShopModel';

/** Sells the starter pack, which can only be bought once. */
@component('StarterPackButton')
export class StarterPackButton extends Component {
  @field(Label) price!: Label;

  private get row(): Readonly<PayShopRow> {
    return Cfg.PayShop.get(PayId.NewUserPack)!;
  }

  override onEnable(): void {
    this.changeListener(true);
    this.show();
  }

  override onDisable(): void {
    this.changeListener(false);
  }

  /** Click handler for the buy button. */
  buy(): void {
    const shop = ShopModel.instance;
    if (shop.ownsProduct(this.row)) void AlertManager.showNormalTips('已购买!');
    else shop.Buy(this.row);
  }

  private changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Shop_InfoUpDate, this.show, this);
    Notifier.changeListener(on, ListenID.Refresh_Item, this.show, this);
  }

  private show(): void {
    const shop = ShopModel.instance;
    const isBought = shop.ownsProduct(this.row);
    this.price.string = isBought ? '已购买' : shop.getFromPrice(this.row);
    this.node.setGray(isBought, Sprite);
  }
}
