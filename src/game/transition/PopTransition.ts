import type { Node } from '#engine';
import { MVC } from '#game/framework/MVC';

/**
 * Base class for the transitions of pop-ups. The first child of the view dims the screen, and the second child holds
 * the content.
 */
export abstract class PopTransition extends MVC.DefaultTransition {
  /** Opacity of the backdrop that dims the screen, taken from the prefab. */
  protected maskbgOpacity = 155;
  protected backdrop?: Node;
  protected content?: Node;

  override init(view: MVC.BaseView): void {
    super.init(view);
    const { node } = view;
    [this.backdrop, this.content] = node.children;
    if (this.backdrop) this.maskbgOpacity = this.backdrop.opacity;
    this.content?.setContentSize(node.width, node.height);
  }

  protected onFadeInFinish(): void {
    this._view.showFinish();
  }

  protected onFadeOutFinish(): void {
    this._view.node.active = false;
    this._view.hideFinish();
  }
}
