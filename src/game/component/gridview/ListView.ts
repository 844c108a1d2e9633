import { Component, component, field, instantiate, log, Node, ScrollView, Vec2 } from '#engine';
import type { DataAdapter } from './DataAdapter';
import type { ListItem } from './ListItem';

/**
 * Displays a row or a column of any length with a small number of nodes. When an item leaves the view at one end, its
 * node is reused at the other end. The root node of the template must have the same name as its `ListItem` class. No
 * prefab uses this component.
 */
@component('ListView')
export class ListView<Entry = unknown> extends Component {
  @field(Node) itemPrefab: Node | null = null;
  @field(ScrollView) scrollView: ScrollView | null = null;
  /** Space between the items and at both ends. */
  @field(Number) spacing = 0;
  /**
   * Seconds between two checks for items that have left the view. If 0, the list only checks while the player scrolls.
   */
  @field(Number) updateInterval = 0.15;

  isHor = false;
  spawnCount = 0;
  /** Number of nodes beyond those that fit into the view. */
  extraNodeNum = 1;
  /** Distance from the centre of the view beyond which an item can be moved to the other end. */
  bufferZone = 0;
  items: Node[] = [];
  itemWidth = 0;
  itemHeight = 0;
  totalCount = 0;
  /** Scroll position at the last check. */
  lastContentPos = 0;
  private adapter: DataAdapter<Entry> | null = null;
  private secondsSinceUpdate = 0;
  private change: ((a: unknown, b: unknown) => void) | null = null;
  private readonly tempPosition = new Vec2();

  private get content(): Node {
    return this.scrollView!.content!;
  }

  /** Length of an item, including the gap after it. */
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
    this.updateItemSize();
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
    const viewLength = isHor ? scrollView.node.width : scrollView.node.height;
    this.bufferZone = (viewLength + this.step) / 2;
  }

  override onDestroy(): void {
    this.itemPrefab?.destroy();
    this.itemPrefab = null;
  }

  override update(dt: number): void {
    this.secondsSinceUpdate += dt;
    if (!this.adapter || this.updateInterval <= 0 || this.secondsSinceUpdate < this.updateInterval) return;
    this.secondsSinceUpdate = 0;
    this.recycleItems();
  }

  /** Handles the scroll view's events. */
  scrollEvent(_view: ScrollView, event: string): void {
    if (event === 'scrolling') this.recycleItems();
  }

  setAdapter(adapter: DataAdapter<Entry>): void {
    const { content, isHor } = this;
    const view = content.parent!;
    this.adapter = adapter;
    this.updateItemSize();
    this.totalCount = adapter.getCount();
    const length = this.totalCount * this.step + this.spacing;
    if (isHor) content.width = length;
    else content.height = length;
    const neededNodes = Math.ceil((isHor ? view.width : view.height) / this.step) + this.extraNodeNum;
    this.spawnCount = Math.min(neededNodes, this.totalCount);
    content.destroyAllChildren();
    this.items = Array.from({ length: this.spawnCount }, (_, id) => this.createItem(id));
  }

  /** Refreshes the item at `index`, or all items if it is -1. */
  updateView(index = -1): void {
    const itemsToRefresh = index < 0 ? this.items : this.items.slice(index, index + 1);
    for (const item of itemsToRefresh) this.refresh(item, getListItem<Entry>(item).itemID);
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

  /**
   * Returns the position of an item relative to the scroll view. The returned vector is reused, so copy it to keep it.
   */
  getPositionInView(item: Node): Vec2 {
    const world = item.parent!.localToWorld(item.position, this.tempPosition);
    return this.scrollView!.node.worldToLocal(world, this.tempPosition);
  }

  private updateItemSize(): void {
    this.itemWidth = this.itemPrefab?.width ?? 0;
    this.itemHeight = this.itemPrefab?.height ?? 0;
  }

  private createItem(id: number): Node {
    const node = instantiate(this.itemPrefab!);
    node.parent = this.content;
    node.active = true;
    const distance = id * this.step + (this.step + this.spacing) / 2;
    node.setPosition(this.isHor ? distance : 0, this.isHor ? 0 : -distance);
    const item = getListItem<Entry>(node);
    item.initItem(id, this.adapter!.getItem(id));
    item.listParent = this;
    return node;
  }

  private refresh(node: Node, id: number): void {
    getListItem<Entry>(node).updateItem(id, this.adapter!.getItem(id));
  }

  /**
   * Moves items that have left the view to the other end of the list. All positions are distances from the start of the
   * list.
   */
  private recycleItems(): void {
    const { content, isHor, items, bufferZone } = this;
    const scrollPosition = isHor ? -content.x : content.y;
    const isGoingBack = scrollPosition < this.lastContentPos;
    this.lastContentPos = scrollPosition;
    const length = isHor ? content.width : content.height;
    const totalItemLength = this.step * items.length;
    for (const item of items) {
      const inView = this.getPositionInView(item);
      const distanceFromCenter = isHor ? inView.x : -inView.y;
      const position = isHor ? item.x : -item.y;
      const id = getListItem<Entry>(item).itemID;
      let direction = 0;
      if (isGoingBack && distanceFromCenter > bufferZone && position - totalItemLength > 0) direction = -1;
      else if (!isGoingBack && distanceFromCenter < -bufferZone && position + totalItemLength < length)
        direction = 1;
      if (direction === 0) continue;
      const newPosition = position + direction * totalItemLength;
      item.setPosition(isHor ? newPosition : 0, isHor ? 0 : -newPosition);
      this.refresh(item, id + direction * items.length);
    }
  }
}

/** Returns a node's `ListItem` component. The node is named after the component's class. */
const getListItem = <Entry>(node: Node): ListItem<Entry> => node.getComponent(node.name) as ListItem<Entry>;
