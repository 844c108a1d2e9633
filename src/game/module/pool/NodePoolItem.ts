import { isValid, log, type Node } from '#engine';
import type { PoolSpawner } from '#game/framework/Pool';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { Manager } from '#game/manager/Manager';

export enum NodeState {
  /** No node has been requested yet. */
  WaitLoad = 0,
  /** A node was requested and isn't ready yet. */
  StartLoad = 1,
  /** The node was passed to the callback. */
  Loaded = 2,
  /** The item was returned to the pool before its node was ready, or the node couldn't be loaded. */
  TimeOut = 3,
  Die = 4,
}

type NodeCallback = (node: Node | null) => void;

/**
 * Seconds before a reused node is passed to the callback. This gives the caller of `spawn` time to set the callback.
 */
const SECONDS_UNTIL_REUSED_NODE_IS_READY = 0.01;

/**
 * A pooled node that is loaded when it is needed for the first time. If the node was destroyed while it was in use, it
 * is loaded again for the next user.
 */
export class NodePoolItem {
  private _state = NodeState.WaitLoad;
  private _node: Node | null = null;
  private _onAssetFinishHandler: NodeCallback | null = null;
  private _target: object | null = null;
  private loading = false;
  private nodeReadyTimer: Watcher | undefined;

  constructor(
    private readonly _nodePath: string,
    readonly spawner: PoolSpawner,
  ) {}

  get node(): Node | null {
    return this._node;
  }

  get state(): NodeState {
    return this._state;
  }

  setAssetState(state: NodeState): void {
    this._state = state;
  }

  /** Sets the callback that receives the node when it is ready, or null if the node couldn't be loaded. */
  setNodeAssetFinishCall(callback: NodeCallback, target: object | null = null): void {
    this._onAssetFinishHandler = callback;
    this._target = target;
  }

  reuse(): void {
    this._state = NodeState.StartLoad;
    // The node may have been destroyed together with its view or fight.
    if (!isValid(this._node)) this._node = null;
    if (this._node)
      this.nodeReadyTimer = Time.delay(SECONDS_UNTIL_REUSED_NODE_IS_READY, this.finishLoading, null, this);
    else if (!this.loading) void this.load();
  }

  unuse(): void {
    this.nodeReadyTimer?.cancel();
    if (this._state === NodeState.Loaded) this._node?.removeFromParent();
    else this._state = NodeState.TimeOut;
    this.clearCallback();
  }

  destroy(): void {
    this._state = NodeState.Die;
    this.clearCallback();
    this._node?.destroy();
  }

  private async load(): Promise<void> {
    this.loading = true;
    try {
      const node = await Manager.loader.loadPrefab(this._nodePath);
      node.nodeItem = this;
      this._node = node;
    } catch (error) {
      log.error(`NodePool can't load ${this._nodePath}`, error);
    }
    this.loading = false;
    if (this._state === NodeState.StartLoad) this.finishLoading();
    else if (this._state === NodeState.Die) this._node?.destroy();
  }

  private finishLoading(): void {
    this._state = this._node ? NodeState.Loaded : NodeState.TimeOut;
    this._onAssetFinishHandler?.call(this._target, this._node);
  }

  private clearCallback(): void {
    this._onAssetFinishHandler = null;
    this._target = null;
  }
}
