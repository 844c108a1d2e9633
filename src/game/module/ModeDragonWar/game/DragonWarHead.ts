import { Component, component, type Node, tween } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { type GateSpec, GateType, getGateOnSide } from './gates';

/** A row of gates that moves down the road. The gates are sorted from left to right. */
export interface GateRow {
  node: Node;
  gates: readonly GateSpec[];
  isPassed: boolean;
}

/** Makes the gate that was entered flare up and disappear. */
function playGateBurst(gateNode: Node): void {
  tween(gateNode)
    .to(0.06, { scale: 1.08 })
    .to(0.18, { scale: 1.3, opacity: 0 }, { easing: 'sineOut' })
    .call(() => {
      gateNode.active = false;
    })
    .start();
}

/** Fades out a gate that wasn't entered. */
function fadeOutGate(gateNode: Node): void {
  tween(gateNode).to(0.25, { opacity: 0 }).start();
}

/** The dragon's head, which enters one gate of each row. */
@component('DragonWarHead')
export class DragonWarHead extends Component {
  /** Called when the head reaches a row. `x` is the head's horizontal position. */
  onCollisionEnter(row: GateRow, x: number): void {
    row.isPassed = true;
    const entry = getGateOnSide(row.gates, x >= 0);
    if (row.gates[0][0] < GateType.Lock) {
      for (const [i, gateNode] of row.node.children.entries())
        (row.gates[i] === entry ? playGateBurst : fadeOutGate)(gateNode);
    }
    if (entry) Notifier.send(ListenID.M37_Wall_Enter, entry);
  }
}
