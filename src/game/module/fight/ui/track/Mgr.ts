import type { Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { TrackItem } from '../TrackItem';
import type { TrackedTarget, Type } from './Type';

/** Creates one marker for each type of target, as a child of `view`. The game doesn't use this class yet. */
export class Mgr {
  static instance: Mgr;
  readonly trackList = new Map<Type, Promise<TrackItem>>();

  constructor(readonly view: Node) {
    Notifier.changeListener(true, ListenID.Fight_SetTrack, this.addTrack, this);
    Mgr.instance = this;
  }

  onDestroy(): void {
    Notifier.changeListener(false, ListenID.Fight_SetTrack, this.addTrack, this);
  }

  async addTrack(target: TrackedTarget): Promise<void> {
    const pending = this.trackList.get(target.trackType) ?? this.loadOffscreenMarker();
    this.trackList.set(target.trackType, pending);
    const marker = await pending;
    if (marker.isValid) marker.addTarget(target);
  }

  private async loadOffscreenMarker(): Promise<TrackItem> {
    const node = await Manager.loader.loadPrefab('ui/fight/TrackItem', () => this.view.isValid);
    node.parent = this.view;
    return node.getComponent(TrackItem)!;
  }
}
