import { log } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { TaskId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { StorageManager } from '#game/manager/StorageManager';
import { Autosave } from '#game/save/DelayedSave';
import { isJsonObject } from '../fields';
import { VoManager } from '../VoManager';
import { KMap } from './KMap';

export type GoodsKey = number | string;

/** Items of one kind in a bag. */
export interface Goods {
  type: number;
  id: GoodsKey;
  num: number;
  /** Server time in milliseconds when the items expire. */
  expireTime?: number;
}

const SPENDING_TASK_ID_BY_CURRENCY: Record<GoodsKey, TaskId | undefined> = {
  [CurrencyConfigDefine.Energy]: TaskId.SpendEnergy,
  [CurrencyConfigDefine.Coin]: TaskId.SpendCoins,
  [CurrencyConfigDefine.Diamond]: TaskId.SpendDiamonds,
};

const parseGoodsKey = (key: string): GoodsKey => (/^\d+$/.test(key) ? Number(key) : key);

/** A bag that stores how many items of each kind the player has. */
export class Inventory<T extends Goods = Goods> {
  isSendMsg = true;
  /**
   * Items by id. Numeric ids come first, in ascending order. The others follow in the order in which they were added.
   */
  list: Record<string, T> = {};
  private readonly autosave = new Autosave(1, () =>
    VoManager.instance.saveEntry(this.name, JSON.stringify(this.list)),
  );

  /** @param isAutoSave - Whether the bag is loaded from the save and saved after each change. */
  constructor(
    readonly isAutoSave = true,
    readonly name = '',
  ) {
    if (isAutoSave) {
      this.load();
      this.SaveData();
    }
    KMap.set(name, this as unknown as Inventory);
  }

  get keys(): string[] {
    return Object.keys(this.list);
  }

  get size(): number {
    return this.keys.length;
  }

  /** Returns the number of items with this id. */
  has(key: GoodsKey): number {
    return this.getVal(key);
  }

  getItem(key: GoodsKey): T | undefined {
    const entry = this.findEntry(key);
    if (!entry?.expireTime || Time.serverTimeMs < entry.expireTime) return entry;
    delete this.list[entry.id];
    this.SaveData();
    return undefined;
  }

  getVal(key: GoodsKey): number {
    return this.getItem(key)?.num ?? 0;
  }

  /** Adds items. If the bag already contains items with this id, only their number changes. */
  add(goods: T, notify = true): void {
    const entry = this.findEntry(goods.id);
    const num = (entry?.num ?? 0) + goods.num;
    if (!this.validateAmount(num, goods.id)) return;
    if (entry) entry.num = num;
    else this.list[goods.id] = { ...goods };
    this.onChange(goods.id, notify);
  }

  /** Replaces the items with the same id. */
  set(goods: T): void {
    if (!this.validateAmount(goods.num, goods.id)) return;
    this.list[goods.id] = { ...goods };
    this.onChange(goods.id);
  }

  setVal(key: GoodsKey, num = 1, notify = true): void {
    if (!this.has(key)) {
      this.addGoods(key, num, GameSeting.GoodsType.Money, notify);
      return;
    }
    if (!this.validateAmount(num, key)) return;
    this.list[key].num = num;
    this.onChange(key, notify);
  }

  addGoods(key: GoodsKey, num = 1, type = GameSeting.GoodsType.Money, notify = true): void {
    this.add({ type, id: key, num } as T, notify);
  }

  /**
   * Removes items from the bag if there are enough of them. The promise resolves to whether there were enough, but the
   * items are removed immediately.
   */
  async useUp(key: GoodsKey, num = 1): Promise<boolean> {
    const entry = this.findEntry(key);
    if (!entry || entry.num < num || !this.validateAmount(num, key)) return false;
    const task = SPENDING_TASK_ID_BY_CURRENCY[key];
    if (task) Notifier.send(ListenID.Task_UpdateProgress, task, num);
    entry.num -= num;
    if (entry.num === 0) delete this.list[key];
    this.onChange(key);
    return true;
  }

  del(key: GoodsKey): void {
    delete this.list[key];
    this.SaveData();
  }

  /** Removes the bag from the save. The items in memory stay, and the next change saves them again. */
  clear(): void {
    StorageManager.instance.remove(this.name);
  }

  getList(): T[] {
    return Object.values(this.list);
  }

  forEach(visit: (goods: T, position: number, key: string) => void): void {
    Object.entries(this.list).forEach(([key, goods], position) => {
      visit(goods, position, key);
    });
  }

  filter(test: (goods: T) => boolean): T[] {
    return this.getList().filter(test);
  }

  /** Saves the bag one second after the last change. */
  SaveData(): void {
    if (this.isAutoSave) this.autosave.schedule();
  }

  SendEvent(key: GoodsKey): void {
    if (this.isSendMsg) Notifier.send(ListenID.Item_GoodsChange, this.name, key, this.getVal(key));
  }

  private onChange(key: GoodsKey, notify = true): void {
    this.SaveData();
    if (notify) this.SendEvent(key);
  }

  /** Returns false for NaN and infinity, because JSON can't store them and the player would lose the items. */
  private validateAmount(num: number, key: GoodsKey): boolean {
    if (Number.isFinite(num)) return true;
    log.error(`${this.name}: ${key} can't change by ${num}`);
    return false;
  }

  /** Returns the items with this id. Inherited properties, such as "constructor", are ignored. */
  private findEntry(key: GoodsKey): T | undefined {
    return Object.hasOwn(this.list, key) ? this.list[key] : undefined;
  }

  /** Loads the saved items. Entries without a number are skipped, and ids that differ from their keys are corrected. */
  private load(): void {
    const stored = StorageManager.instance.getObject<Record<string, T>>(this.name);
    if (!isJsonObject(stored)) return;
    for (const [key, goods] of Object.entries(stored)) {
      if (!isJsonObject(goods) || typeof goods.num !== 'number') continue;
      const id = String(goods.id) === key ? goods.id : parseGoodsKey(key);
      this.list[key] = { ...goods, id };
    }
  }
}
