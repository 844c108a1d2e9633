import {
  Component,
  component,
  field,
  instantiate,
  log,
  Node,
  Prefab,
  ScrollView,
  Vec2,
  Widget,
} from '#engine';
import { GRID_TYPE } from './GRID_TYPE';
import { GridViewCell } from './GridViewCell';
import { GridViewFreshWork } from './GridViewFreshWork';
import { AutoScaleComponent } from './layout/AutoScaleComponent';
import { TwoDHorizontalLayoutObject } from './layout/TwoDHorizontalLayoutObject';
import { LAYOUT_HORIZONTAL_TYPE, LAYOUT_VERTICAL_TYPE, TwoDLayoutObject } from './layout/TwoDLayoutObject';
import { MathSection } from './mathsection/MathSection';
import { MathUtils } from './mathsection/MathUtils';
import { type NodeCreatedCallback, PoolArray } from './PoolArray';

/** Displays a list of any length in a scroll view by reusing a small number of cells. */
@component('GridView')
export class GridView<Entry = unknown> extends Component {
  @field(GRID_TYPE) grid_view_type = GRID_TYPE.GRID_VERTICAL;
  /** Horizontal alignment of the cells. Only used in vertical grids. */
  @field(LAYOUT_HORIZONTAL_TYPE) horizontal_layout = LAYOUT_HORIZONTAL_TYPE.CENTER;
  /** Vertical alignment of the cells. Only used in horizontal grids. */
  @field(LAYOUT_VERTICAL_TYPE) vertical_layout = LAYOUT_VERTICAL_TYPE.TOP;
  @field(Vec2) space = new Vec2();
  @field(ScrollView) scrollview!: ScrollView;
  @field(Prefab) templete!: Prefab;
  /** Number of cells per row in a vertical grid, or per column in a horizontal one. */
  @field(Number) key_count = 1;
  @field(Node) content!: Node;
  /** Whether the cells are scaled down if a row of them doesn't fit. */
  @field(Boolean) enableAutoScale = true;

  dataCallBack: ((node: Node, data: Entry, index: number) => void) | null = null;
  /** Any data that the owner of the grid wants to pass to the cells. */
  param: unknown;
  private data_list: Entry[] = [];
  private viewport_length = 0;
  private layout_obj = new TwoDLayoutObject();
  private last_visible_range = new MathSection();
  private readonly pool_array = new PoolArray();
  private readonly _freshWorks = new GridViewFreshWork();
  private has_init = false;
  private _scaleRatio = 1;

  get myList(): Entry[] {
    return this.data_list;
  }

  setGapTime(seconds = 0.02): void {
    this._freshWorks.gapTime = seconds;
  }

  addNodeCreateEvent(callback: NodeCreatedCallback): void {
    this.pool_array.firstLoad.push(callback);
  }

  loadData(list: Entry[] | null | undefined, reinit = false): void {
    // Don't use the length of `data_list`, because owners may modify the same list and pass it again.
    const previousCount = this.layout_obj.count;
    this.init(reinit);
    const entries = list ?? [];
    this.data_list = entries;
    this.layout_obj.count = entries.length;
    this.resizeContent();
    if (entries.length < previousCount) this.moveToTop();
    // Pending cells, including those that were added by `moveToTop`, are queued again below.
    this._freshWorks.clear();
    if (entries.length === 0) {
      this.hideCells(this.last_visible_range);
      this.last_visible_range = new MathSection();
      return;
    }
    this.onLoadData();
    this.doFresh();
  }

  /** Called when a new list has been laid out, before its cells are filled. Not called for empty lists. */
  onLoadData(): void {}

  moveToTop(): void {
    this.scrollview?.scrollToOffset(Vec2.ZERO);
  }

  /** Scrolls the list so that the cell is at the start of the view, or as close to it as possible. */
  scrollToCell(index: number): void {
    const { x, y } = this.layout_obj.getPosByIndex(index);
    const { item_size: item } = this.layout_obj;
    const offset = new Vec2(x - item.x / 2, -y - item.y / 2);
    this.scrollview.scrollToOffset(offset, this.isVertical ? 0.1 : 0.15);
    this.doFresh();
  }

  /**
   * Lays out the list again if the size of the view has changed, for example because a phone's browser has hidden its
   * toolbars.
   */
  override update(): void {
    if (this.has_init && this.viewport_length !== this.currentViewportLength)
      this.loadData(this.data_list, true);
  }

  override onDestroy(): void {
    this.pool_array.clear();
    this.dataCallBack = null;
    this._freshWorks.clear();
  }

  private get isVertical(): boolean {
    return this.grid_view_type === GRID_TYPE.GRID_VERTICAL;
  }

  private get currentViewportLength(): number {
    return this.isVertical ? this.node.height : this.node.width;
  }

  private get step(): number {
    const { item_size: item } = this.layout_obj;
    return this.isVertical ? item.y + this.space.y : item.x + this.space.x;
  }

  private init(reinit: boolean): void {
    if (this.has_init && !reinit) return;
    const isFirst = !this.has_init;
    this.has_init = true;
    this.node.on('scrolling', this.refresh, this);
    this.getComponent(Widget)?.updateAlignment();

    const template = this.measureTemplate();
    this.scrollview.horizontal = !this.isVertical;
    this.scrollview.vertical = this.isVertical;
    this.viewport_length = this.currentViewportLength;
    this.layout_obj = this.createLayout(template);
    if (isFirst) this.initPool(template.size);
    this.ensurePoolSize();
    this.node.children[0]?.getComponent(Widget)?.updateAlignment();
  }

  private measureTemplate(): { size: Vec2; anchor: Vec2 } {
    const sample = instantiate(this.templete);
    const widget = sample.getComponent(Widget);
    if (widget?.enabled) {
      sample.parent = this.node;
      widget.updateAlignment();
    }
    const size = new Vec2(sample.width * sample.scaleX, sample.height * sample.scaleY);
    const anchor = new Vec2(sample.anchorX, sample.anchorY);
    sample.destroy();
    if (size.x === 0 || size.y === 0) log.warn('GridViewItemSize is invaild', size.x, size.y);
    return { size, anchor };
  }

  private createLayout({ size, anchor }: { size: Vec2; anchor: Vec2 }): TwoDLayoutObject {
    const layout = this.isVertical ? new TwoDLayoutObject() : new TwoDHorizontalLayoutObject();
    if (this.isVertical) layout.horizontal_layout_type = this.horizontal_layout;
    else layout.vertical_layout_type = this.vertical_layout;
    layout.key_count = this.key_count;
    layout.space = this.space;
    layout.item_anchor_point = anchor;
    layout.item_size = size;
    return layout;
  }

  private initPool(itemSize: Vec2): void {
    if (this.enableAutoScale) {
      const autoScale = new AutoScaleComponent();
      autoScale.itemSize = itemSize;
      autoScale.parentSize = new Vec2(this.node.width, this.node.height);
      autoScale.type = this.grid_view_type;
      autoScale.space = this.space;
      autoScale.keyCount = this.key_count;
      this._scaleRatio = autoScale.getScale();
    }
    this.pool_array.parent = this.content;
    this.pool_array.template = this.templete;
    this.pool_array.firstLoad.unshift((node, _index, slot) => {
      node.name = `${this.templete.name}_${slot}`;
      node.scale *= this._scaleRatio;
      node.getComponent(GridViewCell)?.onInit();
    });
  }

  /**
   * Makes sure that there are enough nodes for all visible cells. The number of nodes determines which node a cell
   * uses, so all cells are hidden before it changes.
   */
  private ensurePoolSize(): void {
    const neededNodes = (Math.ceil(this.viewport_length / this.step) + 1) * this.key_count;
    if (neededNodes <= this.pool_array.max_count) return;
    this.hideCells(this.last_visible_range);
    this.last_visible_range = new MathSection();
    this.pool_array.max_count = neededNodes;
  }

  private resizeContent(): void {
    const bounding = this.layout_obj.getBoundingRect();
    const { width, height } = this.node;
    // The calculated size of an empty list is negative, because it has -1 gaps between its cells.
    const size = this.isVertical
      ? new Vec2(width, Math.max(0, bounding.y))
      : new Vec2(Math.max(0, bounding.x), height);
    this.content.setContentSize(size.x, size.y);
    this.layout_obj.parent_size = size;
  }

  /** Returns the range of visible cells, including those that are only partly visible. */
  private getCurVisibleIndex(): MathSection {
    const { count } = this.layout_obj;
    if (count <= 0) return new MathSection();
    const start = this.isVertical ? this.content.y : -this.content.x;
    const total = this.isVertical ? this.content.height : this.content.width;
    const visibleRange = new MathSection(start, start + this.viewport_length).and(new MathSection(0, total));
    if (visibleRange.isNullRange() || visibleRange.length() === 0) return new MathSection();
    const first = this.key_count * Math.floor(visibleRange.left / this.step);
    const last = Math.ceil(visibleRange.right / this.step) * this.key_count - 1;
    return new MathSection(MathUtils.Clamp(first, 0, count - 1), MathUtils.Clamp(last, 0, count - 1));
  }

  /** Fills all visible cells. */
  private doFresh(): void {
    const { visible, overlap } = this.updateVisibleRange();
    this.queue(visible, overlap);
  }

  /** Fills the cells that have become visible. */
  private refresh(): void {
    const { visible, overlap } = this.updateVisibleRange();
    const newlyVisible = overlap.Invert(visible);
    if (!newlyVisible.isNullRange()) this.queue(newlyVisible, overlap);
  }

  private updateVisibleRange(): { visible: MathSection; overlap: MathSection } {
    const visible = this.getCurVisibleIndex();
    const overlap = visible.and(this.last_visible_range);
    this.hideCells(overlap.Invert(this.last_visible_range));
    this.last_visible_range = visible;
    return { visible, overlap };
  }

  private hideCells(range: MathSection): void {
    if (range.isNullRange()) return;
    for (let index = range.left; index <= range.right; index++) {
      this.pool_array.hasLoadObj(index)?.setActive(false);
      this._freshWorks.removeWork(index);
    }
  }

  /** Queues the cells to be filled. Cells next to those that are already displayed come first. */
  private queue(range: MathSection, overlap: MathSection): void {
    if (range.isNullRange()) {
      log.warn('GridView fresh_range is null');
      return;
    }
    const isBefore = !overlap.isNullRange() && range.left < overlap.left;
    for (let i = 0; i <= range.length(); i++) {
      const index = isBefore ? range.right - i : range.left + i;
      this._freshWorks.addWork(index, () => this.fillCell(index));
    }
  }

  private fillCell(index: number): void {
    // The list may have become shorter while this cell was waiting in the queue.
    if (index >= this.data_list.length) return;
    const node = this.pool_array.getObj(index)!;
    node.parent?.invalidateChildOrder();
    const widget = node.getComponent(Widget);
    if (widget) {
      widget.destroy();
      node.setContentSize(this.layout_obj.item_size.x, this.layout_obj.item_size.y);
    }
    node.position = this.layout_obj.getPosByIndex(index);
    const data = this.data_list[index];
    this.dataCallBack?.(node, data, index);
    const cell = node.getComponent(GridViewCell) as GridViewCell<Entry> | null;
    if (!cell) return;
    cell.ower = this;
    cell.onRefresh(data, index);
  }
}
