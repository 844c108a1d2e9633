import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';
import { UIManager } from '#game/manager/UIManager';

/** One alert of a kind at a time: the next one opens, with its own texts and callbacks, when the last has gone. */
export class AlertQueue {
  private readonly waiting: object[] = [];

  constructor(private readonly path: string) {}

  show(params: object): void {
    this.waiting.push(params);
    this.openNext();
  }

  /** The view says so in its `onClose`; at the clock's next update the path is free. */
  closed(): void {
    Time.delay(0, this.openNext, null, this);
  }

  private openNext(): void {
    if (this.waiting.length === 0 || UIManager.isAsked(this.path)) return;
    UIManager.Open(this.path, MVC.openArgs().setParam(this.waiting.shift()).setMustCome());
  }
}
