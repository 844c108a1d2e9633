import { tween } from '#engine';
import type { MVC } from '#game/framework/MVC';
import { PopTransition } from './PopTransition';

/** Fades a whole view in and out. */
export class EaseOpacity extends PopTransition {
  protected _animInSpeed = 0.1;
  protected _animOutSpeed = 0.1;

  override init(view: MVC.BaseView): void {
    super.init(view);
    if (this.backdrop) this.backdrop.opacity = 0;
  }

  override show(): void {
    const { node } = this._view;
    node.active = true;
    node.opacity = 0;
    tween(node)
      .stopLast()
      .to(this._animInSpeed, { opacity: 255 })
      .call(() => this.onFadeInFinish())
      .start();
    if (this.backdrop) tween(this.backdrop).stopLast().to(0.2, { opacity: this.maskbgOpacity }).start();
  }

  override hide(): void {
    tween(this._view.node)
      .stopLast()
      .to(this._animOutSpeed, { opacity: 0 })
      .call(() => this.onFadeOutFinish())
      .start();
  }
}
