import { Component, component, field, isValid, Node, Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';

/** Keeps its node where another one stands, by default the hero; ends with it. */
@component('AutoFollow')
export class AutoFollow extends Component {
  @field(Vec2) offset = new Vec2();
  @field(Node) target: Node | null = null;

  override update(): void {
    this.target ??= Notifier.call(CallID.Fight_GetMainRole)?.node ?? null;
    if (!this.target || !isValid(this.target)) {
      this.destroy();
      return;
    }
    const { x, y } = this.target.position;
    this.node.setPosition(x + this.offset.x, y + this.offset.y);
  }
}
