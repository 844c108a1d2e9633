import { director, tween } from '#engine';
import { PopTransition } from './PopTransition';

/** Opens and closes a pop-up by scaling its content, while the screen behind it is dimmed. */
export class EaseScaleTransition extends PopTransition {
  protected _animInSpeed = 0.3;
  protected _animOutSpeed = 0.15;

  override show(): void {
    this._view.node.active = true;
    if (this.backdrop) {
      this.backdrop.opacity = 0;
      tween(this.backdrop)
        .stopLast()
        .to(0.15, { opacity: this.maskbgOpacity }, { easing: 'backOut' })
        .start();
    }
    if (!this.content) {
      director.callOnNextFrame(() => this.onFadeInFinish());
      return;
    }
    this.content.scale = 0.1;
    tween(this.content)
      .stopLast()
      .to(this._animInSpeed, { scale: 1 }, { easing: 'backOut' })
      .call(() => this.onFadeInFinish())
      .start();
  }

  override hide(): void {
    if (this.backdrop) tween(this.backdrop).stopLast().to(0.15, { opacity: 0 }, { easing: 'backIn' }).start();
    if (!this.content) {
      this._view.node.active = false;
      director.callOnNextFrame(() => this._view.hideFinish());
      return;
    }
    tween(this.content)
      .stopLast()
      .to(this._animOutSpeed, { scale: 0.1 }, { easing: 'backIn' })
      .call(() => this.onFadeOutFinish())
      .start();
  }
}
