import { Component } from './component';
import { component } from './registry';

/** Blocks touches on its node by setting `consumesTouches`. */
@component('TouchBlocker', { isUniquePerNode: true })
export class TouchBlocker extends Component {
  override handleEnabledChange(isEnabled: boolean): void {
    this.node.consumesTouches = isEnabled;
  }
}
