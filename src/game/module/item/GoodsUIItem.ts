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

/** A gain is counted up in so many steps. */
const STEPS = 10;
const STEP_SECONDS = 0.03;
/** Where icons fly that have no counter: out at the top. */
const NOWHERE = new Vec2(0, 800);

/** Shows how much of a currency a bag holds; icons that are gained fly to it. */
@component('GoodsUIItem')
export class GoodsUIItem extends Component {
  /** The counters that are shown, by currency; the latest is the one that icons fly to. */
  static readonly List = new Map<number, GoodsUIItem[]>();

  /** The currency's id. */
  @field(String) Ename = '';
  @field(String) KnapsackName: string = StorageID.KnapsackData;
  /** Any label below the node unless given. */
  @field(Label) setlab: Label | null = null;

  label: Label | null = null;
  myKnapsackMgr: KnapsackVo.Mgr | null = null;

  static getItem(id: number): GoodsUIItem | undefined {
    return GoodsUIItem.List.get(id)?.at(-1);
  }

  static getIconPos(id: number): Point {
    return GoodsUIItem.getItem(id)?.iconWordPos ?? NOWHERE;
  }

  static getNode(id: number): Node | undefined {
    return GoodsUIItem.getItem(id)?.node;
  }

  get value(): number {
    return Math.floor(this.myKnapsackMgr?.getVal(this.Ename) ?? 0);
  }

  /** The icon's place from the screen's middle. */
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

  /** Shows another currency, or one of another bag. */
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
    const picture = Cfg.CurrencyConfig.get(key)?.icon;
    if (icon && picture) void Manager.loader.loadSpriteToSprit(picture, icon, this.node);
  }

  /** Counts up to what the bag holds now; less is shown at once. */
  resetLabel(): void {
    const { label, value } = this;
    if (!label) return;
    const start = Number(label.string) || 0;
    const gain = value - start;
    const steps = Math.min(gain, STEPS);
    const count = tween(label).stopLast();
    for (let n = 0; n < steps; n++) {
      const shown = Math.ceil(start + (gain / steps) * n);
      count.call(() => this.show(shown)).delay(STEP_SECONDS);
    }
    count.call(() => this.show(value)).start();
  }

  /** Click handler: its data is the path of a view. */
  openView(_event: unknown, path: string): void {
    if (path.includes('ui/')) UIManager.Open(path, MVC.openArgs());
  }

  toMainView(): void {}

  private changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Item_GoodsChange, this.onGoodsChange, this);
  }

  private onGoodsChange(bag?: string, id?: number | string): void {
    const isAsked = bag === undefined || (bag === this.KnapsackName && String(id) === this.Ename);
    if (isAsked) this.resetLabel();
  }

  private show(amount: number): void {
    if (this.label) this.label.string = amount;
  }
}
