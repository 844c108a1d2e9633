import { Color } from '../core/color';
import { Component } from '../core/component';
import { component } from '../core/registry';
import { shownField } from '../ui/shownField';
import { Label } from './Label';

/** Gives the label on its node an outline. */
@component('LabelOutline')
export class LabelOutline extends Component {
  @shownField(Color) color = Color.BLACK.clone();
  @shownField(Number) width = 2;

  override onEnable(): void {
    this.changed();
  }

  override onDisable(): void {
    this.show(false);
  }

  changed(): void {
    if (this.node?.isValid && this.enabledInHierarchy) this.show(true);
  }

  private show(on: boolean): void {
    const label = this.getComponent(Label);
    if (label) label.outline = on ? { color: this.color, width: this.width } : undefined;
  }
}
