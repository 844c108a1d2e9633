import { Component, component, field, instantiate, log, Node, ScrollView, Vec2 } from '#engine';
import type { DataAdapter } from './DataAdapter';
import type { ListItem } from './ListItem';

/**
 * Shows one column, or one row, of any length with a few nodes: what has left the view at one end stands for the next
 * entry at the other. The template's root is named after its `ListItem` class.
 */
@component('ListView')
export class ListView<Entry = unknown> extends Component {
  @field(Node) itemPrefab: Node | null = null;
  @field(ScrollView) scrollView: ScrollView | null = null;
  /** Between the items, and at both ends. */
  @field(Number) spacing = 0;
  /** Seconds between two looks for items to move; 0 = only while it scrolls. */
  @field(Number) updateInterval = 0.15;

  isHor = false;
  spawnCount = 0;
  /** More nodes than the view holds. */
  extraNodeNum = 1;
  /** How far from the view's middle an item may be moved. */
  bufferZone = 0;
  items: Node[] = [];
  itemWidth = 0;
  itemHeight = 0;
  totalCount = 0;
  /** How far it was scrolled at the last look. */
  lastContentPos = 0;
  private adapter: DataAdapter<Entry> | null = null;
  private waited = 0;
  private change: ((a: unknown, b: unknown) => void) | null = null;
  private readonly place = new Vec2();

  private get content(): Node {
    return this.scrollView!.content!;
  }

  /** An item and the gap behind it, along the list. */
  private get step(): number {
    return (this.isHor ? this.itemWidth : this.itemHeight) + this.spacing;
  }

  override onLoad(): void {
    const { scrollView } = this;
    if (!scrollView) {
      log.error('ListView need a scrollView to showing.');
      return;
    }
    this.isHor = scrollView.horizontal;
    scrollView.vertical = !this.isHor;
    this.measureItem();
    const { content, isHor } = this;
    const view = content.parent!;
    if (isHor) {
      content.setAnchorPoint(0, 0.5);
      content.x = -view.width * view.anchorX;
      content.height = view.height;
    } else {
      content.setAnchorPoint(0.5, 1);
      content.y = view.height * (1 - view.anchorY);
      content.width = view.width;
    }
    const room = isHor ? scrollView.node.width : scrollView.node.height;
    this.bufferZone = (room + this.step) / 2;
  }

  override onDestroy(): void {
    this.itemPrefab?.destroy();
    this.itemPrefab = null;
  }

  override update(dt: number): void {
    this.waited += dt;
    if (!this.adapter || this.updateInterval <= 0 || this.waited < this.updateInterval) return;
    this.waited = 0;
    this.recycle();
  }

  /** Handler of the scroll view's events. */
  scrollEvent(_view: ScrollView, event: string): void {
    if (event === 'scrolling') this.recycle();
  }

  setAdapter(adapter: DataAdapter<Entry>): void {
    const { content, isHor } = this;
    const view = content.parent!;
    this.adapter = adapter;
    this.measureItem();
    this.totalCount = adapter.getCount();
    const length = this.totalCount * this.step + this.spacing;
    if (isHor) content.width = length;
    else content.height = length;
    const fitting = Math.ceil((isHor ? view.width : view.height) / this.step) + this.extraNodeNum;
    this.spawnCount = Math.min(fitting, this.totalCount);
    content.destroyAllChildren();
    this.items = Array.from({ length: this.spawnCount }, (_, id) => this.makeItem(id));
  }

  /** -1 = all items. */
  updateView(index = -1): void {
    const stale = index < 0 ? this.items : this.items.slice(index, index + 1);
    for (const item of stale) this.refresh(item, itemOf<Entry>(item).itemID);
  }

  setChange(callback: (a: unknown, b: unknown) => void): void {
    this.change = callback;
  }

  changeCall(a: unknown, b: unknown): void {
    this.change?.(a, b);
  }

  getAdapterData(): Entry[] | undefined {
    return this.adapter?.dataSet;
  }

  /** In the scroll view's space, in one shared vector. */
  getPositionInView(item: Node): Vec2 {
    const world = item.parent!.toWorld(item.position, this.place);
    return this.scrollView!.node.toLocal(world, this.place);
  }

  private measureItem(): void {
    this.itemWidth = this.itemPrefab?.width ?? 0;
    this.itemHeight = this.itemPrefab?.height ?? 0;
  }

  private makeItem(id: number): Node {
    const node = instantiate(this.itemPrefab!);
    node.parent = this.content;
    node.active = true;
    const way = id * this.step + (this.step + this.spacing) / 2;
    node.setPosition(this.isHor ? way : 0, this.isHor ? 0 : -way);
    const item = itemOf<Entry>(node);
    item.initItem(id, this.adapter!.getItem(id));
    item.listParent = this;
    return node;
  }

  private refresh(node: Node, id: number): void {
    itemOf<Entry>(node).updateItem(id, this.adapter!.getItem(id));
  }

  /** Places count along the list, from its start. */
  private recycle(): void {
    const { content, isHor, items, bufferZone } = this;
    const scrolled = isHor ? -content.x : content.y;
    const isGoingBack = scrolled < this.lastContentPos;
    this.lastContentPos = scrolled;
    const length = isHor ? content.width : content.height;
    const span = this.step * items.length;
    for (const item of items) {
      const inView = this.getPositionInView(item);
      const fromMiddle = isHor ? inView.x : -inView.y;
      const place = isHor ? item.x : -item.y;
      const id = itemOf<Entry>(item).itemID;
      let to = 0;
      if (isGoingBack && fromMiddle > bufferZone && place - span > 0) to = -1;
      else if (!isGoingBack && fromMiddle < -bufferZone && place + span < length) to = 1;
      if (to === 0) continue;
      const moved = place + to * span;
      item.setPosition(isHor ? moved : 0, isHor ? 0 : -moved);
      this.refresh(item, id + to * items.length);
    }
  }
}

/** Its class bears the name of its node. */
const itemOf = <Entry>(node: Node): ListItem<Entry> => node.getComponent(node.name) as ListItem<Entry>;
