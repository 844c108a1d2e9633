import { Component } from './component';
import { component } from './registry';

/** Blocks touches on its node. Neither the nodes beneath it nor its ancestors receive them. */
@component('TouchBlocker', { isUniquePerNode: true })
export class TouchBlocker extends Component {
  override handleEnabledChange(isEnabled: boolean): void {
    this.node.consumesTouches = isEnabled;
  }
}
