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

  /** Distance by which the node has been moved down. */
  private inset = 0;
  /** Height of the screen for which the node was last moved, or 0 if it hasn't been moved yet. */
  private fittedScreenHeight = 0;

  static matchTop(node: Node, inset = getTopInset()): void {
    const widget = node.getComponent(Widget);
    if (widget) addTopInset(widget, inset);
    else node.y -= inset;
  }

  override start(): void {
    director.callOnNextFrame(() => {
      if (this.isValid) this.fit();
      director.callOnNextFrame(() => Notifier.send(ListenID.ScreenMatch_Finish));
    });
  }

  /** Moves the node again when the height of the screen has changed, for example because a phone was unfolded. */
  override update(): void {
    const { fittedScreenHeight } = this;
    if (fittedScreenHeight !== 0 && fittedScreenHeight !== director.windowSize.height) this.fit();
  }

  private fit(): void {
    this.fittedScreenHeight = director.windowSize.height;
    const inset = hasTopInset() ? getTopInset() : 0;
    if (inset !== this.inset) this.moveDown(inset - this.inset);
    this.inset = inset;
  }

  private moveDown(distance: number): void {
    if (this.type === ScreenMatchType.TOP) ScreenMatch.matchTop(this.node, distance);
    const widget = this.getComponent(Widget);
    if (this.type !== ScreenMatchType.TOP_AND_BOTTOM || !widget) return;
    addTopInset(widget, distance);
    for (const child of this.node.children) child.getComponent(Widget)?.updateAlignment();
  }
}

const hasTopInset = () =>
  Manager.vo.designSize.radioHeight > TALL_SCREEN_THRESHOLD || GameUtil.getHeightCoveredByMenuButton() > 0;

const getTopInset = () => Math.max(NOTCH_HEIGHT, GameUtil.getHeightCoveredByMenuButton());

function addTopInset(widget: Widget, inset: number): void {
  if (widget.top !== undefined) widget.top += inset;
  widget.updateAlignment();
}
