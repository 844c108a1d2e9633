import { Component, component, director, Widget } from '#engine';
import { GameUtil } from '#game/util/GameUtil';

/**
 * Keeps the content of a pop-up below the menu button that mini-app platforms display at the top of the screen. The
 * lower edge of the node stays in place, and the upper edge moves down as far as necessary.
 */
@component('PopupInset')
export class PopupInset extends Component {
  /** Height of the screen for which the node was last fitted. */
  private fittedScreenHeight = 0;

  override onLoad(): void {
    this.fit();
  }

  /** Fits the node again when the height of the screen has changed, for example because a phone was unfolded. */
  override update(): void {
    if (this.fittedScreenHeight !== director.windowSize.height) this.fit();
  }

  private fit(): void {
    const { height } = director.windowSize;
    this.fittedScreenHeight = height;
    const extraHeight = (height - director.designSize.height) / 2;
    this.getComponent(Widget)!.top = Math.max(0, GameUtil.getHeightCoveredByMenuButton() - extraHeight);
  }
}
