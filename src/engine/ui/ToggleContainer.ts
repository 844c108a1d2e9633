import { Component } from '../core/component';
import { EventHandler } from '../core/eventHandler';
import { component, field } from '../core/registry';
import { Toggle } from './Toggle';

/** Keeps exactly one of the toggles below it checked. */
@component('ToggleContainer')
export class ToggleContainer extends Component {
  /** Lets a tap uncheck the checked one, too. */
  @field(Boolean) allowSwitchOff = false;
  /** Each handler gets the tapped toggle and its own data. */
  @field([EventHandler]) checkEvents: EventHandler[] = [];

  get toggleItems(): Toggle[] {
    return this.node.getComponentsInChildren(Toggle);
  }

  override onLoad(): void {
    const { toggleItems } = this;
    const checked = toggleItems.find((toggle) => toggle.isChecked) ?? toggleItems[0];
    if (checked && (checked.isChecked || !this.allowSwitchOff)) checked.check();
  }

  uncheckOthers(checked: Toggle): void {
    for (const toggle of this.toggleItems) if (toggle !== checked && toggle.isChecked) toggle.uncheck();
  }
}
