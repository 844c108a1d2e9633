import { Color, Component, component, type Point, Sprite } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { NodePool } from '#game/module/pool/NodePool';
import { GameUtil } from '#game/util/GameUtil';

const BAR_POSITION_ABOVE_HEAD = 1;
const ENEMY_COLOR = new Color(255, 72, 56);
const ALLY_COLOR = new Color(96, 224, 64);
/** How fast the pale part of the bar shrinks to the current hit points, per second. */
const LOST_HP_BAR_SHRINK_SPEED = 2;

/**
 * Displays an entity's hit points. After a hit, a pale part behind the bar briefly shows how many hit points were lost.
 */
@component('LifeBar')
export class LifeBar extends Component {
  ower: OrganismBase | null = null;
  /** 1 places the bar above the entity's head. Any other value places it at the entity's position. */
  posType = BAR_POSITION_ABOVE_HEAD;
  offset: Point | null = null;
  /** Whether the bar is visible even if the entity has all its hit points. */
  isPermanent = false;
  isShow = false;
  /** Whether the entity has died. If the entity is revived, it gets a new bar. */
  private isOwnerDead = false;
  fillSprite!: Sprite;
  bgfill!: Sprite;

  /** Resets the pooled bar and attaches it to an entity. */
  set(entity: OrganismBase): void {
    this.changeListener(false);
    this.fillSprite ??= this.node.getComByPath(Sprite, 'bg/fillSprite')!;
    this.bgfill ??= this.node.getComByPath(Sprite, 'bg/bgfill')!;
    this.bgfill.fillRange = 1;
    this.fillSprite.node.color = entity.campType === CampType.Two ? ENEMY_COLOR : ALLY_COLOR;
    this.posType = BAR_POSITION_ABOVE_HEAD;
    this.offset = null;
    this.isPermanent = false;
    this.isShow = true;
    this.isOwnerDead = false;
    this.ower = entity;
    this.changeListener(true);
    this.node.setActive(false);
  }

  onOwerUpdate(dt: number): void {
    const { ower, offset } = this;
    if (!ower || this.isOwnerDead || ower.curHp <= 0 || !ower.isActive) {
      this.remove();
      return;
    }
    this.isShow = this.isPermanent || ower.curHpProgress < 1;
    this.node.opacity = this.isShow ? 255 : 0;
    if (!this.isShow) return;
    this.fillSprite.fillRange = ower.curHpProgress;
    this.bgfill.fillRange = GameUtil.lerp(
      this.bgfill.fillRange,
      ower.curHpProgress,
      Math.min(1, LOST_HP_BAR_SHRINK_SPEED * dt),
    );
    const { x, y } = this.posType === BAR_POSITION_ABOVE_HEAD ? ower.haedPosition : ower.position;
    this.node.setPosition(x + (offset?.x ?? 0), y + (offset?.y ?? 0));
    this.node.setActive(true);
  }

  onDead(): void {
    this.isOwnerDead = true;
    this.fillSprite.fillRange = this.bgfill.fillRange = 0;
  }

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
    this.ower?.node
      ?.changeListener(on, ListenID.Fight_EntityUpdate, this.onOwerUpdate, this)
      .changeListener(on, ListenID.Fight_Dead, this.onDead, this);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onFight_RoundState, this);
  }
}
