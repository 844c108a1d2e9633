import { component, field, Node } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { LobbyPage } from '../LobbyPage';

/** The shop, with all its sections one below the other. */
@component('M20_PrePare_Shop')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(MVC.DefaultTransition)
export class M20_PrePare_Shop extends LobbyPage {
  /** Sections with offers for real money. Hidden if the platform doesn't support payments. */
  @field(Node) forMoney!: Node;

  override changeListener(on: boolean): void {
    Notifier.changeCall(on, CallID.M20_GetShopView, this.getSelf, this);
  }

  override onOpen(): void {
    super.onOpen();
    this.loadData();
  }

  /** Shows the sections that are available on this platform. */
  loadData(): void {
    this.forMoney.setActive(quorinSdk.hasPay);
  }

  override setInfo(): void {
    // Request the current prices from the platform's store, which responds later.
    Notifier.call(CallID.Shop_GetProductList);
  }
}
