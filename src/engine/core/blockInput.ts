import { Component } from './component';
import { component } from './registry';

/** Blocks touches on its node's rectangle: neither the nodes beneath it nor the node's ancestors receive them. */
@component('BlockInput', { onePerNode: true })
export class BlockInput extends Component {
  override internalOnEnabledChange(isEnabled: boolean): void {
    this.node.blocksTouches = isEnabled;
  }
}
