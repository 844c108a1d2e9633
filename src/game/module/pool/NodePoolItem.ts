import { isValid, log, type Node } from '#engine';
import type { PoolSpawner } from '#game/framework/Pool';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { Manager } from '#game/manager/Manager';

export enum NodeState {
  /** Made, nothing asked of it yet. */
  WaitLoad = 0,
  /** Somebody waits for its node. */
  StartLoad = 1,
  /** Its node was handed out. */
  Loaded = 2,
  /** Given up before its node came, or the load failed. */
  TimeOut = 3,
  Die = 4,
}

export type NodeReceiver = (node: Node | null) => void;

/** A reused node is announced on a later frame, after its new holder has said who wants it. */
const REUSE_DELAY = 0.01;

/** One pooled node with its load; it makes one node in its life. */
export class NodePoolItem {
  private _state = NodeState.WaitLoad;
  private _node: Node | null = null;
  private _onAssetFinishHandler: NodeReceiver | null = null;
  private _target: object | null = null;
  private loading = false;
  private delivery: Watcher | undefined;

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

  /** Who receives the node when it is ready; null instead of a node when loading failed. */
  setNodeAssetFinishCall(callback: NodeReceiver, target: object | null = null): void {
    this._onAssetFinishHandler = callback;
    this._target = target;
  }

  reuse(): void {
    this._state = NodeState.StartLoad;
    // It may have gone with the view or the fight in which it stood.
    if (!isValid(this._node)) this._node = null;
    if (this._node) this.delivery = Time.delay(REUSE_DELAY, this.deliver, null, this);
    else if (!this.loading) void this.load();
  }

  unuse(): void {
    this.delivery?.cancel();
    if (this._state === NodeState.Loaded) this._node?.removeFromParent();
    else this._state = NodeState.TimeOut;
    this.forgetHolder();
  }

  destroy(): void {
    this._state = NodeState.Die;
    this.forgetHolder();
    this._node?.destroy();
  }

  private async load(): Promise<void> {
    this.loading = true;
    try {
      const node = await Manager.loader.loadPrefab(this._nodePath);
      node.nodeItem = this;
      this._node = node;
    } catch (error) {
      log.error(`NodePool: ${this._nodePath}`, error);
    }
    this.loading = false;
    if (this._state === NodeState.StartLoad) this.deliver();
    else if (this._state === NodeState.Die) this._node?.destroy();
  }

  private deliver(): void {
    this._state = this._node ? NodeState.Loaded : NodeState.TimeOut;
    this._onAssetFinishHandler?.call(this._target, this._node);
  }

  private forgetHolder(): void {
    this._onAssetFinishHandler = null;
    this._target = null;
  }
}
