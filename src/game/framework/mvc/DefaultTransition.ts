import { director } from '#engine';
import type { BaseView } from './BaseView';

/** Shows and hides a view without animation, and base of all other ways. The end always comes on a later turn. */
export class DefaultTransition {
  protected _view!: BaseView;
  private cancelEnd: (() => void) | null = null;

  init(view: BaseView): void {
    this._view = view;
  }

  show(): void {
    this.turn(true, () => this._view.showFinish());
  }

  hide(): void {
    this.turn(false, () => this._view.hideFinish());
  }

  private turn(active: boolean, end: () => void): void {
    this._view.node.active = active;
    this.cancelEnd?.();
    this.cancelEnd = director.nextTurn(() => {
      if (this._view.isValid) end();
    });
  }
}
