import { type Node, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { dimAndContent } from './EaseScaleTransition';

/** Fades a whole view in and out. */
export class EaseOpacity extends MVC.DefaultTransition {
  protected _animInSpeed = 0.1;
  protected _animOutSpeed = 0.1;
  protected maskbgOpacity = 155;
  private dim?: Node;

  override init(view: MVC.BaseView): void {
    super.init(view);
    const parts = dimAndContent(view.node, this.maskbgOpacity);
    this.dim = parts.dim;
    this.maskbgOpacity = parts.dimOpacity;
    if (this.dim) this.dim.opacity = 0;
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
    if (this.dim) tween(this.dim).stopLast().to(0.2, { opacity: this.maskbgOpacity }).start();
  }

  override hide(): void {
    tween(this._view.node)
      .stopLast()
      .to(this._animOutSpeed, { opacity: 0 })
      .call(() => this.onFadeOutFinish())
      .start();
  }

  protected onFadeInFinish(): void {
    this._view.showFinish();
  }

  protected onFadeOutFinish(): void {
    this._view.node.active = false;
    this._view.hideFinish();
  }
}
