import { component, type Node, Sprite, Tween, tween, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { DropConfigDefine } from '#game/config/DropConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { showBuffDescription } from '#game/module/fight/ui/showBuffDescription';
import { TrackManger } from '#game/module/fight/ui/TrackManger';
import { offerCards } from '#game/module/fight/util/drops';
import { POWER_UP_EFFECT_PATH, showPowerUpEffect } from '#game/module/fight/util/showPowerUpEffect';
import { ModeCfg } from '#game/module/fight/world/ModeCfg';
import type { Reward } from '#game/vo/Reward';
import { BaseEntity } from './BaseEntity';
import { EntityType } from './EntityType';
import type { OrganismBase } from './OrganismBase';

/** The content of a pickup. If `icon` is set, it replaces the default icon. */
export interface Drop extends Reward {
  icon?: string;
}

/** Number of frames for which an attracted pickup jumps away from the hero before it flies to him. */
const JUMP_FRAME_COUNT = 11;
const JUMP_DISTANCE_PER_FRAME = 5;
/** An attracted pickup is collected when it is this close to the hero. */
const COLLECTION_DISTANCE = 100;
/**
 * Fraction of the remaining distance to the hero that an attracted pickup covers per frame. It is slightly higher in
 * long frames.
 */
const FRACTION_OF_DISTANCE_FLOWN_PER_FRAME = 0.2;

const { AddHpGoods, BabyBox, CiTie } = DropConfigDefine;
/** Markers at the edge of the screen that point to pickups, keyed by pickup ID. Other pickups have no marker. */
const PICKUP_MARKERS: Record<number | string, { trackType: TrackManger.Type; icon: string } | undefined> = {
  [AddHpGoods]: { trackType: TrackManger.Type.PropHp, icon: 'img/fight/icon/hpbottle' },
  [CiTie]: { trackType: TrackManger.Type.PropMagnet, icon: 'img/fight/icon/magnet' },
  [BabyBox]: { trackType: TrackManger.Type.PropBox, icon: 'img/fight/icon/box' },
};

/** A pickup on the field. When the hero comes near, it flies to him and gives him its content. */
@component('Goods')
export class Goods extends BaseEntity {
  override entityType = EntityType.Goods;
  isPickUp = false;
  private dropInfo!: Drop;
  private _target: OrganismBase | null = null;
  private jumpFramesLeft = 0;
  /** Seconds until the distance to the hero is checked again. */
  private secondsUntilDistanceCheck = 0;
  private readonly direction = new Vec2();

  get data(): Drop {
    return this.dropInfo;
  }

  set data(drop: Drop) {
    this.dropInfo = drop;
    this.updateAppearance();
  }

  /** The entity that collects the pickup. By default, this is the hero. */
  get target(): OrganismBase {
    this._target ??= this.game!.mainRole!;
    return this._target;
  }

  set target(target: OrganismBase | null) {
    this._target = target;
  }

  get targetGap(): number {
    return this.target.position.distance(this.node.position);
  }

  override init(): void {
    super.init();
    Tween.stopTweensOf(this.node);
    this.node.setActive(true);
    this.icon.setPosition(0, 0);
    this._target = null;
    this.isPickUp = false;
    this.jumpFramesLeft = 0;
    this.secondsUntilDistanceCheck = 1;
    const track = PICKUP_MARKERS[this.data.id];
    if (track) Notifier.send(ListenID.Fight_SetTrack, { node: this.node, ...track });
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (!this.isActive) return;
    if (this.isPickUp) this.updateFlightToTarget(dt);
    else this.checkDistanceToHero(dt);
  }

  /**
   * Checks whether the hero is near enough to attract the pickup. The greater the distance, the longer the wait until
   * the next check.
   */
  private checkDistanceToHero(dt: number): void {
    this.secondsUntilDistanceCheck -= dt;
    if (this.secondsUntilDistanceCheck > 0) return;
    const { targetGap } = this;
    this.secondsUntilDistanceCheck = targetGap / 1000;
    this.isPickUp = targetGap < this.target.Picking;
    this.jumpFramesLeft = JUMP_FRAME_COUNT;
    if (this.isPickUp) this.stopFalling();
  }

  /** Stops the falling animation, which would interfere with the flight to the hero. */
  private stopFalling(): void {
    Tween.stopTweensOf(this.node);
    tween(this.node).to(0.1, { scale: 1 }).start();
  }

  private updateFlightToTarget(dt: number): void {
    const { direction, node, target } = this;
    if (this.jumpFramesLeft > 0) {
      this.jumpFramesLeft--;
      direction.set(node.position).subSelf(target.position).normalizeSelf().mulSelf(JUMP_DISTANCE_PER_FRAME);
      this.setPosition(direction.addSelf(node.position));
      this.icon.y += JUMP_DISTANCE_PER_FRAME;
      return;
    }
    this.setPosition(
      direction
        .set(node.position)
        .lerpSelf(target.position, Math.min(1, dt + FRACTION_OF_DISTANCE_FLOWN_PER_FRAME)),
    );
    if (this.targetGap < Math.min(target.Picking, COLLECTION_DISTANCE)) this.getReward();
  }

  getReward(): void {
    const { id, num, type, param } = this.data;
    if (type === GameSeting.GoodsType.Money) {
      this.game!.knapsackMgr?.add({ id, num, type });
    } else if (id === CurrencyConfigDefine.buffDrop) {
      this.target.addBuff(Number(param));
      showPowerUpEffect(this.target);
    } else if (type === GameSeting.GoodsType.BuffDropSelect) {
      offerCards({ type: Number(id), poolID: param as number | undefined });
    }
    this.isDead = true;
  }

  private get icon(): Node {
    return this.node.getChildByName('icon')!;
  }

  private updateAppearance(): void {
    const { id, param, icon } = this.data;
    const bubble = this.node.getChildByName('bg')!;
    bubble.hideAllChildren();
    this.icon.destroyAllChildren();
    const buff = id === CurrencyConfigDefine.buffDrop ? ModeCfg.Buff.get(Number(param)) : undefined;
    const imagePath = buff?.icon ?? icon ?? Cfg.CurrencyConfig.get(id)?.icon ?? '';
    // A pickup without an image is shown as an empty bubble, because every pickup must be visible.
    const hasBubble = buff !== undefined || imagePath === '';
    bubble.setActive(hasBubble);
    this.show(bubble, hasBubble ? GameSeting.getRarity(buff?.rarity ?? 0).bubbleBg : '');
    this.show(this.icon, imagePath);
    if (!buff) return;
    showBuffDescription(bubble, buff.desc, { y: -100 });
    Manager.loader.preloadRes(POWER_UP_EFFECT_PATH);
  }

  private show(node: Node, imagePath: string): void {
    const sprite = node.getComponent(Sprite)!;
    sprite.spriteFrame = null;
    void Manager.loader.loadSpriteToSprit(imagePath, sprite, this.game!.gameNode);
  }
}
