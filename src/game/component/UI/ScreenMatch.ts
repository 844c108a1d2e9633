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

/** Screens that are taller than the design by this factor are assumed to have a notch. */
const TALL_SCREEN_THRESHOLD = 1.1;
const NOTCH_HEIGHT = 100;

/**
 * Moves elements at the top of the screen below the notch of tall screens and below the menu button of mini-app
 * platforms.
 */
@component('ScreenMatch')
export class ScreenMatch extends Component {
  @field(ScreenMatchType) type = ScreenMatchType.TOP;

  static matchTop(node: Node): void {
    const widget = node.getComponent(Widget);
    if (widget) addTopInset(widget);
    else node.y -= getTopInset();
  }

  override start(): void {
    director.callOnNextFrame(() => {
      if (this.isValid && hasTopInset()) this.moveBelowNotch();
      director.callOnNextFrame(() => Notifier.send(ListenID.ScreenMatch_Finish));
    });
  }

  private moveBelowNotch(): void {
    if (this.type === ScreenMatchType.TOP) ScreenMatch.matchTop(this.node);
    const widget = this.getComponent(Widget);
    if (this.type !== ScreenMatchType.TOP_AND_BOTTOM || !widget) return;
    addTopInset(widget);
    for (const child of this.node.children) child.getComponent(Widget)?.updateAlignment();
  }
}

const hasTopInset = () =>
  Manager.vo.designSize.radioHeight > TALL_SCREEN_THRESHOLD || GameUtil.getHeightCoveredByMenuButton() > 0;

const getTopInset = () => Math.max(NOTCH_HEIGHT, GameUtil.getHeightCoveredByMenuButton());

function addTopInset(widget: Widget): void {
  if (widget.top !== undefined) widget.top += getTopInset();
  widget.updateAlignment();
}
