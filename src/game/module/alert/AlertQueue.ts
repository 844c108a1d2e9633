import { log } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';

/** One alert of a kind at a time: the next one opens, with its own texts and callbacks, when the last has gone. */
export class AlertQueue {
  private readonly waiting: object[] = [];
  private busy = false;

  constructor(private readonly path: string) {}

  show(params: object): void {
    this.waiting.push(params);
    if (!this.busy) void this.openNext();
  }

  /** The view calls it when it has closed. */
  closed(): void {
    void this.openNext();
  }

  private async openNext(): Promise<void> {
    const params = this.waiting.shift();
    this.busy = !!params;
    if (!params) return;
    try {
      await Manager.loader.loadPrefabRes(this.path);
      UIManager.Open(this.path, MVC.openArgs().setParam(params));
    } catch (error) {
      log.error(`Alert ${this.path} can't be shown`, error);
      void this.openNext();
    }
  }
}
