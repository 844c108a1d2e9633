import { EventHandler } from '../core/eventHandler';
import { Node } from '../core/node';
import { component, field } from '../core/registry';
import type { TouchEvent } from '../core/touchEvent';
import { Button } from './Button';
import { ToggleContainer } from './ToggleContainer';

/**
 * A button that is either checked or not. Its handlers are only called for taps by the player, not for changes by code.
 */
@component('Toggle')
export class Toggle extends Button {
  /** A node that is visible while the toggle is checked. */
  @field(Node) checkMark: Node | null = null;
  /** Each handler receives the toggle and its own data. */
  @field([EventHandler]) checkEvents: EventHandler[] = [];

  private _isChecked = false;

  @field(Boolean)
  get isChecked(): boolean {
    return this._isChecked;
  }

  set isChecked(on: boolean) {
    const { container } = this;
    if (!on && this._isChecked && container?.isRequired(this)) return;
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

  protected override click(event: TouchEvent): void {
    const { container } = this;
    if (!this._isChecked || !container || container.allowSwitchOff) {
      this.isChecked = !this._isChecked;
      EventHandler.emitAll(this.checkEvents, this);
      this.node.emit('toggle', this);
      if (container) EventHandler.emitAll(container.checkEvents, this);
    }
    super.click(event);
  }

  /** The nearest container above this toggle, which keeps one of its toggles checked. */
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
