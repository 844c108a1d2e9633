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
    return this.node.getComponentsInChildren(Toggle).filter(({ node }) => !node.isLeaving);
  }

  override onLoad(): void {
    this.checkOne();
  }

  /** Toggles come one by one, and a copy of the checked one is checked, too. */
  checkOne(): void {
    const { toggleItems } = this;
    const checked = toggleItems.find((toggle) => toggle.isChecked) ?? toggleItems[0];
    if (checked && (checked.isChecked || !this.allowSwitchOff)) checked.check();
  }

  /** Whether nothing would be checked without this one. */
  needs(checked: Toggle): boolean {
    return !this.allowSwitchOff && !this.toggleItems.some((toggle) => toggle !== checked && toggle.isChecked);
  }

  uncheckOthers(checked: Toggle): void {
    for (const toggle of this.toggleItems) if (toggle !== checked && toggle.isChecked) toggle.uncheck();
  }
}
