import { director, type Node, tween } from '#engine';
import { MVC } from '#game/framework/MVC';

/** Lays out what a pop-up's transitions animate: child 0 dims the screen behind, child 1 holds the content. */
export function dimAndContent(
  view: Node,
  dimOpacity: number,
): { dim?: Node; content?: Node; dimOpacity: number } {
  const [dim, content] = view.children;
  content?.setContentSize(view.width, view.height);
  return { dim, content, dimOpacity: dim?.opacity ?? dimOpacity };
}

/** The pop-up's way in and out: the content springs up while the screen behind it is dimmed. */
export class EaseScaleTransition extends MVC.DefaultTransition {
  protected _animInSpeed = 0.3;
  protected _animOutSpeed = 0.15;
  protected maskbgOpacity = 155;
  private dim?: Node;
  private content?: Node;

  override init(view: MVC.BaseView): void {
    super.init(view);
    const parts = dimAndContent(view.node, this.maskbgOpacity);
    this.dim = parts.dim;
    this.content = parts.content;
    this.maskbgOpacity = parts.dimOpacity;
  }

  override show(): void {
    this._view.node.active = true;
    if (this.dim) {
      this.dim.opacity = 0;
      tween(this.dim).stopLast().to(0.15, { opacity: this.maskbgOpacity }, { easing: 'backOut' }).start();
    }
    if (!this.content) {
      director.nextTurn(() => this.onFadeInFinish());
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
    if (this.dim) tween(this.dim).stopLast().to(0.15, { opacity: 0 }, { easing: 'backIn' }).start();
    if (!this.content) {
      this._view.node.active = false;
      director.nextTurn(() => this._view.hideFinish());
      return;
    }
    tween(this.content)
      .stopLast()
      .to(this._animOutSpeed, { scale: 0.1 }, { easing: 'backIn' })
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
