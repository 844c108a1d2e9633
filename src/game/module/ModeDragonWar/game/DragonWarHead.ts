import { Component, component, type Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { type RoadEntry, Sum } from './sums';

/** A row of the road on its way down: its gates, from the left. */
export interface RoadRow {
  node: Node;
  entries: readonly RoadEntry[];
  isEntered: boolean;
}

/** The dragon's head: it enters one gate of every row. */
@component('DragonWarHead')
export class DragonWarHead extends Component {
  enter(row: RoadRow, x: number): void {
    row.isEntered = true;
    const place = row.entries.length > 1 && x >= 0 ? 1 : 0;
    const entry = row.entries[place];
    const gate = row.node.children[place];
    if (entry[0] < Sum.Lock) gate.active = false;
    Notifier.send(ListenID.M37_Wall_Enter, entry);
  }
}
