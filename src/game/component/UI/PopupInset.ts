import { Component, component, director, Widget } from '#engine';
import { GameUtil } from '#game/util/GameUtil';

/**
 * Keeps the content of a pop-up clear of the menu button that mini-game hosts display at the top of the screen. The
 * lower edge of the node stays in place, and the upper one moves down by the height that the button would cover.
 */
@component('PopupInset')
export class PopupInset extends Component {
  override onLoad(): void {
    const widget = this.getComponent(Widget)!;
    const extraHeight = (director.windowSize.height - director.designSize.height) / 2;
    widget.top = Math.max(0, GameUtil.getMenuButtonBottom() - extraHeight);
  }
}
