import { isValid, type Node, type Prefab, system, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';

/** The page that stands right before the screen when the holder rests. */
const MIDDLE = 2;
const TURN_TIME = 0.2;

/** Pages side by side, one screen apart. The holder slides until the chosen one is on the screen. */
export class SlidingPages {
  current = 0;
  readonly pages = new Map<number, MVC.BaseView>();

  constructor(
    private readonly holder: Node,
    /** Prefabs that are there already, by place; the others are fetched by their path. */
    private readonly prefabs: readonly (Prefab | null)[],
    private readonly paths: readonly (string | undefined)[],
  ) {
    // Also while a fight covers them.
    system.on('resize', this.resize, this);
  }

  /** The page, new or as it was left; nothing when it can't come. A fresh one takes the arguments to open with. */
  async show(place: number, args: MVC.OpenArgs, seconds = TURN_TIME): Promise<MVC.BaseView | undefined> {
    const page = this.pages.get(place) ?? (await this.create(place, args));
    if (!page) return undefined;
    page.node.opacity = 255;
    page.setUIMaskActive(false);
    this.current = place;
    tween(this.holder)
      .stopLast()
      .to(seconds, { x: (MIDDLE - place) * this.width })
      .call(() => this.hideOthers())
      .start();
    return page;
  }

  /** The pages leave with their holder: nobody shall hear of them any more. */
  hide(): void {
    system.off('resize', this.resize, this);
    for (const page of this.pages.values()) page.hide();
  }

  /** On another screen the pages stand in other places. */
  private resize(): void {
    for (const [place, { node }] of this.pages) node.x = (place - MIDDLE) * this.width;
    tween(this.holder).stopLast();
    this.holder.x = (MIDDLE - this.current) * this.width;
  }

  private get width(): number {
    return Manager.vo.designSize.width;
  }

  private async create(place: number, args: MVC.OpenArgs): Promise<MVC.BaseView | undefined> {
    const prefab = this.prefabs[place] ?? (await this.load(place));
    // Another request may have filled the place meanwhile.
    const there = this.pages.get(place);
    if (there || !prefab || !isValid(this.holder)) return there;
    const node = Manager.loader.instantiate(prefab);
    const page = node.getComponent(MVC.BaseView)!;
    node.setPosition((place - MIDDLE) * this.width, 0);
    page.init(
      MVC.eUILayer.Scene,
      MVC.eUIQueue.None,
      new MVC.DefaultTransition(),
      this.paths[place] ?? node.name,
    );
    page.setNodeInfo(this.holder);
    page.setOpenArgs(args);
    this.pages.set(place, page);
    page.open();
    return page;
  }

  private async load(place: number): Promise<Prefab | null> {
    const path = this.paths[place];
    return path ? UIManager.loadPage(path, () => isValid(this.holder)) : null;
  }

  private hideOthers(): void {
    for (const [place, page] of this.pages) {
      const isCurrent = place === this.current;
      page.node.active = isCurrent;
      if (!isCurrent) page.setUIMaskActive(true);
    }
  }
}
