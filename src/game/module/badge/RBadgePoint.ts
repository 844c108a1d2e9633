import { Component, component, field, Label } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier, PriorLowest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { RBadge } from './RBadge';

/**
 * A red dot that is visible while the badge with its key is on. If the node has a label, the label displays the number
 * of child badges.
 */
@component('RBadgePoint')
export class RBadgePoint extends Component {
  @field(RBadge.Key) myKey = RBadge.Key.Fight;
  @field(Number) myID = 0;

  private get count(): Label | null {
    return this.node.getComByChild(Label);
  }

  override onLoad(): void {
    Notifier.addListener(ListenID.Badge_Update, this.refresh, this, PriorLowest);
    this.refresh();
  }

  override onDestroy(): void {
    Notifier.removeListener(ListenID.Badge_Update, this.refresh, this);
  }

  /** Changes the badge key of the red dot. Without a key, destroys the red dot. */
  reset(key?: RBadge.Key, id = 0): void {
    if (!RBadge.isBadgeKey(key)) {
      this.node.destroy();
      return;
    }
    this.myKey = key;
    this.myID = id;
    this.refresh();
  }

  refresh(): void {
    const point = Notifier.call(CallID.Badge_Get, this.myKey, this.myID);
    if (this.count) this.count.string = point?.childCont ?? 0;
    this.node.opacity = point?.isBadgeVisible ? 255 : 0;
  }
}
