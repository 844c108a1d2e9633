import { platform } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { PayResult } from '#game/config/PayResult';
import type { PayShopRow } from '#game/config/PayShopCfg';
import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/StorageID';
import { RecordVo } from '#game/vo/RecordVo';

type PaymentCallback = (result: PayResult) => void;

interface Order {
  id: string;
  /** ID of the product's row in the `PayShop` table. */
  row: number;
}

/** Seconds until the player can order the same product again. By then, the store should have opened. */
const PRODUCT_ORDER_COOLDOWN_SECONDS = 30;
/** Maximum number of stored orders. Stores don't report results for older orders. */
const MAX_STORED_ORDERS = 50;

class SavedOrders extends RecordVo.Data {
  /** Orders that haven't been delivered yet, starting with the oldest. */
  orders: Order[] = [];
}

const getProductId = ({ row }: Order): string | undefined => Cfg.PayShop.get(row)?.productId;

/**
 * Whether a store's result contains the ID of an order or product. Other results contain an error text or nothing at
 * all.
 */
const isOrderOrProductId = (text: unknown): boolean =>
  String(text).startsWith(`${StorageID.GameTag}_`) || !!Cfg.PayShop.find({ productId: String(text) });

/** Manages unfinished purchases, including those that the store only reports after the game has been restarted. */
export class PayModel extends MVC.BaseModel {
  static readonly instance = new PayModel();

  /** Created when the login is finished. */
  recordVo: RecordVo.Mgr<SavedOrders> | undefined;
  /**
   * Callbacks of the orders that are waiting for a result in this session, keyed by order ID. The latest order is last.
   */
  private readonly callbacksByOrderId = new Map<string, PaymentCallback>();
  /** IDs of recent orders, keyed by product row ID. */
  private readonly recentOrderIds = new Map<number, string>();

  loginFinish(): void {
    this.recordVo = new RecordVo.Mgr('Pay', () => new SavedOrders(), { isAutoSave: true });
  }

  /**
   * Whether a product was ordered a moment ago. If the store is slow, the same product must not be ordered again,
   * because the player would pay twice.
   */
  wasOrderedRecently({ id }: Readonly<PayShopRow>): boolean {
    return this.recentOrderIds.has(id);
  }

  /** Creates a new order and returns its ID. */
  addOrder(row: Readonly<PayShopRow>, callback: PaymentCallback): string {
    const id = `${StorageID.GameTag}_${row.id}_${platform.now().toString(36)}_${Manager.vo.getNewId()}`;
    this.orders.push({ id, row: row.id });
    if (this.orders.length > MAX_STORED_ORDERS) this.orders.shift();
    this.callbacksByOrderId.set(id, callback);
    this.recentOrderIds.set(row.id, id);
    Time.delay(PRODUCT_ORDER_COOLDOWN_SECONDS, () => this.clearRecentOrder(row.id, id));
    return id;
  }

  /**
   * Returns the order that a store's result belongs to. The result should contain the ID of the order or product. If it
   * contains neither, returns the latest order that is waiting.
   */
  findOrderForPaymentResult(result: unknown): Order | undefined {
    const waiting = this.orders.filter(({ id }) => this.callbacksByOrderId.has(id));
    if (!isOrderOrProductId(result)) return waiting.at(-1);
    const isMatch = (order: Order) => order.id === result || getProductId(order) === result;
    return waiting.find(isMatch) ?? this.orders.find(isMatch);
  }

  /**
   * Removes an order that was paid and is now being delivered. Returns the callback if the order was still waiting for
   * its result.
   */
  removePaidOrder(order: Order): PaymentCallback | undefined {
    const callback = this.takeCallback(order);
    this.orders.delete(order);
    return callback;
  }

  /**
   * Reports a failed payment to the code that requested it. The order is only removed if the result certainly belongs
   * to it. Otherwise, its payment may still arrive.
   */
  handleFailedPayment(order: Order, result: PayResult, content: unknown): void {
    const isCertain =
      result === PayResult.Failed && (isOrderOrProductId(content) || this.callbacksByOrderId.size === 1);
    const callback = this.takeCallback(order);
    if (isCertain) this.orders.delete(order);
    callback?.(result);
  }

  private get orders(): Order[] {
    return this.recordVo!.vo.orders;
  }

  private takeCallback({ id, row }: Order): PaymentCallback | undefined {
    const callback = this.callbacksByOrderId.get(id);
    this.callbacksByOrderId.delete(id);
    this.clearRecentOrder(row, id);
    return callback;
  }

  private clearRecentOrder(row: number, order: string): void {
    if (this.recentOrderIds.get(row) === order) this.recentOrderIds.delete(row);
  }
}
