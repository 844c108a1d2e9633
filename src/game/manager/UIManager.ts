import { isGone, type Loaded, log, type Node, Prefab, system, touches } from '#engine';
import { loaderAdapter } from '#game/adapter/LoaderAdapter';
import { Log } from '#game/framework/Log';
import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { LayerRoots } from './ui/LayerRoots';
import { LoadingSign } from './ui/LoadingSign';
import { OpenQueue, type QueueEntry } from './ui/OpenQueue';
import { blameNetwork, offerNewPage, QUESTION } from './ui/offerNewPage';
import { ViewStacks } from './ui/ViewStacks';
import { VitalLoads } from './ui/VitalLoads';

/** Views that only say that the game is busy. */
export const SIGNS = 'ui/loading/';

/** Seconds until who can't go on is told so, though what he waits for has no sign of its own. */
const UNTOLD = 1;

/** One open path; its view is null while the prefab loads. */
interface ViewRecord {
  asset: string;
  args: MVC.OpenArgs;
  view: MVC.BaseView | null;
}

/**
 * Puts every view on the screen by the path of its prefab, one a path. Nothing opens inside `Open`: the opening starts
 * at the clock's next update, and the prefab arrives in a later frame.
 */
class ViewManager {
  /** How many open views each layer holds. */
  readonly viewCountList: Partial<Record<MVC.eUILayer, number>> = {};
  /** Views that the player has asked for himself so far: it changes when he turns to something else. */
  choices = 0;

  private roots: LayerRoots | null = null;
  private readonly _views = new Map<string, ViewRecord>();
  private readonly stacks = new ViewStacks();
  private readonly sign = new LoadingSign();
  private readonly vital = new VitalLoads((error) => this.tellFailure(error));
  private readonly openQueue = new OpenQueue((path, args) => this.Open(path, args));
  /** For which the player has been held up. */
  private heldSeconds = 0;
  /** Openings that haven't started yet, with their paths. */
  private readonly delayed = new Map<Watcher, string>();

  get instance(): this {
    return this;
  }

  get queue(): QueueEntry[] {
    return this.openQueue.entries;
  }

  get views(): ReadonlyMap<string, ViewRecord> {
    return this._views;
  }

  Init(): void {
    if (this.roots) return;
    this.initRoot();
    MVC.ViewHandler.initUIEvent(
      (view) => this.onOpen(view),
      (view) => this.onClose(view),
    );
  }

  initRoot(): void {
    this.roots = new LayerRoots();
    this.resetPosition();
    system.on('resize', this.resetPosition, this);
  }

  /** Views tell their type by their class. */
  RegisterViewType(): void {}

  Open<Path extends string>(path: Path, args: MVC.OpenArgs<MVC.ParamOf<Path>> = MVC.openArgs()): void {
    if (touches.isDelivering && !path.startsWith(SIGNS)) this.choices++;
    const watcher = Time.delay(args.dailyTime, () => {
      this.delayed.delete(watcher);
      this.open(path, args);
    })!;
    this.delayed.set(watcher, path);
  }

  /** Opens the view now, or when those asked for before it have closed. */
  OpenInQueue<Path extends string>(path: Path, args?: MVC.OpenArgs<MVC.ParamOf<Path>>, sort = 9999): void {
    const isThere = this.isAsked(path);
    // A second tap on the same button asks for nothing new.
    if (!args?.param && (isThere || this.queue.some(({ type }) => type === path))) return;
    // Opened beside the queue, the view is the first in line: what it tells now must not be replaced.
    if (this.queue.length === 0 && isThere) this.openQueue.add(path, undefined, sort);
    this.openQueue.add(path, args, sort);
    if (this.queue.length === 1) this.openQueue.openAt(0);
  }

  StoreInQueue<Path extends string>(path: Path, args?: MVC.OpenArgs<MVC.ParamOf<Path>>, sort = 999): void {
    this.openQueue.add(path, args, sort);
  }

  OpenInQueueByFirst(): void {
    this.queue.sort((a, b) => a.sort - b.sort);
    this.openQueue.openAt(0);
  }

  /** What waits behind the view may come, though the view stays. */
  leaveQueue(path: string): void {
    this.openQueue.leave(path);
  }

  cleanQueue(): void {
    this.queue.length = 0;
  }

  Close(path: string, argument?: unknown): void {
    this.close(path, argument);
  }

  /** Closes the view, or calls its opening off. */
  close(path: string, argument?: unknown): void {
    const view = this.getView(path);
    if (view) view.close(argument);
    else if (!this.callOff(path)) Log.error(`UIManager.close:${path} null`);
  }

  /** Nobody waits any more for a view that hasn't come; false when none was on its way. */
  callOff(path: string): boolean {
    if (this.getView(path)) return false;
    let found = this._views.has(path);
    for (const [watcher, waiting] of this.delayed) {
      if (waiting !== path) continue;
      watcher.cancel();
      this.delayed.delete(watcher);
      found = true;
    }
    if (found) this.forget(path);
    return found;
  }

  /** The path's view, also while it is hidden or closing. */
  getView<Path extends keyof MVC.Views>(path: Path): MVC.Views[Path] | null;
  getView<T extends MVC.BaseView = MVC.BaseView>(path: string): T | null;
  getView<T extends MVC.BaseView>(path: string): T | null {
    const view = this._views.get(path)?.view;
    return view?.isValid ? (view as T) : null;
  }

  /** Whether the path is open or on its way. */
  isAsked(path: string): boolean {
    return this._views.has(path) || [...this.delayed.values()].includes(path);
  }

  /** Whether a view that was asked for is still to come. */
  get isLoading(): boolean {
    return this.delayed.size > 0 || [...this._views.values()].some(({ view }) => view === null);
  }

  /** Whether the player can't go on before something has come. */
  get isHeldUp(): boolean {
    return this.vital.isWaiting;
  }

  /** The player waits for something that is no view, for as long as this says so. */
  holdUp(isWaiting: () => boolean): void {
    this.vital.add(isWaiting);
  }

  /** The prefab of a page that its view can't do without; null when nobody waits for it any more. */
  loadPage(path: string, isWanted: () => boolean): Promise<Prefab | null> {
    this.sign.begin();
    return new Promise((resolve) => {
      this.vital.load(path, isWanted, (_error, prefab) => {
        this.sign.end();
        resolve(prefab);
      });
    });
  }

  /** What the player has asked for doesn't come. He is asked once, however much of it has gone. */
  tellFailure(error: unknown): void {
    if (!isGone(error)) blameNetwork();
    else if (!this.isAsked(QUESTION)) offerNewPage();
  }

  CloseQueues(queue?: MVC.eUIQueue): void {
    this.stacks.closeQueues(queue);
  }

  CloseAllByLayer(layer: MVC.eUILayer): void {
    this.closeAllByLayer(layer);
  }

  /** The layer's views that are in no queue, and those of every queue. */
  closeAllByLayer(layer: MVC.eUILayer): void {
    for (const [path, { view }] of [...this._views]) {
      if (view?.uiLayer !== layer || view.uiQueue !== MVC.eUIQueue.None) continue;
      view.close();
      this._views.delete(path);
    }
    this.stacks.closeQueues();
  }

  getTopViewByQueue(queue: MVC.eUIQueue): MVC.BaseView | undefined {
    return this.stacks.top(queue);
  }

  getViewCountByLayerIndex(layer: MVC.eUILayer): number {
    return this.viewCountList[layer] ?? 0;
  }

  layerRoots(layer = MVC.eUILayer.Panel): Node {
    return this.roots!.of(layer);
  }

  getRoots(layer: MVC.eUILayer): Node {
    return this.layerRoots(layer);
  }

  addSubCanvas(name: string): Node {
    return this.roots!.addSubCanvas(name);
  }

  resetRootPos(): void {
    this.roots!.resetRootPos();
  }

  resetPosition(): void {
    this.roots!.resize();
  }

  /** Calls off every opening that still waits for its delay. */
  cleanDelayView(): void {
    const [first] = this.queue;
    const isFirstComing = first && !this._views.has(first.type) && this.isAsked(first.type);
    for (const watcher of this.delayed.keys()) watcher.cancel();
    this.delayed.clear();
    // Those that wait behind it must not wait for ever.
    if (isFirstComing) this.openQueue.leave(first.type);
  }

  update(dt: number): void {
    const before = this.heldSeconds;
    this.heldSeconds = this.isHeldUp ? before + dt : 0;
    if (before < UNTOLD && this.heldSeconds >= UNTOLD) this.sign.begin();
    if (before >= UNTOLD && this.heldSeconds === 0) this.sign.end();
    this.sign.update(dt);
  }

  private open(path: string, args: MVC.OpenArgs): void {
    const view = this.getView(path);
    if (view) {
      view.setOpenArgs(args);
      view.open();
    } else if (this._views.get(path)?.view !== null) {
      this.load({ asset: path, args, view: null });
    }
  }

  private load(record: ViewRecord): void {
    const { asset: path, args } = record;
    this._views.set(path, record);
    if (args.isNeedLoading) this.sign.begin();
    const needs = args.needs.map((need) => new Promise((done) => loaderAdapter.preloadRes(need, done)));
    const isWanted = () => this._views.get(path) === record;
    const take: Loaded<Prefab> = async (error, prefab) => {
      // Without them it opens at once.
      if (needs.length > 0) await Promise.all(needs);
      if (args.isNeedLoading) this.sign.end();
      // Closed before it came.
      if (!isWanted()) return;
      try {
        if (error) throw error;
        this.onLoadCallback(record, prefab);
      } catch (reason) {
        log.error(`.loadCallback GameObject null:${path}`, reason);
        this.forget(path);
        // Who was told that it loads waits for it.
        if (error && args.isNeedLoading) this.tellFailure(error);
      }
    };
    if (args.mustCome) this.vital.load(path, isWanted, take);
    else MVC.ViewHandler.loadAssetHandler!(path, Prefab, take);
  }

  private onLoadCallback(record: ViewRecord, prefab: Prefab): void {
    const node = loaderAdapter.instantiate(prefab);
    const view = node.getComponent(MVC.BaseView);
    if (!view) {
      node.destroy();
      throw new Error(`${record.asset} has no view on its root`);
    }
    const Transition = MVC.getTransitionByView(view);
    view.init(
      MVC.getUILayerByView(view),
      MVC.getUIQueueByView(view),
      new Transition(),
      record.asset,
      MVC.getViewBgmByView(view),
    );
    view.setNodeInfo(this.layerRoots(view.uiLayer));
    node.groupIndex = record.args.nodeGroup;
    record.view = view;
    view.setOpenArgs(record.args);
    view.open();
  }

  private forget(path: string): void {
    this._views.delete(path);
    this.openQueue.leave(path);
  }

  private onOpen(view: MVC.BaseView): void {
    // One that is taken back while it closes was never counted off.
    if (!view.callClose) this.viewCountList[view.uiLayer] = this.getViewCountByLayerIndex(view.uiLayer) + 1;
    this.stacks.enter(view);
  }

  private onClose(view: MVC.BaseView): void {
    this.viewCountList[view.uiLayer] = Math.max(this.getViewCountByLayerIndex(view.uiLayer) - 1, 0);
    // The path may have been given to a new view meanwhile.
    if (this._views.get(view.assetPath)?.view === view) this._views.delete(view.assetPath);
    this.openQueue.leave(view.assetPath);
    this.stacks.leave(view);
  }
}

export const UIManager = new ViewManager();
export type UIManager = ViewManager;
