import { component, type Node, Sprite, Tween, tween, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { DropConfigDefine } from '#game/config/DropConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { describeBuff } from '#game/module/fight/ui/describeBuff';
import { TrackManger } from '#game/module/fight/ui/TrackManger';
import { CompManager } from '#game/module/fight/util/CompManager';
import { offerCards } from '#game/module/fight/util/drops';
import { GAIN, showGain } from '#game/module/fight/util/showGain';
import { randomInt } from '#game/module/fight/world/draws';
import { ModeCfg } from '#game/module/fight/world/ModeCfg';
import type { Reward } from '#game/vo/Reward';
import { BaseEntity } from './BaseEntity';
import { EntityType } from './EntityType';
import type { OrganismBase } from './OrganismBase';

/** What lies there; it may bring a picture of its own. */
export interface Drop extends Reward {
  icon?: string;
}

/** Frames that it first jumps back, and how far in each. */
const JUMP_FRAMES = 11;
const JUMP = 5;
/** Who noticed it from afar gets it when it is at least this near. */
const REACH = 100;
/** Share of the way to the hero that it flies in a frame, and more the longer the frame. */
const PULL = 0.2;
/** How far it may fall to a side. */
const FALL = 100;
/** Two that lie nearer to each other can't be read. */
const ROOM = { x: 215, y: 190 };
/** To each side of the middle: that much every screen shows, and no hero gets further on a wider one. */
const HALF_SCREEN = 375;
/** From its place to the edge of its words. */
const EDGE = 100;
/** Between two places that it looks at. */
const STEP = 10;

const { AddHpGoods, BabyBox, CiTie } = DropConfigDefine;
/** Pickups that markers at the screen's edge point to. */
const TRACKED: Record<number | string, { trackType: TrackManger.Type; icon: string } | undefined> = {
  [AddHpGoods]: { trackType: TrackManger.Type.PropHp, icon: 'img/fight/icon/hpbottle' },
  [CiTie]: { trackType: TrackManger.Type.PropMagnet, icon: 'img/fight/icon/magnet' },
  [BabyBox]: { trackType: TrackManger.Type.PropBox, icon: 'img/fight/icon/box' },
};

/** Something dropped: waits until the hero comes near, then flies to him and gives what it holds. */
@component('Goods')
export class Goods extends BaseEntity {
  override entityType = EntityType.Goods;
  isPickUp = false;
  private _data!: Drop;
  private _target: OrganismBase | null = null;
  private jumpFrames = 0;
  /** Seconds until it looks for the hero again. */
  private checkTime = 0;
  private readonly way = new Vec2();
  /** Where it lies, or is going to. */
  private readonly ground = new Vec2();

  get data(): Drop {
    return this._data;
  }

  set data(drop: Drop) {
    this._data = drop;
    this.showLook();
  }

  /** The hero, unless somebody else was named. */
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
    this.jumpFrames = 0;
    this.checkTime = 1;
    this.ground.set(this.node.position);
    const track = TRACKED[this.data.id];
    if (track) Notifier.send(ListenID.Fight_SetTrack, { node: this.node, ...track });
  }

  /**
   * The x at which it comes down to that height: where it falls, or the nearest place beside the others there. What
   * falls out of the hero's reach stays so: whoever stands still shall not catch it.
   */
  findGround(y: number): number {
    const first = this.node.x + randomInt(-FALL, FALL);
    const others: number[] = [];
    for (const entity of CompManager.Instance.compMap.values()) {
      const lies = entity instanceof Goods && entity !== this && !entity.isPickUp;
      if (lies && Math.abs(entity.ground.y - y) < ROOM.y) others.push(entity.ground.x);
    }
    const roomAt = (place: number) => Math.min(ROOM.x, ...others.map((x) => Math.abs(x - place)));
    const { target } = this;
    const gapAt = (place: number) => Math.hypot(place - target.node.x, y - target.node.y);
    const least = Math.min(gapAt(first), target.Picking);
    const steps = Math.floor((HALF_SCREEN / this.game!.gameCamera.cutZoomRatio - EDGE) / STEP);
    const beside = Array.from({ length: 2 * steps + 1 }, (_, i) => STEP * (i - steps))
      .filter((place) => gapAt(place) >= least)
      .sort((a, b) => Math.abs(a - first) - Math.abs(b - first));
    const place = [first, ...beside].reduce((best, each) => (roomAt(each) > roomAt(best) ? each : best));
    this.ground.setVal(place, y);
    return place;
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (!this.isActive) return;
    if (this.isPickUp) this.fly(dt);
    else this.look(dt);
  }

  /** The farther away the hero is, the more rarely it looks for him. */
  private look(dt: number): void {
    this.checkTime -= dt;
    if (this.checkTime > 0) return;
    const { targetGap } = this;
    this.checkTime = targetGap / 1000;
    this.isPickUp = targetGap < this.target.Picking;
    this.jumpFrames = JUMP_FRAMES;
    if (this.isPickUp) this.endFall();
  }

  /** It would hold it back on its way. */
  private endFall(): void {
    Tween.stopAllByTarget(this.node);
    tween(this.node).to(0.1, { scale: 1 }).start();
  }

  private fly(dt: number): void {
    const { way, node, target } = this;
    if (this.jumpFrames > 0) {
      this.jumpFrames--;
      way.set(node.position).subSelf(target.position).normalizeSelf().mulSelf(JUMP);
      this.setPosition(way.addSelf(node.position));
      this.icon.y += JUMP;
      return;
    }
    this.setPosition(way.set(node.position).lerpSelf(target.position, Math.min(1, dt + PULL)));
    if (this.targetGap < Math.min(target.Picking, REACH)) this.getReward();
  }

  getReward(): void {
    const { id, num, type, param } = this.data;
    if (type === GameSeting.GoodsType.Money) {
      this.game!.knapsackMgr?.add({ id, num, type });
    } else if (id === CurrencyConfigDefine.buffDrop) {
      this.target.addBuff(Number(param));
      showGain(this.target);
    } else if (type === GameSeting.GoodsType.BuffDropSelect) {
      offerCards({ type: Number(id), poolID: param as number | undefined });
    }
    this.isDead = true;
  }

  private get icon(): Node {
    return this.node.getChildByName('icon')!;
  }

  private showLook(): void {
    const { id, param, icon } = this.data;
    const bubble = this.node.getChildByName('bg')!;
    bubble.hideAllChildren();
    this.icon.destroyAllChildren();
    const buff = id === CurrencyConfigDefine.buffDrop ? ModeCfg.Buff.get(Number(param)) : undefined;
    const picture = buff?.icon ?? icon ?? Cfg.CurrencyConfig.get(id)?.icon ?? '';
    // Whatever lies there has to be seen, and be it an empty bubble.
    const hasBubble = buff !== undefined || picture === '';
    bubble.setActive(hasBubble);
    this.show(bubble, hasBubble ? GameSeting.getRarity(buff?.rarity ?? 0).bubbleBg : '');
    this.show(this.icon, picture);
    if (!buff) return;
    describeBuff(bubble, buff.desc, { y: -100 });
    Manager.loader.preloadRes(GAIN);
  }

  private show(node: Node, picture: string): void {
    const sprite = node.getComponent(Sprite)!;
    sprite.spriteFrame = null;
    void Manager.loader.loadSpriteToSprit(picture, sprite, this.game!.gameNode);
  }
}
