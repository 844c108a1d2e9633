import { log } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { TaskId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { StorageManager } from '#game/manager/StorageManager';
import { Autosave } from '#game/save/DelayedSave';
import { isFields } from '../kinds';
import { VoManager } from '../VoManager';
import { KMap } from './KMap';

export type GoodsKey = number | string;

/** One entry of a bag. */
export interface Goods {
  type: number;
  id: GoodsKey;
  num: number;
  /** Server time in ms from which on the entry is gone. */
  expireTime?: number;
}

const SPENDING_TASKS: Record<GoodsKey, TaskId | undefined> = {
  [CurrencyConfigDefine.Energy]: TaskId.SpendEnergy,
  [CurrencyConfigDefine.Coin]: TaskId.SpendCoins,
  [CurrencyConfigDefine.Diamond]: TaskId.SpendDiamonds,
};

const idOf = (key: string): GoodsKey => (/^\d+$/.test(key) ? Number(key) : key);

/** A named bag of goods counts; `T` is what a subclass keeps of each. */
export class Knapsack<T extends Goods = Goods> {
  isSendMsg = true;
  /** Whole-number keys come first in rising order, then the others as they were added. */
  list: Record<string, T> = {};
  private readonly autosave = new Autosave(1, () =>
    VoManager.instance.savePart(this.name, JSON.stringify(this.list)),
  );

  /** A bag that saves itself also loads what is stored under its name. */
  constructor(
    readonly isAutoSave = true,
    readonly name = '',
  ) {
    if (isAutoSave) {
      this.load();
      this.SaveData();
    }
    KMap.set(name, this as unknown as Knapsack);
  }

  get keys(): string[] {
    return Object.keys(this.list);
  }

  get size(): number {
    return this.keys.length;
  }

  /** The count; 0 without an entry. */
  has(key: GoodsKey): number {
    return this.getVal(key);
  }

  getItem(key: GoodsKey): T | undefined {
    const entry = this.entry(key);
    if (!entry?.expireTime || Time.serverTimeMs < entry.expireTime) return entry;
    delete this.list[entry.id];
    this.SaveData();
    return undefined;
  }

  getVal(key: GoodsKey): number {
    return this.getItem(key)?.num ?? 0;
  }

  /** Adds to the entry of the same id, which keeps everything but its count; without one, a copy of the goods is it. */
  add(goods: T, notify = true): void {
    const entry = this.entry(goods.id);
    const num = (entry?.num ?? 0) + goods.num;
    if (!this.isAmount(num, goods.id)) return;
    if (entry) entry.num = num;
    else this.list[goods.id] = { ...goods };
    this.changed(goods.id, notify);
  }

  /** Puts a copy of the goods in the place of any entry of their id. */
  set(goods: T): void {
    if (!this.isAmount(goods.num, goods.id)) return;
    this.list[goods.id] = { ...goods };
    this.changed(goods.id);
  }

  setVal(key: GoodsKey, num = 1, notify = true): void {
    if (!this.has(key)) {
      this.addGoods(key, num, GameSeting.GoodsType.Money, notify);
      return;
    }
    if (!this.isAmount(num, key)) return;
    this.list[key].num = num;
    this.changed(key, notify);
  }

  addGoods(key: GoodsKey, num = 1, type = GameSeting.GoodsType.Money, notify = true): void {
    this.add({ type, id: key, num } as T, notify);
  }

  /** Spends at once; true when there was enough. */
  async useUp(key: GoodsKey, num = 1): Promise<boolean> {
    const entry = this.entry(key);
    if (!entry || entry.num < num || !this.isAmount(num, key)) return false;
    const task = SPENDING_TASKS[key];
    if (task) Notifier.send(ListenID.Task_UpdateProgress, task, num);
    entry.num -= num;
    if (entry.num === 0) delete this.list[key];
    this.changed(key);
    return true;
  }

  del(key: GoodsKey): void {
    delete this.list[key];
    this.SaveData();
  }

  /** Forgets what is stored; the entries stay until the next start, and the next save writes them back. */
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

  /** Saves a second after the last change. */
  SaveData(): void {
    if (this.isAutoSave) this.autosave.schedule();
  }

  SendEvent(key: GoodsKey): void {
    if (this.isSendMsg) Notifier.send(ListenID.Item_GoodsChange, this.name, key, this.getVal(key));
  }

  private changed(key: GoodsKey, notify = true): void {
    this.SaveData();
    if (notify) this.SendEvent(key);
  }

  /** A count that isn't a number could not be stored: the player would lose the whole entry. */
  private isAmount(num: number, key: GoodsKey): boolean {
    if (Number.isFinite(num)) return true;
    log.error(`${this.name}: ${key} can't change by ${num}`);
    return false;
  }

  /** Keys such as "constructor" are no entries. */
  private entry(key: GoodsKey): T | undefined {
    return Object.hasOwn(this.list, key) ? this.list[key] : undefined;
  }

  /** Entries without a count are left out. An id that isn't its key's is broken. */
  private load(): void {
    const stored = StorageManager.instance.getObject<Record<string, T>>(this.name);
    if (!isFields(stored)) return;
    for (const [key, goods] of Object.entries(stored)) {
      if (!isFields(goods) || typeof goods.num !== 'number') continue;
      const id = String(goods.id) === key ? goods.id : idOf(key);
      this.list[key] = { ...goods, id };
    }
  }
}
