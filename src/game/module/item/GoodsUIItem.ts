import { Component, component, field, Label, log, type Node, type Point, Sprite, tween, Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { StorageID } from '#game/StorageID';
import type { KnapsackVo } from '#game/vo/KnapsackVo';

/** Maximum number of steps in the count-up animation. */
const MAX_STEPS_WHEN_COUNTING_UP = 10;
const COUNT_UP_STEP_SECONDS = 0.03;
/** Position above the screen to which icons fly if their currency has no visible counter. */
const OFFSCREEN_POSITION = new Vec2(0, 800);

/** Counter that displays how much of a currency an item bag contains. The icons of gained currency fly to it. */
@component('GoodsUIItem')
export class GoodsUIItem extends Component {
  /** The visible counters of each currency. Icons fly to the latest counter. */
  static readonly List = new Map<number, GoodsUIItem[]>();

  /** ID of the currency. */
  @field(String) Ename = '';
  @field(String) KnapsackName: string = StorageID.KnapsackData;
  /** Label that displays the amount. By default, this is the first label below the node. */
  @field(Label) setlab: Label | null = null;

  label: Label | null = null;
  myKnapsackMgr: KnapsackVo.Mgr | null = null;

  static getItem(id: number): GoodsUIItem | undefined {
    return GoodsUIItem.List.get(id)?.at(-1);
  }

  static getIconPos(id: number): Point {
    return GoodsUIItem.getItem(id)?.iconWordPos ?? OFFSCREEN_POSITION;
  }

  static getNode(id: number): Node | undefined {
    return GoodsUIItem.getItem(id)?.node;
  }

  get value(): number {
    return Math.floor(this.myKnapsackMgr?.getVal(this.Ename) ?? 0);
  }

  /** Position of the icon, relative to the centre of the screen. */
  get iconWordPos(): Vec2 {
    return (this.node.getChildByName('head') ?? this.node).uiToScenePos;
  }

  get wordPos(): Vec2 {
    return this.node.worldPosition;
  }

  override onLoad(): void {
    this.label = this.setlab ?? this.node.getComByChild(Label) ?? this.node.getComponentInChildren(Label);
  }

  override onEnable(): void {
    const bag = Notifier.call(CallID.Fight_GetKnapsackMgr, this.KnapsackName);
    if (bag) this.set(this.KnapsackName, this.Ename, bag);
    else log.warn(`${this.KnapsackName}背包没创建`);
  }

  override onDisable(): void {
    this.changeListener(false);
    GoodsUIItem.List.get(Number(this.Ename))?.delete(this);
  }

  /** Makes the counter display a different currency or item bag. */
  set(bagName: string, id: string, bag: KnapsackVo.Mgr): void {
    GoodsUIItem.List.get(Number(this.Ename))?.delete(this);
    this.KnapsackName = bagName;
    this.Ename = id;
    this.myKnapsackMgr = bag;
    const key = Number(id);
    if (!GoodsUIItem.List.has(key)) GoodsUIItem.List.set(key, []);
    GoodsUIItem.List.get(key)!.add(this);
    this.changeListener(true);
    this.show(this.value);
    const icon = this.node.getChildByName('head')?.getComponent(Sprite);
    const image = Cfg.CurrencyConfig.get(key)?.icon;
    if (icon && image) void Manager.loader.loadSpriteToSprit(image, icon, this.node);
  }

  /** Updates the displayed amount. Gains are counted up step by step, and losses are displayed immediately. */
  resetLabel(): void {
    const { label, value } = this;
    if (!label) return;
    const start = Number(label.string) || 0;
    const gain = value - start;
    const steps = Math.min(gain, MAX_STEPS_WHEN_COUNTING_UP);
    const count = tween(label).stopLast();
    for (let n = 0; n < steps; n++) {
      const displayedAmount = Math.ceil(start + (gain / steps) * n);
      count.call(() => this.show(displayedAmount)).delay(COUNT_UP_STEP_SECONDS);
    }
    count.call(() => this.show(value)).start();
  }

  /** Click handler. Opens the view with this path. */
  openView(_event: unknown, path: string): void {
    if (path.includes('ui/')) UIManager.Open(path, MVC.openArgs());
  }

  toMainView(): void {}

  private changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Item_GoodsChange, this.onGoodsChanged, this);
  }

  private onGoodsChanged(bag?: string, id?: number | string): void {
    const isAffected = bag === undefined || (bag === this.KnapsackName && String(id) === this.Ename);
    if (isAffected) this.resetLabel();
  }

  private show(amount: number): void {
    if (this.label) this.label.string = amount;
  }
}
