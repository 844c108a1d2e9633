import { log } from '#engine';
import type { BaseController } from './BaseController';

/** Stores the game's controllers in the order in which they were created. */
export class ControllerContainer {
  private static readonly controllers: BaseController[] = [];

  static add(controller: BaseController): void {
    const name = controller.classname;
    if (ControllerContainer.getInstance(name)) log.error(`ControllerContainer.Add repeat:${name}`);
    else ControllerContainer.controllers.push(controller);
  }

  static getInstance(name: string): BaseController | undefined {
    return ControllerContainer.controllers.find((controller) => controller.classname === name);
  }

  static reset(): void {
    for (const controller of ControllerContainer.controllers) controller.reset();
  }
}
