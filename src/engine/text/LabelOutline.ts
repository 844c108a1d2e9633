/*
 * Gives the label on the same node an outline made from this component's colour and width while it
 * is enabled, and takes the outline away on disabling.
 */
import { Color } from '../core/color';
import { Component } from '../core/component';
import { component } from '../core/registry';
import { fieldWithRefresh } from '../ui/fieldWithRefresh';
import { Label } from './Label';

/** Adds an outline to the label on the same node. */
@component('LabelOutline')
export class LabelOutline extends Component {
  /**
   * Cloned so that changing one outline's colour leaves the shared black constant alone.
   */
  @fieldWithRefresh(Color) color = Color.BLACK.clone();
  @fieldWithRefresh(Number) width = 2;

  override onEnable(): void {
    this.refresh();
  }

  override onDisable(): void {
    this.show(false);
  }

  refresh(): void {
    if (this.node?.isValid && this.enabledInHierarchy) this.show(true);
  }

  private show(on: boolean): void {
    const label = this.getComponent(Label);
    if (label) label.outline = on ? { color: this.color, width: this.width } : undefined;
  }
}
