import { Component } from './component';
import { component } from './registry';

/** Blocks touches on its node. The nodes beneath it don't receive them, and its ancestors only as capture listeners. */
@component('TouchBlocker', { isUniquePerNode: true })
export class TouchBlocker extends Component {
  override handleEnabledChange(isEnabled: boolean): void {
    this.node.consumesTouches = isEnabled;
  }
}
