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
import { CompManager } from '#game/module/fight/util/CompManager';
import { offerCards } from '#game/module/fight/util/drops';
import { POWER_UP_EFFECT, showPowerUp } from '#game/module/fight/util/showPowerUp';
import { ModeCfg } from '#game/module/fight/world/ModeCfg';
import { randomInt } from '#game/module/fight/world/random';
import type { Reward } from '#game/vo/Reward';
import { BaseEntity } from './BaseEntity';
import { EntityType } from './EntityType';
import type { OrganismBase } from './OrganismBase';

/** The content of a pickup. It may have an icon of its own. */
export interface Drop extends Reward {
  icon?: string;
}

/** Number of frames for which a pickup first jumps away from the hero, and the distance per frame. */
const JUMP_FRAMES = 11;
const JUMP_DISTANCE_PER_FRAME = 5;
/** The hero collects a pickup at this distance, even if it was attracted from farther away. */
const COLLECT_DISTANCE = 100;
/**
 * Fraction of the distance to the hero that a pickup covers per frame. The frame's length in seconds is added to it.
 */
const ATTRACTION_PER_FRAME = 0.2;
/** Maximum distance that a pickup falls to either side. */
const MAX_SIDEWAYS_FALL = 100;
/** Distances between two pickups at which the texts of both can be read. */
const MIN_TEXT_SPACING = { x: 215, y: 190 };
/** Half the width that is visible on every screen. The hero can't move further on wider screens either. */
const HALF_SCREEN_WIDTH = 375;
/** Distance from the centre of a pickup to the edge of its text. */
const HALF_TEXT_WIDTH = 100;
/** Distance between two landing positions that are compared. */
const LANDING_SEARCH_STEP = 10;

const { AddHpGoods, BabyBox, CiTie } = DropConfigDefine;
/** Pickups whose direction is shown by a marker at the edge of the screen. */
const TRACKED_GOODS: Record<number | string, { trackType: TrackManger.Type; icon: string } | undefined> = {
  [AddHpGoods]: { trackType: TrackManger.Type.PropHp, icon: 'img/fight/icon/hpbottle' },
  [CiTie]: { trackType: TrackManger.Type.PropMagnet, icon: 'img/fight/icon/magnet' },
  [BabyBox]: { trackType: TrackManger.Type.PropBox, icon: 'img/fight/icon/box' },
};

/** A pickup. It waits until the hero comes near, then flies to the hero and hands over its content. */
@component('Goods')
export class Goods extends BaseEntity {
  override entityType = EntityType.Goods;
  isPickUp = false;
  private _data!: Drop;
  private _target: OrganismBase | null = null;
  private jumpFramesLeft = 0;
  /** Seconds until the distance to the hero is checked again. */
  private secondsUntilCheck = 0;
  private readonly direction = new Vec2();
  /** Where the pickup lies, or where it will land. */
  private readonly landingPosition = new Vec2();

  get data(): Drop {
    return this._data;
  }

  set data(drop: Drop) {
    this._data = drop;
    this.showAppearance();
  }

  /** The entity that collects the pickup. Default: the hero. */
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
    Tween.stopAllByTarget(this.node);
    this.node.setActive(true);
    this.icon.setPosition(0, 0);
    this._target = null;
    this.isPickUp = false;
    this.jumpFramesLeft = 0;
    this.secondsUntilCheck = 1;
    this.landingPosition.set(this.node.position);
    const track = TRACKED_GOODS[this.data.id];
    if (track) Notifier.send(ListenID.Fight_SetTrack, { node: this.node, ...track });
  }

  /**
   * Chooses where the pickup lands at this height, and returns the x position: a random one, or the nearest one with
   * enough space to the other pickups. If the random position is out of the hero's reach, the result is, too, because
   * heroes who stand still shouldn't collect the pickup.
   */
  findLandingX(y: number): number {
    const randomX = this.node.x + randomInt(-MAX_SIDEWAYS_FALL, MAX_SIDEWAYS_FALL);
    const others: number[] = [];
    for (const entity of CompManager.Instance.compMap.values()) {
      const isLying = entity instanceof Goods && entity !== this && !entity.isPickUp;
      if (isLying && Math.abs(entity.landingPosition.y - y) < MIN_TEXT_SPACING.y)
        others.push(entity.landingPosition.x);
    }
    const getSpaceAt = (x: number) =>
      Math.min(MIN_TEXT_SPACING.x, ...others.map((other) => Math.abs(other - x)));
    const { target } = this;
    const getDistanceAt = (x: number) => Math.hypot(x - target.node.x, y - target.node.y);
    const minDistance = Math.min(getDistanceAt(randomX), target.Picking);
    const stepCount = Math.floor(
      (HALF_SCREEN_WIDTH / this.game!.gameCamera.cutZoomRatio - HALF_TEXT_WIDTH) / LANDING_SEARCH_STEP,
    );
    const alternatives = Array.from(
      { length: 2 * stepCount + 1 },
      (_, i) => LANDING_SEARCH_STEP * (i - stepCount),
    )
      .filter((x) => getDistanceAt(x) >= minDistance)
      .sort((a, b) => Math.abs(a - randomX) - Math.abs(b - randomX));
    const landingX = [randomX, ...alternatives].reduce((best, x) =>
      getSpaceAt(x) > getSpaceAt(best) ? x : best,
    );
    this.landingPosition.setVal(landingX, y);
    return landingX;
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (!this.isActive) return;
    if (this.isPickUp) this.flyToTarget(dt);
    else this.checkDistance(dt);
  }

  /** Checks whether the hero is near. The greater the distance, the less often this happens. */
  private checkDistance(dt: number): void {
    this.secondsUntilCheck -= dt;
    if (this.secondsUntilCheck > 0) return;
    const { targetGap } = this;
    this.secondsUntilCheck = targetGap / 1000;
    this.isPickUp = targetGap < this.target.Picking;
    this.jumpFramesLeft = JUMP_FRAMES;
    if (this.isPickUp) this.stopFall();
  }

  /** Stops the fall, which would interfere with the flight to the hero. */
  private stopFall(): void {
    Tween.stopAllByTarget(this.node);
    tween(this.node).to(0.1, { scale: 1 }).start();
  }

  private flyToTarget(dt: number): void {
    const { direction, node, target } = this;
    if (this.jumpFramesLeft > 0) {
      this.jumpFramesLeft--;
      direction.set(node.position).subSelf(target.position).normalizeSelf().mulSelf(JUMP_DISTANCE_PER_FRAME);
      this.setPosition(direction.addSelf(node.position));
      this.icon.y += JUMP_DISTANCE_PER_FRAME;
      return;
    }
    this.setPosition(
      direction.set(node.position).lerpSelf(target.position, Math.min(1, dt + ATTRACTION_PER_FRAME)),
    );
    if (this.targetGap < Math.min(target.Picking, COLLECT_DISTANCE)) this.getReward();
  }

  getReward(): void {
    const { id, num, type, param } = this.data;
    if (type === GameSeting.GoodsType.Money) {
      this.game!.knapsackMgr?.add({ id, num, type });
    } else if (id === CurrencyConfigDefine.buffDrop) {
      this.target.addBuff(Number(param));
      showPowerUp(this.target);
    } else if (type === GameSeting.GoodsType.BuffDropSelect) {
      offerCards({ type: Number(id), poolID: param as number | undefined });
    }
    this.isDead = true;
  }

  private get icon(): Node {
    return this.node.getChildByName('icon')!;
  }

  private showAppearance(): void {
    const { id, param, icon } = this.data;
    const bubble = this.node.getChildByName('bg')!;
    bubble.hideAllChildren();
    this.icon.destroyAllChildren();
    const buff = id === CurrencyConfigDefine.buffDrop ? ModeCfg.Buff.get(Number(param)) : undefined;
    const imagePath = buff?.icon ?? icon ?? Cfg.CurrencyConfig.get(id)?.icon ?? '';
    // Every pickup must be visible, even if it is just an empty bubble.
    const hasBubble = buff !== undefined || imagePath === '';
    bubble.setActive(hasBubble);
    this.show(bubble, hasBubble ? GameSeting.getRarity(buff?.rarity ?? 0).bubbleBg : '');
    this.show(this.icon, imagePath);
    if (!buff) return;
    showBuffDescription(bubble, buff.desc, { y: -100 });
    Manager.loader.preloadRes(POWER_UP_EFFECT);
  }

  private show(node: Node, imagePath: string): void {
    const sprite = node.getComponent(Sprite)!;
    sprite.spriteFrame = null;
    void Manager.loader.loadSpriteToSprit(imagePath, sprite, this.game!.gameNode);
  }
}
