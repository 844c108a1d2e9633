import { Component, component, Label, type Point } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { NodePool } from '#game/module/pool/NodePool';

const LABEL_POSITION_ABOVE_HEAD = 1;

/** An entity that stores its label. The field is cleared when the label is removed. */
type LabeledEntity = OrganismBase & { LifeLabel?: LifeLabel | null };

/** Text that follows an entity. Call `changeListener(false)` to position it yourself. */
@component('LifeLabel')
export class LifeLabel extends Component {
  ower: LabeledEntity | null = null;
  /** 1 places the text above the entity's head. Any other value places it at the entity's body. */
  posType = LABEL_POSITION_ABOVE_HEAD;
  offset: Point | null = null;
  label!: Label;

  get string(): string {
    return this.label.string;
  }

  set string(text: string | number) {
    if (this.isValid) this.label.string = text;
  }

  /** Resets the pooled label and attaches it to an entity. */
  set(entity: OrganismBase): void {
    this.changeListener(false);
    this.label = this.getComponent(Label)!;
    this.posType = LABEL_POSITION_ABOVE_HEAD;
    this.offset = null;
    this.ower = entity;
    this.changeListener(true);
  }

  onOwerUpdate(_dt = 0): void {
    const { ower, offset } = this;
    if (!ower || ower.curHp <= 0 || !ower.isActive) {
      this.remove();
      return;
    }
    const { x, y } = this.posType === LABEL_POSITION_ABOVE_HEAD ? ower.haedPosition : ower.bodyPosition;
    this.node.setPosition(x + (offset?.x ?? 0), y + (offset?.y ?? 0));
  }

  onFight_RoundState(): void {
    this.remove();
  }

  remove(): void {
    if (!this.ower) return;
    this.changeListener(false);
    this.ower.LifeLabel = null;
    this.ower = null;
    if (this.isValid) NodePool.despawn(this.node.nodeItem);
  }

  override onDestroy(): void {
    this.changeListener(false);
  }

  changeListener(on: boolean): void {
    this.ower?.node?.changeListener(on, ListenID.Fight_EntityUpdate, this.onOwerUpdate, this);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onFight_RoundState, this);
  }
}
