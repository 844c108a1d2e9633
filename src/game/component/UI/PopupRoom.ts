import { Component, component, director, Widget } from '#engine';
import { GameUtil } from '#game/util/GameUtil';

/**
 * Lets a pop-up's content begin below the button of a mini-game's host: the node keeps the screen's lower edge and gives
 * away as much of the upper one as the design would lie beneath the button.
 */
@component('PopupRoom')
export class PopupRoom extends Component {
  override onLoad(): void {
    const widget = this.getComponent(Widget)!;
    const beyondDesign = (director.windowSize.height - director.designSize.height) / 2;
    widget.top = Math.max(0, GameUtil.menuButtonDepth() - beyondDesign);
  }
}
