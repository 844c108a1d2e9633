import { EventHandler } from '../core/eventHandler';
import { Node } from '../core/node';
import { component, field } from '../core/registry';
import type { TouchEvent } from '../core/touchEvent';
import { Button } from './Button';
import { ToggleContainer } from './ToggleContainer';

/** A button that is on or off. Only the player's taps call its handlers; code just sets it. */
@component('Toggle')
export class Toggle extends Button {
  /** Shown while it is checked. */
  @field(Node) checkMark: Node | null = null;
  /** Each handler gets the toggle and its own data. */
  @field([EventHandler]) checkEvents: EventHandler[] = [];

  private checked = false;

  @field(Boolean)
  get isChecked(): boolean {
    return this.checked;
  }

  set isChecked(on: boolean) {
    const { container } = this;
    if (!on && this.checked && container?.needs(this)) return;
    this.checked = on;
    this.showMark();
    if (on) container?.uncheckOthers(this);
  }

  override onLoad(): void {
    super.onLoad();
    this.showMark();
    this.container?.checkOne();
  }

  check(): void {
    this.isChecked = true;
  }

  uncheck(): void {
    this.isChecked = false;
  }

  protected override click(event: TouchEvent): void {
    const { container } = this;
    if (!this.checked || !container || container.allowSwitchOff) {
      this.isChecked = !this.checked;
      EventHandler.emitAll(this.checkEvents, this);
      this.node.emit('toggle', this);
      if (container) EventHandler.emitAll(container.checkEvents, this);
    }
    super.click(event);
  }

  /** The nearest group above, which keeps one toggle checked. */
  private get container(): ToggleContainer | null {
    for (let node = this.node.parent; node; node = node.parent) {
      const container = node.getComponent(ToggleContainer);
      if (container) return container;
    }
    return null;
  }

  private showMark(): void {
    if (this.checkMark) this.checkMark.active = this.checked;
  }
}
