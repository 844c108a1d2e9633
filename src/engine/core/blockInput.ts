import { Component } from './component';
import { component } from './registry';

/** Keeps every touch on its node's rectangle from the nodes beneath and from the node's ancestors. */
@component('BlockInput', { single: true })
export class BlockInput extends Component {
  override engineSwitched(on: boolean): void {
    this.node.blocksTouches = on;
  }
}
