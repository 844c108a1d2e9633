import { Animation, director } from '#engine';
import { MVC } from '#game/framework/MVC';

/** Plays the view's own clips "Show" and "Hide", which end by calling `showFinish` and `hideFinish`. */
export class AnimTransition extends MVC.DefaultTransition {
  private m_animator: Animation | null = null;

  override init(view: MVC.BaseView): void {
    super.init(view);
    this.m_animator = view.node.getComponent(Animation);
  }

  override show(): void {
    if (!this.m_animator) {
      director.nextTurn(() => this._view.showFinish());
      return;
    }
    this._view.node.active = true;
    this.m_animator.play('Show');
  }

  override hide(): void {
    if (this.m_animator) this.m_animator.play('Hide');
    else director.nextTurn(() => this._view.hideFinish());
  }
}
