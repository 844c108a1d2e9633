import type { Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { TrackItem } from '../TrackItem';
import type { Tracked, Type } from './Type';

/** Gives each kind of thing that wants to be found one marker, below the node that a fight's view names. */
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

  async addTrack(wish: Tracked): Promise<void> {
    const known = this.trackList.get(wish.trackType) ?? this.createMarker();
    this.trackList.set(wish.trackType, known);
    const marker = await known;
    if (marker.isValid) marker.addTarget(wish);
  }

  private async createMarker(): Promise<TrackItem> {
    const node = await Manager.loader.loadPrefab('ui/fight/TrackItem', () => this.view.isValid);
    node.parent = this.view;
    return node.getComponent(TrackItem)!;
  }
}
