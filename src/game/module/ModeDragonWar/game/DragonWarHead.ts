import { Component, component, type Node, tween } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { getEntryAt, type RoadEntry, RoadEntryType } from './roadEntries';

/** A row of gates that moves down the road. The gates are sorted from left to right. */
export interface RoadRow {
  node: Node;
  entries: readonly RoadEntry[];
  isEntered: boolean;
}

/** Makes the gate that was entered flare up and disappear. */
function burstGate(gate: Node): void {
  tween(gate)
    .to(0.06, { scale: 1.08 })
    .to(0.18, { scale: 1.3, opacity: 0 }, { easing: 'sineOut' })
    .call(() => {
      gate.active = false;
    })
    .start();
}

/** Fades out a gate that wasn't entered. */
function fadeOutGate(gate: Node): void {
  tween(gate).to(0.25, { opacity: 0 }).start();
}

/** The dragon's head, which enters one gate of each row. */
@component('DragonWarHead')
export class DragonWarHead extends Component {
  /** Called when the head reaches a row. `x` is the head's horizontal position. */
  onCollisionEnter(row: RoadRow, x: number): void {
    row.isEntered = true;
    const entry = getEntryAt(row.entries, x >= 0);
    if (row.entries[0][0] < RoadEntryType.Lock) {
      for (const [i, gate] of row.node.children.entries())
        (row.entries[i] === entry ? burstGate : fadeOutGate)(gate);
    }
    if (!entry) return;
    Notifier.send(ListenID.M37_Wall_Enter, entry);
  }
}
