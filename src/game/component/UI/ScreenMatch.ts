import { Component, component, director, field, type Node, Widget } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';

export enum ScreenMatchType {
  TOP = 1,
  BOTTOM = 2,
  TOP_AND_BOTTOM = 3,
}

/** How much taller than the design a screen is when it has a notch to clear. */
const TALL = 1.1;
const NOTCH = 100;

/** Keeps what hangs from the top clear of a tall screen's notch, and of the button of a mini-game's host. */
@component('ScreenMatch')
export class ScreenMatch extends Component {
  @field(ScreenMatchType) type = ScreenMatchType.TOP;

  static matchTop(node: Node): void {
    const widget = node.getComponent(Widget);
    if (widget) lowerWidget(widget);
    else node.y -= roomAbove();
  }

  override start(): void {
    director.nextTurn(() => {
      if (this.isValid && isCovered()) this.match();
      director.nextTurn(() => Notifier.send(ListenID.ScreenMatch_Finish));
    });
  }

  private match(): void {
    if (this.type === ScreenMatchType.TOP) ScreenMatch.matchTop(this.node);
    const widget = this.getComponent(Widget);
    if (this.type !== ScreenMatchType.TOP_AND_BOTTOM || !widget) return;
    lowerWidget(widget);
    for (const child of this.node.children) child.getComponent(Widget)?.updateAlignment();
  }
}

const isCovered = () => Manager.vo.designSize.radioHeight > TALL || GameUtil.menuButtonDepth() > 0;

const roomAbove = () => Math.max(NOTCH, GameUtil.menuButtonDepth());

function lowerWidget(widget: Widget): void {
  if (widget.top !== undefined) widget.top += roomAbove();
  widget.updateAlignment();
}
