import { classByName, component, Node, type Point, Sprite, Vec2 } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { SoundDefine } from '#game/config/SoundDefine';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import { isMoving } from '#game/module/fight/buff/kinds';
import { ModeCfg } from '#game/module/fight/Game';
import { describeBuff } from '#game/module/fight/ui/describeBuff';
import type { LifeLabel } from '#game/module/fight/ui/LifeLabel';
import { giveDrop } from '#game/module/fight/util/drops';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { LAST_BLOW } from '#game/module/fight/world/lastBlow';
import { AngleSlerp } from '#game/util/collider-system/AngleSlerp';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import { GameUtil } from '#game/util/GameUtil';
import { burstSection, SECTION_BURST } from './burstSection';
import type { Dragon } from './Dragon';
import { JointShades } from './JointShades';
import { Monster } from './Monster';

/** Where a section stands that isn't on the field yet. */
const AWAY = 9999;
/** Of so many joints one can be hit: they overlap. */
const COLLIDING = 3;
const COLLIDER_RADIUS = 70;
/** Seconds for which the joints of a section that is thrown back don't turn. */
const RETREAT = 0.7;
/** Joints swell when they are hit … */
const SWELL = 0.1;
const SWELL_UP = 0.05;
const SWELL_DOWN = 0.2;
/** … their number so many times as much … */
const NUMBER_SWELL = 5;
/** … unless so many shots fly that nobody sees it. */
const MANY_SHOTS = 50;
/** Widths of what holds a number: beside it, and of each digit. */
const COLLAR = { ends: 60, digit: 27 };
/** Sizes of what it will drop: a plate with a boost's words, or a picture. Players aim for it, so light surrounds it. */
const PLATE = [236, 106] as const;
const TREASURE = [122, 122] as const;
const BELOW_DROP = -80;
/** How far light reaches around it. */
const LIGHT = 108;
const CHEST = 'bones/skill/fx_chest';

/**
 * A section of a chain dragon: a row of joints on the dragon's footprint that share hit points, with what it will drop on
 * top. Its place is that of its middle joint.
 */
@component('DragonBody')
export class DragonBody extends Monster {
  owerChains: Dragon | null = null;
  /** Its place in the dragon, from 1. */
  section = 0;
  isTail = false;
  readonly itemList: Node[] = [];
  /** The pictures of the joints. */
  readonly malss: Sprite[] = [];
  /** The footprint's point on which its last joint stands; the others follow toward the head. */
  curIndex = 0;
  middleIndex = 0;
  LifeLabel: LifeLabel | null = null;
  listBox!: Node;
  /** Marks the joint that bears the number. */
  private collar!: Node;
  private halo!: Node;
  private shades: JointShades | null = null;

  private retreatLeft = 0;
  private swellLeft = 0;
  /** Its drop is on show. */
  private showsDrop = false;
  private labelLift = 0;
  private readonly middle = new Vec2();

  /** Its joints. */
  get size(): number {
    return this.itemList.length;
  }

  get isRetreat(): boolean {
    return this.retreatLeft > 0;
  }

  override get position(): Vec2 {
    const joint = this.itemList[this.middleIndex];
    return joint ? this.middle.set(joint.position) : this.middle.setVal(0, AWAY);
  }

  override get bodyPosition(): Vec2 {
    return this.position.clone();
  }

  override get haedPosition(): Vec2 {
    return this.position.clone();
  }

  override get isInvincible(): boolean {
    return this.curIndex < 0 || super.isInvincible;
  }

  override get maxSpeed(): number {
    return this.owerChains?.maxSpeed ?? 0;
  }

  /** The head alone has a speed. */
  override set maxSpeed(_speed: number) {}

  override get settingScale(): number {
    return 1;
  }

  override onLoad(): void {
    for (const path of [CHEST, ...SECTION_BURST, ...LAST_BLOW]) Manager.loader.preloadRes(path);
    this.listBox = this.node.getChildByName('List')!;
    this.collar = this.node.getChildByName('collar')!;
    this.halo = this.node.getChildByName('halo')!;
    for (const name of ['botEffectBox', 'topEffectBox'] as const) {
      this[name] = this.node.getORaddChildByName(name);
      this[name]!.y = AWAY;
    }
    super.onLoad();
  }

  override init(): void {
    super.init();
    this.resetList();
    void this.makeLabel();
  }

  /** Lays out its joints: a weak section is a short one. */
  resetList(): void {
    const { listBox, roleNode, monCfg } = this;
    const count = this.isTail ? 1 : Math.ceil(GameUtil.clampf(this.lvCfg.hp, 1, this.owerChains!.jointNum));
    this.itemList.length = 0;
    this.malss.length = 0;
    this.curIndex = 0;
    this.retreatLeft = 0;
    this.swellLeft = 0;
    this.showsDrop = false;
    this.labelLift = 0;
    this.middleIndex = Math.max(Math.floor(count / 2) - 1, 0);
    for (let k = 0; k < count; k++) {
      const joint = listBox.findOrAddChild(k);
      joint.setAttribute({ active: false, scale: monCfg.Scale, angle: 0, x: 0, y: AWAY });
      const collider = joint.getComponent(FCircleCollider);
      collider?.setActive(false);
      if (k % COLLIDING !== 0) collider?.destroy();
      else if (collider) collider.radius = COLLIDER_RADIUS;
      const sprite = joint.getComponent(Sprite)!;
      sprite.white = 0;
      if (monCfg.img) Manager.loader.loadSpriteToSprit(monCfg.img, sprite, this.node);
      this.itemList.push(joint);
      this.malss.push(sprite);
    }
    this.shades?.leave();
    this.shades = new JointShades(this.itemList, this.game!.botEffectNode);
    roleNode!.destroyAllChildren();
    roleNode!.getComponent(Sprite)!.spriteFrame = null;
    roleNode!.active = this.collar.active = this.halo.active = false;
  }

  private async makeLabel(): Promise<void> {
    this.LifeLabel?.remove();
    const id = this.ID;
    const label = await this.game!.createLifeLabel(this, { active: false });
    // It died before its number came.
    if (id !== this.ID || !this.isActive) {
      label.remove();
      return;
    }
    label.changeListener(false);
    this.LifeLabel = label;
    this.showHp();
  }

  // ── Movement

  /** The dragon gives it its place at every step. */
  placeAt(index: number): void {
    if (index < this.curIndex) this.retreatLeft = RETREAT;
    this.curIndex = index;
  }

  override onUpdate(dt: number): void {
    if (this.isActive && this.owerChains) this.crawl(dt, this.owerChains);
    super.onUpdate(dt);
  }

  private crawl(dt: number, dragon: Dragon): void {
    const { itemList, curIndex } = this;
    const front = itemList.length - 1;
    const isWaiting = curIndex + front * dragon.lineInterval < 0;
    if (isWaiting && !itemList[front].active) return;
    this.twinkleNum = Math.max(this.twinkleNum - dt, 0);
    this.retreatLeft -= dt;
    const swell = this.swellAfter(dt);
    for (let k = 0; k < itemList.length; k++) {
      this.crawlJoint(k, dragon, dt);
      itemList[k].scaleY = swell;
    }
    this.node.opacity = curIndex > 0 ? 255 : 0;
    this.shades?.follow(curIndex > 0);
    this.dress(1 + NUMBER_SWELL * (swell / this.monCfg.Scale - 1));
  }

  private crawlJoint(k: number, dragon: Dragon, dt: number): void {
    const joint = this.itemList[k];
    const goal = dragon.findPos(this.curIndex + k * dragon.lineInterval);
    if (!goal) {
      joint.active = false;
      return;
    }
    if (!joint.active) {
      joint.setPosition(goal.x, goal.y);
      joint.active = true;
      joint.getComponent(FCircleCollider)?.setActive(true);
      return;
    }
    this.malss[k].white = this.twinkleNum;
    if (dragon.isBanMove) return;
    const { x, y } = joint;
    const dx = goal.x - x;
    const dy = goal.y - y;
    const gap = dx * dx + dy * dy;
    if (gap === 0) return;
    if (gap > 300 && !this.isRetreat) this.face(joint, goal, dragon, dt);
    const step = dragon.strideFor(gap, dt);
    joint.setPosition(x + dx * step, y + dy * step);
  }

  private face(joint: Node, goal: Point, dragon: Dragon, dt: number): void {
    if (dragon.isBodyRotate) {
      joint.angle = AngleSlerp.slerp(joint.angle, GameUtil.GetAngle(goal, joint.position) + 90, 2 * dt);
    } else if (joint.x !== goal.x) {
      joint.scaleX = joint.x > goal.x ? -this.monCfg.Scale : this.monCfg.Scale;
    }
  }

  private swellAfter(dt: number): number {
    const { Scale } = this.monCfg;
    if (this.swellLeft <= 0) return Scale;
    this.swellLeft -= dt;
    const rising = (SWELL_UP + SWELL_DOWN - this.swellLeft) / SWELL_UP;
    const share = Math.max(Math.min(rising, this.swellLeft / SWELL_DOWN, 1), 0);
    return Scale * (1 + SWELL * share);
  }

  /** What stands on its middle joint goes with it. */
  private dress(swell: number): void {
    const { LifeLabel, roleNode, collar } = this;
    const { x, y, active } = this.itemList[this.middleIndex];
    LifeLabel?.node.setActive(active);
    collar.setActive(active && !!LifeLabel?.string);
    if (!active) return;
    LifeLabel?.node.setPosition(x, y + this.labelLift);
    collar.setPosition(x, y + this.labelLift);
    if (LifeLabel) LifeLabel.node.scale = swell;
    collar.scale = swell;
    this.botEffectBox!.setPosition(x, y);
    this.topEffectBox!.setPosition(x, y);
    roleNode!.setPosition(x, y);
    this.halo.setPosition(x, y);
    this.setDroppedItem();
    roleNode!.active = true;
  }

  // ── Hits

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (this.isDead || this.isInvincible || !this.hurtMgr?.checkHurt(hurt)) return undefined;
    this.curHp -= hurt.val;
    this.showHp();
    this.game!.showDamageDisplay(hurt, this.position);
    this.materialTwinkle();
    this.node.emit(ListenID.Fight_BeHit, hurt);
    if (this.curHp <= 0) this.toDead();
    if (this.game!.bulletList.size < MANY_SHOTS) this.swellLeft = SWELL_UP + SWELL_DOWN;
    return hurt;
  }

  override materialTwinkle(): void {
    this.twinkleNum = 0.6;
    for (const sprite of this.malss) sprite.white = this.twinkleNum;
  }

  /** The weakest sections bear no number until they are hit. */
  private showHp(): void {
    const hp = Math.ceil(this.curHp);
    const isBare = hp <= 0 || (hp === 1 && this.curHpProgress === 1);
    const text = isBare ? '' : String(hp);
    if (this.LifeLabel) this.LifeLabel.string = text;
    this.collar.width = COLLAR.ends + COLLAR.digit * Math.max(text.length, 2);
    if (isBare) this.collar.setActive(false);
  }

  override toDead(): void {
    if (this.isDead) return;
    Manager.audio.playAudio(SoundDefine.sfx_dragonhit);
    this.isDead = true;
    burstSection(this);
    this.node.emit(ListenID.Fight_Dead);
    this.droppedItems();
    this.owerChains!.onKillMonster(this);
  }

  /** Pictures of its joints, back to front, in place of those that leave with it. */
  leaveRemains(): Node[] {
    return this.itemList.map((joint, i) => {
      const remains = new Node('remains');
      const sprite = remains.addComponent(Sprite);
      sprite.spriteFrame = this.malss[i].spriteFrame;
      sprite.white = this.twinkleNum;
      remains.copyFrom(joint);
      return this.game!._topEffectNode.addChild(remains);
    });
  }

  // ── Drops

  /** Shows, once, what it will drop. */
  setDroppedItem(): void {
    const drop = this.lvCfg.dropExpRatio?.[0];
    if (this.showsDrop || !drop) return;
    this.showsDrop = true;
    const [id, , , param] = drop;
    const item = Cfg.CurrencyConfig.get(id);
    let icon = item?.icon;
    if (id === Item.buffSelect) icon = `img/ModeChains/icon_tcs_bx0${param}`;
    if (id === Item.buffDrop) {
      const row = ModeCfg.Buff.get(param);
      icon = GameSeting.getRarity(row?.rarity ?? 1).bubbleBg;
      describeBuff(this.roleNode!, row?.desc);
    }
    // The number would stand on it.
    this.labelLift = BELOW_DROP;
    const hasText = id === Item.buffDrop || item?.type === GameSeting.GoodsType.RandomBuffDrop;
    const [width, height] = hasText ? PLATE : TREASURE;
    this.roleNode!.setContentSize(width, height);
    this.halo.setContentSize(width + LIGHT, height + LIGHT);
    this.halo.active = !!icon;
    if (icon) Manager.loader.loadSpriteToSprit(icon, this.roleNode!.getComponent(Sprite)!, this.node);
  }

  override droppedItems(): void {
    const rows = this.lvCfg.dropExpRatio;
    if (!rows) return;
    for (const drop of this.game!.getDroppedItems(rows)) {
      if (drop.id === Item.buffSelect) this.openChest();
      if (drop.id === Item.dynamite) this.dropKeg(Number(drop.param));
      else giveDrop(drop, (thrown) => this.game!.newGoodsAm(thrown, this.position.clone()));
    }
  }

  private openChest(): void {
    const nodeAttr = { position: this.position.clone() };
    void this.game!.showEffectByPath(CHEST, { nodeAttr, delayRemove: 0.5 });
  }

  private dropKeg(row: number): void {
    const order = Cfg.bagMonsterLv.get(row);
    const Keg = classByName<Monster>('MCPpowderKeg');
    if (order) void this.game!.bronMonsterMgr!.createMonsterByMonseterID(order, this.position.clone(), Keg);
  }

  // ── Buffs

  override addBuff(id: number, layers = 1): BuffItem | undefined {
    const row = ModeCfg.Buff.get(id);
    return row && this.addBuffByData(row, layers);
  }

  /** What slows or freezes one section holds the whole dragon. */
  override addBuffByData(row: BuffRow, layers = 1): BuffItem | undefined {
    return isMoving(row) ? this.owerChains?.addBuffByData(row, layers) : super.addBuffByData(row, layers);
  }

  // ── The chain moves it: it has no states of its own

  override registerState(): void {}
  override toIdle(): void {}
  override toMove(): void {}
  override toBeHit(): void {}
  override setAmClip(): void {}

  override unuse(): void {
    this.LifeLabel?.remove();
    this.listBox.hideAllChildren();
    this.shades?.leave();
    this.shades = null;
    this.owerChains = null;
    super.unuse();
  }
}
