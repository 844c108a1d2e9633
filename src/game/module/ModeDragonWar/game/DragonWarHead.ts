import { Component, component, type Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { entryAt, type RoadEntry, Sum } from './sums';

/** A row of the road on its way down: its gates, from the left. */
export interface RoadRow {
  node: Node;
  entries: readonly RoadEntry[];
  isEntered: boolean;
}

/** The dragon's head: it enters one gate of every row. */
@component('DragonWarHead')
export class DragonWarHead extends Component {
  /** `x`: where it meets the row. */
  onCollisionEnter(row: RoadRow, x: number): void {
    row.isEntered = true;
    const entry = entryAt(row.entries, x >= 0);
    if (!entry) return;
    if (entry[0] < Sum.Lock) row.node.children[row.entries.indexOf(entry)].active = false;
    Notifier.send(ListenID.M37_Wall_Enter, entry);
  }
}
