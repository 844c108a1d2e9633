import { host } from '#engine';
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
  /** Id of the row in the shop's table. */
  row: number;
}

/** Seconds that a store may take to appear. After that, the player can order the same product again. */
const REORDER_DELAY_SECONDS = 30;
/** Maximum number of stored orders. Stores don't report any results for older ones. */
const MAX_ORDERS = 50;

class OrderRecord extends RecordVo.Data {
  /** Orders that haven't been delivered yet, starting with the oldest. */
  orders: Order[] = [];
}

const getProduct = ({ row }: Order): string | undefined => Cfg.PayShop.get(row)?.productId;

/** Whether a result contains the id of an order or a product. Stores also send error texts, or nothing at all. */
const isOrderOrProduct = (text: unknown): boolean =>
  String(text).startsWith(`${StorageID.GameTag}_`) || !!Cfg.PayShop.find({ productId: String(text) });

/** Manages unfinished purchases, including those that the store only reports after the game was restarted. */
export class PayModel extends MVC.BaseModel {
  static readonly instance = new PayModel();

  /** Created at the end of the login. */
  recordVo: RecordVo.Mgr<OrderRecord> | undefined;
  /**
   * Callbacks of the orders that wait for a result in this session, keyed by the order's id. The latest order is last.
   */
  private readonly callbacks = new Map<string, PaymentCallback>();
  /** Ids of the latest orders, keyed by their row in the shop. */
  private readonly recentOrders = new Map<number, string>();

  loginFinish(): void {
    this.recordVo = new RecordVo.Mgr('Pay', () => new OrderRecord(), { isAutoSave: true });
  }

  /**
   * Whether this product was ordered a moment ago. A slow store must not get the same order twice, because the player
   * would pay twice.
   */
  wasOrderedRecently({ id }: Readonly<PayShopRow>): boolean {
    return this.recentOrders.has(id);
  }

  /** Creates a new order and returns its id. */
  addOrder(row: Readonly<PayShopRow>, callback: PaymentCallback): string {
    const id = `${StorageID.GameTag}_${row.id}_${host.now().toString(36)}_${Manager.vo.getNewId()}`;
    this.orders.push({ id, row: row.id });
    if (this.orders.length > MAX_ORDERS) this.orders.shift();
    this.callbacks.set(id, callback);
    this.recentOrders.set(row.id, id);
    Time.delay(REORDER_DELAY_SECONDS, () => this.clearRecentOrder(row.id, id));
    return id;
  }

  /**
   * Returns the order whose id or product is in a store's result. If the result contains neither, returns the latest
   * order that is waiting.
   */
  findOrder(result: unknown): Order | undefined {
    const waiting = this.orders.filter(({ id }) => this.callbacks.has(id));
    if (!isOrderOrProduct(result)) return waiting.at(-1);
    const isMatch = (order: Order) => order.id === result || getProduct(order) === result;
    return waiting.find(isMatch) ?? this.orders.find(isMatch);
  }

  /** Removes an order that was paid and is being delivered. Returns its callback, if it is still waiting. */
  completeOrder(order: Order): PaymentCallback | undefined {
    const callback = this.takeCallback(order);
    this.orders.delete(order);
    return callback;
  }

  /**
   * Reports the failure. The order is only removed if the store's result certainly belongs to it. Otherwise, a payment
   * for it may still arrive.
   */
  failOrder(order: Order, result: PayResult, content: unknown): void {
    const isCertain = result === PayResult.Failed && (isOrderOrProduct(content) || this.callbacks.size === 1);
    const callback = this.takeCallback(order);
    if (isCertain) this.orders.delete(order);
    callback?.(result);
  }

  private get orders(): Order[] {
    return this.recordVo!.vo.orders;
  }

  private takeCallback({ id, row }: Order): PaymentCallback | undefined {
    const callback = this.callbacks.get(id);
    this.callbacks.delete(id);
    this.clearRecentOrder(row, id);
    return callback;
  }

  private clearRecentOrder(row: number, order: string): void {
    if (this.recentOrders.get(row) === order) this.recentOrders.delete(row);
  }
}
