import { Component, component, director, Widget } from '#engine';
import { GameUtil } from '#game/util/GameUtil';

/**
 * Keeps the content of a pop-up below the menu button that mini-app platforms display at the top of the screen. The
 * lower edge of the node stays in place, and the upper edge moves down as far as necessary.
 */
@component('PopupInset')
export class PopupInset extends Component {
  override onLoad(): void {
    const widget = this.getComponent(Widget)!;
    const extraHeight = (director.windowSize.height - director.designSize.height) / 2;
    widget.top = Math.max(0, GameUtil.getHeightCoveredByMenuButton() - extraHeight);
  }
}
