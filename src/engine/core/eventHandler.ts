import type { Component } from './component';
import { log, runSafely } from './log';
import type { Node } from './node';
import { registerClass } from './registry';

/** An event handler that is set in a prefab. It calls a method of a component on the target node. */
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

  /** Calls the method with the given arguments, followed by `customEventData`. */
  invoke(...args: unknown[]): void {
    const { target } = this;
    if (!target?.isValid) return;
    const component = target.getComponent(this.component) as (Component & Record<string, unknown>) | null;
    const method = component?.[this.handler];
    const context = `${target.path}, ${this.component}.${this.handler}`;
    if (typeof method !== 'function') {
      log.error(`${context}: there is no such handler`);
      return;
    }
    runSafely(context, () => method.call(component, ...args, this.customEventData));
  }

  static invokeAll(list: EventHandler[], ...args: unknown[]): void {
    for (const handler of [...list]) handler.invoke(...args);
  }
}

registerClass('EventHandler', EventHandler);
