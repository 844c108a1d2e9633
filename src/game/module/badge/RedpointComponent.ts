import { Component, component, field, isValid, Node } from '#engine';
import { type EventID, Notifier } from '#game/framework/notify/Notifier';

/** Shows or hides a node depending on the latest value of an event. No prefab uses this component. */
@component('RedpointComponent')
export class RedpointComponent extends Component {
  @field(Node) triggernode!: Node;
  private event: EventID | undefined;

  init(event: EventID): void {
    this.stopListening();
    this.event = event;
    Notifier.addListener(event, this.onBadgeToggled as () => void, this);
  }

  override onDestroy(): void {
    this.stopListening();
  }

  private onBadgeToggled(isOn: unknown): void {
    if (isValid(this.triggernode)) this.triggernode.setActive(!!isOn);
    else this.stopListening();
  }

  private stopListening(): void {
    if (this.event !== undefined)
      Notifier.removeListener(this.event, this.onBadgeToggled as () => void, this);
  }
}
