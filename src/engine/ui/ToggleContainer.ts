import { Component } from '../core/component';
import { EventHandler } from '../core/eventHandler';
import { component, field } from '../core/registry';
import { Toggle } from './Toggle';

/** Keeps exactly one of the toggles below it checked. */
@component('ToggleContainer')
export class ToggleContainer extends Component {
  /** Whether the player can also uncheck the checked toggle. */
  @field(Boolean) allowSwitchOff = false;
  /** Each handler receives the tapped toggle and its own data. */
  @field([EventHandler]) checkEvents: EventHandler[] = [];

  get toggleItems(): Toggle[] {
    return this.node.getComponentsInChildren(Toggle).filter(({ node }) => !node.isBeingDestroyed);
  }

  override onLoad(): void {
    this.ensureOneChecked();
  }

  /**
   * Makes sure that only one toggle is checked. Called for each new toggle, because a copy of the checked one is
   * checked, too.
   */
  ensureOneChecked(): void {
    const { toggleItems } = this;
    const checked = toggleItems.find((toggle) => toggle.isChecked) ?? toggleItems[0];
    if (checked && (checked.isChecked || !this.allowSwitchOff)) checked.check();
  }

  /** Whether this is the only checked toggle, and one has to be checked. */
  isRequired(checked: Toggle): boolean {
    return !this.allowSwitchOff && !this.toggleItems.some((toggle) => toggle !== checked && toggle.isChecked);
  }

  uncheckOthers(checked: Toggle): void {
    for (const toggle of this.toggleItems) if (toggle !== checked && toggle.isChecked) toggle.uncheck();
  }
}
