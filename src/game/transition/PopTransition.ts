import type { Node } from '#engine';
import { MVC } from '#game/framework/MVC';

/**
 * The base class for opening and closing pop-ups. The first child of the view dims the screen behind it, the second one
 * contains the content.
 */
export abstract class PopTransition extends MVC.DefaultTransition {
  /** Final opacity of the node that dims the screen, taken from the prefab. */
  protected maskbgOpacity = 155;
  protected dimmer?: Node;
  protected content?: Node;

  override init(view: MVC.BaseView): void {
    super.init(view);
    const { node } = view;
    [this.dimmer, this.content] = node.children;
    if (this.dimmer) this.maskbgOpacity = this.dimmer.opacity;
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
