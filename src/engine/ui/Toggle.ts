import { Component } from '../core/component';
import { EventHandler } from '../core/eventHandler';
import { Node } from '../core/node';
import { component, field } from '../core/registry';
import type { GameTouchEvent } from '../core/touchEvent';
import { Button } from './Button';

/**
 * A button that can be checked and unchecked, such as a checkbox or a tab. `checkEvents` are only called when the
 * player taps it, not when code changes its state.
 */
@component('Toggle')
export class Toggle extends Button {
  /** A node that is visible while the toggle is checked. */
  @field(Node) checkMark: Node | null = null;
  /** Each handler receives the toggle and its `customEventData`. */
  @field([EventHandler]) checkEvents: EventHandler[] = [];

  private _isChecked = false;

  @field(Boolean)
  get isChecked(): boolean {
    return this._isChecked;
  }

  set isChecked(on: boolean) {
    const { container } = this;
    if (!on && this._isChecked && container?.mustStayChecked(this)) return;
    this._isChecked = on;
    this.updateCheckMark();
    if (on) container?.uncheckOthers(this);
  }

  override onLoad(): void {
    super.onLoad();
    this.updateCheckMark();
    this.container?.ensureOneChecked();
  }

  check(): void {
    this.isChecked = true;
  }

  uncheck(): void {
    this.isChecked = false;
  }

  protected override click(event: GameTouchEvent): void {
    const { container } = this;
    if (!this._isChecked || !container || container.allowSwitchOff) {
      this.isChecked = !this._isChecked;
      EventHandler.invokeAll(this.checkEvents, this);
      this.node.emit('toggle', this);
      if (container) EventHandler.invokeAll(container.checkEvents, this);
    }
    super.click(event);
  }

  /** The nearest `ToggleContainer` above this toggle, or null if there is none. */
  private get container(): ToggleContainer | null {
    for (let node = this.node.parent; node; node = node.parent) {
      const container = node.getComponent(ToggleContainer);
      if (container) return container;
    }
    return null;
  }

  private updateCheckMark(): void {
    if (this.checkMark) this.checkMark.active = this._isChecked;
  }
}

/** Keeps exactly one of the toggles below its node checked, like a group of radio buttons. */
@component('ToggleContainer')
export class ToggleContainer extends Component {
  /** Whether the player can also uncheck the checked toggle. */
  @field(Boolean) allowSwitchOff = false;
  /** Each handler receives the tapped toggle and its `customEventData`. */
  @field([EventHandler]) checkEvents: EventHandler[] = [];

  get toggleItems(): Toggle[] {
    return this.node.getComponentsInChildren(Toggle).filter(({ node }) => !node.isBeingDestroyed);
  }

  override onLoad(): void {
    this.ensureOneChecked();
  }

  /**
   * Makes sure that exactly one toggle is checked. Called for each new toggle, because copies of a checked toggle are
   * also checked.
   */
  ensureOneChecked(): void {
    const { toggleItems } = this;
    const checked = toggleItems.find((toggle) => toggle.isChecked) ?? toggleItems[0];
    if (checked && (checked.isChecked || !this.allowSwitchOff)) checked.check();
  }

  /** Whether the toggle can't be unchecked, because one toggle has to be checked and all others are unchecked. */
  mustStayChecked(checked: Toggle): boolean {
    return !this.allowSwitchOff && !this.toggleItems.some((toggle) => toggle !== checked && toggle.isChecked);
  }

  uncheckOthers(checked: Toggle): void {
    for (const toggle of this.toggleItems) if (toggle !== checked && toggle.isChecked) toggle.uncheck();
  }
}
