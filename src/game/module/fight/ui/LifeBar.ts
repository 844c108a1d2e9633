import { Color, Component, component, type Point, Sprite } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { NodePool } from '#game/module/pool/NodePool';
import { GameUtil } from '#game/util/GameUtil';

const OVER_HEAD = 1;
const ENEMY = new Color(255, 72, 56);
const FRIEND = new Color(96, 224, 64);
/** How much of its way the pale part goes in a second. */
const TRAIL = 2;

/** An entity's hit points; a pale part behind the bar shows for a moment what a hit took. */
@component('LifeBar')
export class LifeBar extends Component {
  ower: OrganismBase | null = null;
  /** 1 = over the head, else where the entity stands. */
  posType = OVER_HEAD;
  offset: Point | null = null;
  /** Shows itself even while nothing is lost. */
  isPermanent = false;
  isShow = false;
  /** Its entity has died: who rises again gets another one. */
  private isOver = false;
  fillSprite!: Sprite;
  bgfill!: Sprite;

  /** Starts anew, whomever it served before. */
  set(entity: OrganismBase): void {
    this.changeListener(false);
    this.fillSprite ??= this.node.getComByPath(Sprite, 'bg/fillSprite')!;
    this.bgfill ??= this.node.getComByPath(Sprite, 'bg/bgfill')!;
    this.bgfill.fillRange = 1;
    this.fillSprite.node.color = entity.campType === CampType.Two ? ENEMY : FRIEND;
    this.posType = OVER_HEAD;
    this.offset = null;
    this.isPermanent = false;
    this.isShow = true;
    this.isOver = false;
    this.ower = entity;
    this.changeListener(true);
    this.node.setActive(false);
  }

  onOwerUpdate(dt: number): void {
    const { ower, offset } = this;
    if (!ower || this.isOver || ower.curHp <= 0 || !ower.isActive) {
      this.remove();
      return;
    }
    this.isShow = this.isPermanent || ower.curHpProgress < 1;
    this.node.opacity = this.isShow ? 255 : 0;
    if (!this.isShow) return;
    this.fillSprite.fillRange = ower.curHpProgress;
    this.bgfill.fillRange = GameUtil.lerp(this.bgfill.fillRange, ower.curHpProgress, Math.min(1, TRAIL * dt));
    const { x, y } = this.posType === OVER_HEAD ? ower.haedPosition : ower.position;
    this.node.setPosition(x + (offset?.x ?? 0), y + (offset?.y ?? 0));
    this.node.setActive(true);
  }

  onDead(): void {
    this.isOver = true;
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
