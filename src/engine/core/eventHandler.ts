import type { Component } from './component';
import { guard, log } from './log';
import type { Node } from './node';
import { registerClass } from './registry';

/** Designer record of a click or check handler: a method of a component on the target node. */
export class EventHandler {
  target: Node | null;
  component: string;
  handler: string;
  customEventData: string;

  constructor(target: Node | null = null, component = '', handler = '', customEventData = '') {
    this.target = target;
    this.component = component;
    this.handler = handler;
    this.customEventData = customEventData;
  }

  /** The record's own data follows the given arguments. */
  emit(...args: unknown[]): void {
    const { target } = this;
    if (!target?.isValid) return;
    const component = target.getComponent(this.component) as (Component & Record<string, unknown>) | null;
    const method = component?.[this.handler];
    const where = `${target.path}, ${this.component}.${this.handler}`;
    if (typeof method !== 'function') {
      log.error(`${where}: there is no such handler`);
      return;
    }
    guard(where, () => method.call(component, ...args, this.customEventData));
  }

  static emitAll(list: EventHandler[], ...args: unknown[]): void {
    for (const handler of [...list]) handler.emit(...args);
  }
}

registerClass('EventHandler', EventHandler);
