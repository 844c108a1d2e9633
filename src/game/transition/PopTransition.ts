import type { Node } from '#engine';
import { MVC } from '#game/framework/MVC';

/** Base of the ways in and out of a pop-up: its child 0 dims the screen behind it, its child 1 holds the content. */
export abstract class PopTransition extends MVC.DefaultTransition {
  /** Where the dimming ends: as the prefab says. */
  protected maskbgOpacity = 155;
  protected dim?: Node;
  protected content?: Node;

  override init(view: MVC.BaseView): void {
    super.init(view);
    const { node } = view;
    [this.dim, this.content] = node.children;
    if (this.dim) this.maskbgOpacity = this.dim.opacity;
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
