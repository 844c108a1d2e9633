import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier, PriorHighest } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { ShopModel, type StoreProduct } from './ShopModel';

/** A store that isn't ready at the login is asked again, so many seconds later. */
const ASK_AGAIN = 2;

/** Has the record of purchases ready before anybody asks for it, and learns the store's prices. */
export class ShopController extends MVC.MController<ShopModel> {
  constructor() {
    super();
    this.setup(ShopModel.instance);
    Manager.Shop = this.mode;
    this.changeListener(true);
  }

  override get classname(): string {
    return 'ShopController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Login_Finish, this.loginFinish, this, PriorHighest);
    Notifier.changeListener(on, ListenID.Shop_ShopItemList, this.takePrices, this);
    Notifier.changeCall(on, CallID.Shop_GetInfo, this.getNothing, this);
    Notifier.changeCall(on, CallID.Shop_GetItem, this.getNothing, this);
  }

  private loginFinish(): void {
    this.mode.loginFinish();
    Notifier.call(CallID.Shop_GetProductList);
    Time.delay(ASK_AGAIN, () => Notifier.call(CallID.Shop_GetProductList));
  }

  private takePrices(products: StoreProduct[]): void {
    this.mode.payList = products.map((product) => ({ ...product, formPrice: product.formattedPrice }));
    Notifier.send(ListenID.Refresh_Item);
  }

  private getNothing(): void {}
}
