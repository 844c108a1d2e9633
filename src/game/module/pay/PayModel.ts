import { host } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { PayResult } from '#game/config/PayResult';
import type { PayShopRow } from '#game/config/PayShopCfg';
import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/StorageID';
import { RecordVo } from '#game/vo/RecordVo';

type Done = (result: PayResult) => void;

interface Order {
  id: string;
  /** In the shop's table. */
  row: number;
}

/** Seconds that a store may take to show itself; then the player may order the same once more. */
const PATIENCE = 30;
/** So many are remembered: of older ones no store will speak any more. */
const MOST_ORDERS = 50;

class OrderRecord extends RecordVo.Data {
  /** Nothing was given for these yet; the oldest first. */
  orders: Order[] = [];
}

const productOf = ({ row }: Order): string | undefined => Cfg.PayShop.get(row)?.productId;

/** Whether a result names an order or a product: stores also send error texts, and nothing at all. */
const isName = (text: unknown): boolean =>
  String(text).startsWith(`${StorageID.GameTag}_`) || !!Cfg.PayShop.find({ productId: String(text) });

/** The purchases that are under way, also those that the store answers only after the game was started anew. */
export class PayModel extends MVC.BaseModel {
  static readonly instance = new PayModel();

  /** Made at the end of the login. */
  recordVo: RecordVo.Mgr<OrderRecord> | undefined;
  /** Who waits for an answer in this run, by the order's id; the latest stands last. */
  private readonly waiting = new Map<string, Done>();
  /** Rows of the shop that were just ordered, with the order. */
  private readonly fresh = new Map<number, string>();

  loginFinish(): void {
    this.recordVo = new RecordVo.Mgr('Pay', () => new OrderRecord(), { isAutoSave: true });
  }

  /** Whether the store has only just been asked for it: one that is slow must not be asked, and paid, twice. */
  isOrdered({ id }: Readonly<PayShopRow>): boolean {
    return this.fresh.has(id);
  }

  /** The new order's id. */
  begin(row: Readonly<PayShopRow>, done: Done): string {
    const id = `${StorageID.GameTag}_${row.id}_${host.now().toString(36)}_${Manager.vo.getNewId()}`;
    this.orders.push({ id, row: row.id });
    if (this.orders.length > MOST_ORDERS) this.orders.shift();
    this.waiting.set(id, done);
    this.fresh.set(row.id, id);
    Time.delay(PATIENCE, () => this.forgetFresh(row.id, id));
    return id;
  }

  /** The order that a result speaks of, by its own id or its product's; without either it is the latest that waits. */
  find(named: unknown): Order | undefined {
    const waiting = this.orders.filter(({ id }) => this.waiting.has(id));
    if (!isName(named)) return waiting.at(-1);
    const isNamed = (order: Order) => order.id === named || productOf(order) === named;
    return waiting.find(isNamed) ?? this.orders.find(isNamed);
  }

  /** It was paid for, and is given now. Nobody may wait for it any more. */
  deliver(order: Order): Done | undefined {
    const done = this.stopWaiting(order);
    this.orders.delete(order);
    return done;
  }

  /** A payment may still come, unless the store surely spoke of this order. */
  fail(order: Order, result: PayResult, named: unknown): void {
    const isSure = result === PayResult.failed && (isName(named) || this.waiting.size === 1);
    const done = this.stopWaiting(order);
    if (isSure) this.orders.delete(order);
    done?.(result);
  }

  private get orders(): Order[] {
    return this.recordVo!.vo.orders;
  }

  private stopWaiting({ id, row }: Order): Done | undefined {
    const done = this.waiting.get(id);
    this.waiting.delete(id);
    this.forgetFresh(row, id);
    return done;
  }

  private forgetFresh(row: number, order: string): void {
    if (this.fresh.get(row) === order) this.fresh.delete(row);
  }
}
