import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier, PriorHighest } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { ShopModel, type StoreProduct } from './ShopModel';

/** Seconds until the prices are requested a second time, in case the store wasn't ready at login. */
const SECONDS_UNTIL_SECOND_PRICE_REQUEST = 2;

/** Loads the saved purchases before other controllers need them, and requests the prices from the store. */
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
    Notifier.changeListener(on, ListenID.Shop_ShopItemList, this.setProducts, this);
    Notifier.changeCall(on, CallID.Shop_GetInfo, this.doNothing, this);
    Notifier.changeCall(on, CallID.Shop_GetItem, this.doNothing, this);
  }

  private loginFinish(): void {
    this.mode.loginFinish();
    Notifier.call(CallID.Shop_GetProductList);
    Time.delay(SECONDS_UNTIL_SECOND_PRICE_REQUEST, () => Notifier.call(CallID.Shop_GetProductList));
  }

  private setProducts(products: StoreProduct[]): void {
    this.mode.payList = products.map((product) => ({ ...product, formPrice: product.formattedPrice }));
    Notifier.send(ListenID.Refresh_Item);
  }

  private doNothing(): void {}
}
