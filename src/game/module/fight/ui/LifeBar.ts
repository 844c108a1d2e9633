import { Color, component, type Point, Sprite } from '#engine';
import { ListenID } from '#game/ListenID';
import { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { GameUtil } from '#game/util/GameUtil';
import { HealthDisplay } from './HealthDisplay';

const ENEMY_COLOR = new Color(255, 72, 56);
const ALLY_COLOR = new Color(96, 224, 64);
/** How fast the pale part of the bar shrinks to the current hit points, per second. */
const LOST_HP_BAR_SHRINK_SPEED = 2;

/**
 * Displays an entity's hit points. After a hit, a pale part behind the bar briefly shows how many hit points were lost.
 */
@component('LifeBar')
export class LifeBar extends HealthDisplay {
  /** Whether the bar is visible even if the entity has all its hit points. */
  isPermanent = false;
  isShow = false;
  /** Whether the entity has died. If the entity is revived, it gets a new bar. */
  private isOwnerDead = false;
  fillSprite!: Sprite;
  bgfill!: Sprite;

  override set(entity: OrganismBase): void {
    super.set(entity);
    this.fillSprite ??= this.node.getComByPath(Sprite, 'bg/fillSprite')!;
    this.bgfill ??= this.node.getComByPath(Sprite, 'bg/bgfill')!;
    this.bgfill.fillRange = 1;
    this.fillSprite.node.color = entity.campType === CampType.Two ? ENEMY_COLOR : ALLY_COLOR;
    this.isPermanent = false;
    this.isShow = true;
    this.isOwnerDead = false;
    this.node.setActive(false);
  }

  override onOwerUpdate(dt = 0): void {
    if (this.isOwnerDead) this.remove();
    else super.onOwerUpdate(dt);
  }

  protected override follow(entity: OrganismBase, dt: number): void {
    this.isShow = this.isPermanent || entity.curHpProgress < 1;
    this.node.opacity = this.isShow ? 255 : 0;
    if (!this.isShow) return;
    this.fillSprite.fillRange = entity.curHpProgress;
    this.bgfill.fillRange = GameUtil.lerp(
      this.bgfill.fillRange,
      entity.curHpProgress,
      Math.min(1, LOST_HP_BAR_SHRINK_SPEED * dt),
    );
    super.follow(entity, dt);
    this.node.setActive(true);
  }

  protected override getPositionAtEntity({ position }: OrganismBase): Point {
    return position;
  }

  onDead(): void {
    this.isOwnerDead = true;
    this.fillSprite.fillRange = this.bgfill.fillRange = 0;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.ower?.node?.changeListener(on, ListenID.Fight_Dead, this.onDead, this);
  }
}
