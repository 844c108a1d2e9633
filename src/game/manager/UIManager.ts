import { isMissingFileError, type LoadCallback, log, type Node, Prefab, system, touchInput } from '#engine';
import { gameAssetLoader } from '#game/adapter/LoaderAdapter';
import { endFightPause } from '#game/framework/fightPause';
import { Log } from '#game/framework/Log';
import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { EssentialFileLoader } from './ui/EssentialFileLoader';
import { LoadingIndicator } from './ui/LoadingIndicator';
import { offerPageReload, RELOAD_DIALOG_PATH, showNetworkError } from './ui/offerPageReload';
import { UILayers } from './ui/UILayers';
import { type QueuedView, ViewQueue } from './ui/ViewQueue';
import { ViewStacks } from './ui/ViewStacks';

/** Folder of the views that are shown while something is loading. */
export const LOADING_VIEW_FOLDER = 'ui/loading/';
/** The loading indicator. */
export const LOADING_VIEW_PATH = 'ui/loading/LoadingView';

/** If the player can't continue for this many seconds, the loading indicator appears. */
const LOADING_INDICATOR_DELAY_SECONDS = 1;

/** A view that is open or loading. `view` is null while the prefab is loading. */
interface ViewRecord {
  asset: string;
  args: MVC.OpenArgs;
  view: MVC.BaseView | null;
}

/**
 * Opens views by their prefab path. There is only one instance per path. `Open` always returns before the view opens,
 * because loading starts with the next clock update.
 */
class ViewManager {
  /** Number of open views per layer. */
  readonly viewCountList: Partial<Record<MVC.eUILayer, number>> = {};
  /**
   * Increases each time the player opens a view. Code that waits for something can compare the value to find out
   * whether the player has moved on.
   */
  playerNavigationCount = 0;

  private uiLayers: UILayers | null = null;
  private readonly _views = new Map<string, ViewRecord>();
  private readonly viewStacks = new ViewStacks();
  private readonly loadingIndicator = new LoadingIndicator();
  private readonly essentialFileLoader = new EssentialFileLoader((error) => this.showLoadFailure(error));
  private readonly viewQueue = new ViewQueue((path, args) => {
    // A view that was already open when it was added to the queue stays as it is.
    if (!this.isOpenOrLoading(path)) this.Open(path, args);
  });
  private inputBlockedSeconds = 0;
  /** Paths of the views that are waiting to be opened, keyed by their timers. */
  private readonly pendingViewPaths = new Map<Watcher, string>();

  get instance(): this {
    return this;
  }

  get queue(): QueuedView[] {
    return this.viewQueue.entries;
  }

  get views(): ReadonlyMap<string, ViewRecord> {
    return this._views;
  }

  Init(): void {
    if (this.uiLayers) return;
    this.initRoot();
    MVC.ViewHandler.initUIEvent(
      (view) => this.onOpen(view),
      (view) => this.onClose(view),
    );
  }

  initRoot(): void {
    this.uiLayers = new UILayers();
    this.resetPosition();
    system.on('resize', this.resetPosition, this);
  }

  /** Does nothing, because views declare their type with class decorators. */
  RegisterViewType(): void {}

  Open<Path extends string>(path: Path, args: MVC.OpenArgs<MVC.ViewParam<Path>> = MVC.openArgs()): void {
    args.isOpenedByTap = touchInput.isDispatchingTap;
    if (touchInput.isDispatchingEvent && !path.startsWith(LOADING_VIEW_FOLDER)) this.playerNavigationCount++;
    const watcher = Time.delay(args.dailyTime, () => {
      this.pendingViewPaths.delete(watcher);
      this.open(path, args);
    })!;
    this.pendingViewPaths.set(watcher, path);
  }

  /** Opens the view immediately, or after all views before it in the queue have closed. */
  OpenInQueue<Path extends string>(path: Path, args?: MVC.OpenArgs<MVC.ViewParam<Path>>, sort = 9999): void {
    const isRequested = this.isOpenOrLoading(path);
    const isQueued = this.queue.some(({ type }) => type === path);
    // Ignore a second tap on the same button.
    if (!args?.param && (isRequested || isQueued)) return;
    // The view is already open, but isn't in the queue. Add it first, so that the new request has to wait until the view
    // is closed.
    if (isRequested && !isQueued) this.viewQueue.add(path, undefined, sort);
    this.viewQueue.add(path, args, sort);
    if (this.queue.length === 1) this.viewQueue.openEntryAt(0);
  }

  StoreInQueue<Path extends string>(path: Path, args?: MVC.OpenArgs<MVC.ViewParam<Path>>, sort = 999): void {
    this.viewQueue.add(path, args, sort);
  }

  OpenInQueueByFirst(): void {
    this.queue.sort((a, b) => a.sort - b.sort);
    this.viewQueue.openEntryAt(0);
  }

  /** Removes a view from the queue without closing it, and opens the next one. */
  removeFromQueue(path: string): void {
    this.viewQueue.remove(path);
  }

  cleanQueue(): void {
    this.queue.length = 0;
  }

  Close(path: string, argument?: unknown): void {
    this.close(path, argument);
  }

  /** Closes a view, or cancels its opening if it isn't open yet. */
  close(path: string, argument?: unknown): void {
    const view = this.getView(path);
    if (view) view.close(argument);
    else if (!this.cancelOpening(path)) Log.error(`UIManager.close:${path} null`);
  }

  /** Cancels the opening of a view. Returns false if the view is already open or wasn't requested. */
  cancelOpening(path: string): boolean {
    if (this.getView(path)) return false;
    let found = this._views.has(path);
    for (const [watcher, waiting] of this.pendingViewPaths) {
      if (waiting !== path) continue;
      watcher.cancel();
      this.pendingViewPaths.delete(watcher);
      found = true;
    }
    if (found) this.forgetView(path);
    return found;
  }

  /** Returns the view with this path, even if it is hidden or closing. */
  getView<Path extends keyof MVC.Views>(path: Path): MVC.Views[Path] | null;
  getView<T extends MVC.BaseView = MVC.BaseView>(path: string): T | null;
  getView<T extends MVC.BaseView>(path: string): T | null {
    const view = this._views.get(path)?.view;
    return view?.isValid ? (view as T) : null;
  }

  /** Whether the view is open, loading or waiting to be opened. */
  isOpenOrLoading(path: string): boolean {
    return this._views.has(path) || [...this.pendingViewPaths.values()].includes(path);
  }

  /** Whether any requested view hasn't opened yet. */
  get isLoading(): boolean {
    return this.pendingViewPaths.size > 0 || [...this._views.values()].some(({ view }) => view === null);
  }

  /** Whether the player can't continue until something has loaded. */
  get isBlockedByLoading(): boolean {
    return this.essentialFileLoader.isPlayerWaitingForFile;
  }

  /** Shows the loading indicator while `isWaiting` returns true. Use this for loads that don't open a view. */
  showLoadingWhile(isWaiting: () => boolean): void {
    this.essentialFileLoader.add(isWaiting);
  }

  /**
   * Loads the prefab of a page that the player can't continue without. Resolves to null if loading failed and the page
   * is no longer wanted.
   */
  loadPrefabWithRetries(path: string, isWanted: () => boolean): Promise<Prefab | null> {
    this.loadingIndicator.addPendingLoad();
    return new Promise((resolve) => {
      this.essentialFileLoader.load(path, isWanted, (_error, prefab) => {
        this.loadingIndicator.removePendingLoad();
        resolve(prefab);
      });
    });
  }

  /**
   * Informs the player that loading has failed. If the file no longer exists, the player is asked once whether to
   * reload the page.
   */
  showLoadFailure(error: unknown): void {
    if (!isMissingFileError(error)) showNetworkError();
    else if (!this.isOpenOrLoading(RELOAD_DIALOG_PATH)) offerPageReload();
  }

  CloseQueues(queue?: MVC.eUIQueue): void {
    this.viewStacks.closeQueues(queue);
  }

  CloseAllByLayer(layer: MVC.eUILayer): void {
    this.closeAllByLayer(layer);
  }

  /**
   * Closes the views of all queues. Views that don't belong to a queue are only closed if they are on the given layer.
   */
  closeAllByLayer(layer: MVC.eUILayer): void {
    for (const [path, { view }] of [...this._views]) {
      if (view?.uiLayer !== layer || view.uiQueue !== MVC.eUIQueue.None) continue;
      view.close();
      this._views.delete(path);
    }
    this.viewStacks.closeQueues();
  }

  getTopViewByQueue(queue: MVC.eUIQueue): MVC.BaseView | undefined {
    return this.viewStacks.top(queue);
  }

  getViewCountByLayerIndex(layer: MVC.eUILayer): number {
    return this.viewCountList[layer] ?? 0;
  }

  layerRoots(layer = MVC.eUILayer.Panel): Node {
    return this.uiLayers!.of(layer);
  }

  getRoots(layer: MVC.eUILayer): Node {
    return this.layerRoots(layer);
  }

  addSubCanvas(name: string): Node {
    return this.uiLayers!.addSubCanvas(name);
  }

  resetRootPos(): void {
    this.uiLayers!.resetRootPos();
  }

  resetPosition(): void {
    this.uiLayers!.fitToWindow();
  }

  /** Cancels all views that are waiting to be opened. */
  cleanDelayView(): void {
    const [first] = this.queue;
    const isFirstPending = first && !this._views.has(first.type) && this.isOpenOrLoading(first.type);
    for (const watcher of this.pendingViewPaths.keys()) watcher.cancel();
    this.pendingViewPaths.clear();
    // The first view in the queue was cancelled. Remove it, otherwise the views behind it would wait forever.
    if (isFirstPending) this.viewQueue.remove(first.type);
  }

  update(dt: number): void {
    const previousSeconds = this.inputBlockedSeconds;
    this.inputBlockedSeconds = this.isBlockedByLoading ? previousSeconds + dt : 0;
    if (
      previousSeconds < LOADING_INDICATOR_DELAY_SECONDS &&
      this.inputBlockedSeconds >= LOADING_INDICATOR_DELAY_SECONDS
    )
      this.loadingIndicator.addPendingLoad();
    if (previousSeconds >= LOADING_INDICATOR_DELAY_SECONDS && this.inputBlockedSeconds === 0)
      this.loadingIndicator.removePendingLoad();
    this.loadingIndicator.update(dt);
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
    if (args.isNeedLoading) this.loadingIndicator.addPendingLoad();
    const preloads = args.preloadPaths.map(
      (asset) => new Promise((done) => gameAssetLoader.preloadRes(asset, done)),
    );
    const isWanted = () => this._views.get(path) === record;
    const onLoaded: LoadCallback<Prefab> = async (error, prefab) => {
      // Only `await` if there is something to wait for, because even an empty `await` delays the opening.
      if (args.waitFor || preloads.length > 0) await Promise.all([args.waitFor, ...preloads]);
      if (args.isNeedLoading) this.loadingIndicator.removePendingLoad();
      // Stop if the view was closed while it was loading.
      if (!isWanted()) return;
      try {
        if (error) throw error;
        this.onLoadCallback(record, prefab);
      } catch (reason) {
        log.error(`.loadCallback GameObject null:${path}`, reason);
        this.forgetView(path);
        // If the loading indicator was visible, the player is waiting for the view and has to be informed.
        if (error && args.isNeedLoading) this.showLoadFailure(error);
      }
    };
    if (args.shouldRetryUntilLoaded) this.essentialFileLoader.load(path, isWanted, onLoaded);
    else MVC.ViewHandler.loadAssetHandler!(path, Prefab, onLoaded);
  }

  private onLoadCallback(record: ViewRecord, prefab: Prefab): void {
    const node = gameAssetLoader.instantiate(prefab);
    const view = node.getComponent(MVC.BaseView);
    if (!view) {
      node.destroy();
      throw new Error(`${record.asset} has no view component on its root node`);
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

  private forgetView(path: string): void {
    this._views.delete(path);
    this.viewQueue.remove(path);
  }

  private onOpen(view: MVC.BaseView): void {
    // A view that is reopened while it is closing is still included in the count.
    if (!view.callClose) this.viewCountList[view.uiLayer] = this.getViewCountByLayerIndex(view.uiLayer) + 1;
    this.viewStacks.push(view);
  }

  private onClose(view: MVC.BaseView): void {
    this.viewCountList[view.uiLayer] = Math.max(this.getViewCountByLayerIndex(view.uiLayer) - 1, 0);
    // Keep the entry if a new view with the same path was opened while the old view was closing.
    if (this._views.get(view.assetPath)?.view === view) this._views.delete(view.assetPath);
    this.viewQueue.remove(view.assetPath);
    this.viewStacks.remove(view);
    endFightPause(view);
  }
}

export const UIManager = new ViewManager();
export type UIManager = ViewManager;
