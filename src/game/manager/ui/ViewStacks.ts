import { Log } from '#game/framework/Log';
import { MVC } from '#game/framework/MVC';

/** The open views of each queue, from bottom to top. Only the top view is displayed. */
export class ViewStacks {
  private readonly stacks = new Map<MVC.eUIQueue, MVC.BaseView[]>();

  top(queue: MVC.eUIQueue): MVC.BaseView | undefined {
    return this.of(queue).at(-1);
  }

  /** Puts a view on top of its queue, even if the view was already open. */
  push(view: MVC.BaseView): void {
    if (view.uiQueue === MVC.eUIQueue.None) return;
    const stack = this.of(view.uiQueue);
    stack.delete(view);
    stack.at(-1)?.hide();
    stack.push(view);
  }

  remove(view: MVC.BaseView): void {
    const stack = this.of(view.uiQueue);
    if (stack.length === 0) return;
    const last = stack.at(-1)!;
    if (!stack.delete(view)) {
      Log.warn(`UIManager.onClose:${view.assetPath} can't find, last:${last.assetPath}`);
    } else if (last === view) {
      stack.at(-1)?.show();
    }
  }

  /** Closes the views of one queue, or of all queues by default. */
  closeQueues(queue: MVC.eUIQueue = MVC.eUIQueue.None): void {
    const queues = queue === MVC.eUIQueue.None ? [...this.stacks.keys()] : [queue];
    for (const each of queues) this.closeQueue(each);
  }

  closeQueue(queue: MVC.eUIQueue): void {
    for (const view of this.of(queue).splice(0)) view.close();
  }

  private of(queue: MVC.eUIQueue): MVC.BaseView[] {
    let stack = this.stacks.get(queue);
    if (!stack) {
      stack = [];
      this.stacks.set(queue, stack);
    }
    return stack;
  }
}
