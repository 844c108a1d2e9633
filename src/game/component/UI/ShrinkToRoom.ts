import { Component, component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';

/** For a column that can't scroll: where the screen leaves it less height than it was drawn with, it is shown smaller. */
@component('ShrinkToRoom')
export class ShrinkToRoom extends Component {
  private drawnHeight = 0;

  override onLoad(): void {
    this.drawnHeight = this.node.height;
  }

  override onEnable(): void {
    Notifier.addListener(ListenID.ScreenMatch_Finish, this.fit, this);
  }

  override onDisable(): void {
    Notifier.removeListener(ListenID.ScreenMatch_Finish, this.fit, this);
  }

  private fit(): void {
    this.node.scale = Math.min(1, this.node.height / this.drawnHeight);
  }
}
