import { director, touchInput } from '#engine';
import type { BaseView } from './BaseView';

/** Base class of all transitions. Shows and hides a view without an animation, but always finishes asynchronously. */
export class DefaultTransition {
  protected _view!: BaseView;
  private cancelPendingFinish: (() => void) | null = null;

  init(view: BaseView): void {
    this._view = view;
  }

  show(): void {
    this.toggle(true, () => {
      touchInput.handleNewView();
      this._view.showFinish();
    });
  }

  hide(): void {
    this.toggle(false, () => this._view.hideFinish());
  }

  private toggle(active: boolean, onFinish: () => void): void {
    this._view.node.active = active;
    this.cancelPendingFinish?.();
    this.cancelPendingFinish = director.callOnNextFrame(() => {
      if (this._view.isValid) onFinish();
    });
  }
}
