import { Component, component, field, Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';

/**
 * For a column that can't scroll: where the screen leaves it less height than it was drawn with, it is shown smaller;
 * where there is more, its foot sinks into the thumb's reach.
 */
@component('ShrinkToRoom')
export class ShrinkToRoom extends Component {
  /** Sinks with the lower edge where the screen leaves more. */
  @field(Node) foot: Node | null = null;

  private drawnHeight = 0;
  private footY = 0;

  override onLoad(): void {
    this.drawnHeight = this.node.height;
    this.footY = this.foot?.y ?? 0;
  }

  override onEnable(): void {
    Notifier.addListener(ListenID.ScreenMatch_Finish, this.fit, this);
  }

  override onDisable(): void {
    Notifier.removeListener(ListenID.ScreenMatch_Finish, this.fit, this);
  }

  private fit(): void {
    const more = this.node.height - this.drawnHeight;
    this.node.scale = Math.min(1, this.node.height / this.drawnHeight);
    if (this.foot) this.foot.y = this.footY - Math.max(0, more) / 2;
  }
}
