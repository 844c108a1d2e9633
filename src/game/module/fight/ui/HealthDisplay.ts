import { Component, type Point } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { NodePool } from '#game/module/pool/NodePool';

const POSITION_ABOVE_HEAD = 1;

/** Base class of life bars and labels. They follow an entity until it dies or the status of the run changes. */
export abstract class HealthDisplay extends Component {
  ower: OrganismBase | null = null;
  /** 1 places the display above the entity's head. Any other value places it at the entity itself. */
  posType = POSITION_ABOVE_HEAD;
  offset: Point | null = null;

  /** Resets the pooled display and attaches it to an entity. */
  set(entity: OrganismBase): void {
    this.changeListener(false);
    this.posType = POSITION_ABOVE_HEAD;
    this.offset = null;
    this.ower = entity;
    this.changeListener(true);
  }

  onOwerUpdate(dt = 0): void {
    const { ower } = this;
    if (!ower || ower.curHp <= 0 || !ower.isActive) this.remove();
    else this.follow(ower, dt);
  }

  /** Moves the display to the entity. Called every frame while the entity is alive. */
  protected follow(entity: OrganismBase, _dt: number): void {
    const { node, offset, posType } = this;
    const { x, y } = posType === POSITION_ABOVE_HEAD ? entity.haedPosition : this.getPositionAtEntity(entity);
    node.setPosition(x + (offset?.x ?? 0), y + (offset?.y ?? 0));
  }

  /** Returns the position of a display that isn't above the entity's head. */
  protected abstract getPositionAtEntity(entity: OrganismBase): Point;

  onFight_RoundState(): void {
    this.remove();
  }

  remove(): void {
    if (!this.ower) return;
    this.changeListener(false);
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
