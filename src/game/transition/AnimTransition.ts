import { Animation } from '#engine';
import { MVC } from '#game/framework/MVC';

/** Opens and closes a view with its own animations "Show" and "Hide", if it has them. No view uses this transition. */
export class AnimTransition extends MVC.DefaultTransition {
  private m_animator: Animation | null = null;

  override init(view: MVC.BaseView): void {
    super.init(view);
    this.m_animator = view.node.getComponent(Animation);
    view.node.on('finished', this.onAnimationFinished, this);
  }

  override show(): void {
    this._view.node.active = true;
    if (!this.m_animator?.play('Show')) super.show();
  }

  override hide(): void {
    if (!this.m_animator?.play('Hide')) super.hide();
  }

  private onAnimationFinished(clip: string): void {
    if (clip === 'Show') this._view.showFinish();
    if (clip !== 'Hide') return;
    this._view.node.active = false;
    this._view.hideFinish();
  }
}
