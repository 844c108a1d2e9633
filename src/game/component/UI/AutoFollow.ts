import { Component, component, field, isValid, Node, Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';

/**
 * Keeps its node at the position of the target, which is the hero by default. Removes itself when the target is
 * destroyed.
 */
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
