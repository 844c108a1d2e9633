import { isValid, type Node, type Prefab, system, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';

/** Index of the page that is visible when the container is at x = 0. */
const CENTER_PAGE_INDEX = 2;
const PAGE_SLIDE_SECONDS = 0.2;

/**
 * Pages that are placed side by side, one screen width apart. The container slides until the selected page is visible.
 */
export class SlidingPages {
  current = 0;
  readonly pages = new Map<number, MVC.BaseView>();

  constructor(
    private readonly container: Node,
    /** Preloaded prefabs, at the index of their page. All other pages are loaded by path. */
    private readonly prefabs: readonly (Prefab | null)[],
    private readonly paths: readonly (string | undefined)[],
  ) {
    // Also listen while a fight covers the pages, because the screen may be resized during the fight.
    system.on('resize', this.updatePositions, this);
  }

  /**
   * Slides to a page and returns it, or returns undefined if the page can't be loaded. `args` are only used when the
   * page is created.
   */
  async show(
    index: number,
    args: MVC.OpenArgs,
    seconds = PAGE_SLIDE_SECONDS,
  ): Promise<MVC.BaseView | undefined> {
    const page = this.pages.get(index) ?? (await this.create(index, args));
    if (!page) return undefined;
    page.node.opacity = 255;
    page.setUIMaskActive(false);
    this.current = index;
    tween(this.container)
      .stopLast()
      .to(seconds, { x: (CENTER_PAGE_INDEX - index) * this.width })
      .call(() => this.hideOtherPages())
      .start();
    return page;
  }

  /** Called when the view with the pages closes. Hides the pages so that they stop listening to events. */
  hide(): void {
    system.off('resize', this.updatePositions, this);
    for (const page of this.pages.values()) page.hide();
  }

  /** Moves the pages to their new positions when the size of the screen changes. */
  private updatePositions(): void {
    for (const [index, { node }] of this.pages) node.x = (index - CENTER_PAGE_INDEX) * this.width;
    tween(this.container).stopLast();
    this.container.x = (CENTER_PAGE_INDEX - this.current) * this.width;
  }

  private get width(): number {
    return Manager.vo.designSize.width;
  }

  private async create(index: number, args: MVC.OpenArgs): Promise<MVC.BaseView | undefined> {
    const prefab = this.prefabs[index] ?? (await this.load(index));
    // Another call may have created the page in the meantime.
    const existing = this.pages.get(index);
    if (existing || !prefab || !isValid(this.container)) return existing;
    const node = Manager.loader.instantiate(prefab);
    const page = node.getComponent(MVC.BaseView)!;
    node.setPosition((index - CENTER_PAGE_INDEX) * this.width, 0);
    page.init(
      MVC.eUILayer.Scene,
      MVC.eUIQueue.None,
      new MVC.DefaultTransition(),
      this.paths[index] ?? node.name,
    );
    page.setNodeInfo(this.container);
    page.setOpenArgs(args);
    this.pages.set(index, page);
    page.open();
    return page;
  }

  private async load(index: number): Promise<Prefab | null> {
    const path = this.paths[index];
    return path ? UIManager.loadPrefabWithRetries(path, () => isValid(this.container)) : null;
  }

  private hideOtherPages(): void {
    for (const [index, page] of this.pages) {
      const isCurrent = index === this.current;
      page.node.active = isCurrent;
      if (!isCurrent) page.setUIMaskActive(true);
    }
  }
}
