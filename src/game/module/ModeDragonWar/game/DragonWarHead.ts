import { Component, component, type Node, tween } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { entryAt, type RoadEntry, Sum } from './sums';

/** A row of the road on its way down: its gates, from the left. */
export interface RoadRow {
  node: Node;
  entries: readonly RoadEntry[];
  isEntered: boolean;
}

/** The gate that is taken flares up, and is gone. */
function burst(gate: Node): void {
  tween(gate)
    .to(0.06, { scale: 1.08 })
    .to(0.18, { scale: 1.3, opacity: 0 }, { easing: 'sineOut' })
    .call(() => {
      gate.active = false;
    })
    .start();
}

/** What it left aside is of no use any more. */
function fade(gate: Node): void {
  tween(gate).to(0.25, { opacity: 0 }).start();
}

/** The dragon's head: it enters one gate of every row. */
@component('DragonWarHead')
export class DragonWarHead extends Component {
  /** `x`: where it meets the row. */
  onCollisionEnter(row: RoadRow, x: number): void {
    row.isEntered = true;
    const entry = entryAt(row.entries, x >= 0);
    if (row.entries[0][0] < Sum.Lock) {
      for (const [i, gate] of row.node.children.entries()) (row.entries[i] === entry ? burst : fade)(gate);
    }
    if (!entry) return;
    Notifier.send(ListenID.M37_Wall_Enter, entry);
  }
}
