import { component, findClass, Node, type Point, Sprite, Vec2 } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { SoundDefine } from '#game/config/SoundDefine';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import { affectsMovement } from '#game/module/fight/buff/movementBuffs';
import { ModeCfg } from '#game/module/fight/Game';
import type { LifeLabel } from '#game/module/fight/ui/LifeLabel';
import { showBuffDescription } from '#game/module/fight/ui/showBuffDescription';
import { grantDroppedReward } from '#game/module/fight/util/drops';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { FINAL_EXPLOSION_EFFECT_PATHS } from '#game/module/fight/world/finalExplosion';
import { AngleSlerp } from '#game/util/collider-system/AngleSlerp';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import { GameUtil } from '#game/util/GameUtil';
import type { Dragon } from './Dragon';
import { burstSegment, SEGMENT_BURST_EFFECT_PATHS } from './dragon/burstSegment';
import { JointShadows } from './dragon/JointShadows';
import { Monster } from './Monster';

/** The y position of segments that aren't on the field yet. */
const OFF_FIELD_Y = 9999;
/** Not every joint needs a collider, because the joints overlap. */
const JOINTS_PER_COLLIDER = 3;
const JOINT_COLLIDER_RADIUS = 70;
/** Seconds for which the joints of a segment don't turn after the segment was knocked back. */
const RETREAT_SECONDS = 0.7;
/** Parts of a dragon only turn if the squared distance to their target position is greater than this. */
export const MIN_TURN_DISTANCE_SQUARED = 300;
const HIT_FLASH_STRENGTH = 0.6;
/** How much the joints of a segment grow when they are hit, as a fraction of their size. */
const HIT_SCALE_INCREASE = 0.1;
const HIT_GROW_SECONDS = 0.05;
const HIT_SHRINK_SECONDS = 0.2;
/** When a segment is hit, its hit point label grows this many times as much as its joints. */
const HP_LABEL_GROWTH_FACTOR_ON_HIT = 5;
/**
 * Once there are this many bullets in the fight, joints no longer grow when they are hit, because players wouldn't
 * notice it.
 */
const HIT_ANIMATION_BULLET_LIMIT = 50;
/**
 * Background width of the hit point label. `ends` is the width of both ends together, and `perDigit` is added for each
 * digit.
 */
const HP_LABEL_BACKGROUND_WIDTHS = { ends: 60, perDigit: 27 };
/** Size of the drop's image if it includes a description. */
const LABELED_DROP_IMAGE_SIZE = [236, 106] as const;
const DROP_IMAGE_SIZE = [122, 122] as const;
const HP_LABEL_OFFSET_Y_WITH_PICKUP = -80;
/** How much larger the glow is than the drop's image. The glow shows players where to aim. */
const PICKUP_GLOW_EXTRA_SIZE = 108;
const CHEST_OPENING_EFFECT_PATH = 'bones/skill/fx_chest';

/**
 * A segment of a chain dragon. It consists of joints that are placed on the dragon's trail and share their hit
 * points. An image on the segment shows what it will drop. The segment's position is that of its middle joint.
 */
@component('DragonBody')
export class DragonBody extends Monster {
  owerChains: Dragon | null = null;
  /** Number of the segment within the dragon, starting at 1. */
  section = 0;
  isTail = false;
  readonly itemList: Node[] = [];
  /** The joints' sprites, in the same order as `itemList`. */
  readonly malss: Sprite[] = [];
  /**
   * Index of the last joint's point in the dragon's `footprint`. Joints that are closer to the head have higher
   * indices.
   */
  curIndex = 0;
  middleIndex = 0;
  LifeLabel: LifeLabel | null = null;
  listBox!: Node;
  private hpLabelBackground!: Node;
  private pickupGlowNode!: Node;
  private jointShadows: JointShadows | null = null;

  private retreatSecondsLeft = 0;
  private hitAnimationSecondsLeft = 0;
  private isDropImageShown = false;
  private hpLabelOffsetY = 0;
  private readonly middleJointPosition = new Vec2();

  /** Number of joints. */
  get size(): number {
    return this.itemList.length;
  }

  get isRetreat(): boolean {
    return this.retreatSecondsLeft > 0;
  }

  override get position(): Vec2 {
    const joint = this.itemList[this.middleIndex];
    return joint
      ? this.middleJointPosition.setVal(joint.x, joint.y)
      : this.middleJointPosition.setVal(0, OFF_FIELD_Y);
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

  /** Setting the speed has no effect, because segments always move at the speed of their dragon. */
  override set maxSpeed(_speed: number) {}

  override get settingScale(): number {
    return 1;
  }

  override onLoad(): void {
    for (const path of [
      CHEST_OPENING_EFFECT_PATH,
      ...SEGMENT_BURST_EFFECT_PATHS,
      ...FINAL_EXPLOSION_EFFECT_PATHS,
    ])
      Manager.loader.preloadRes(path);
    this.listBox = this.node.getChildByName('List')!;
    this.hpLabelBackground = this.node.getChildByName('collar')!;
    this.pickupGlowNode = this.node.getChildByName('halo')!;
    for (const name of ['botEffectBox', 'topEffectBox'] as const) {
      this[name] = this.node.getORaddChildByName(name);
      this[name]!.y = OFF_FIELD_Y;
    }
    super.onLoad();
  }

  override init(): void {
    super.init();
    this.resetList();
    void this.createHpLabel();
  }

  /** Creates the joints. Segments with few hit points have fewer joints. */
  resetList(): void {
    const { listBox, roleNode, monCfg } = this;
    const count = this.isTail ? 1 : Math.ceil(GameUtil.clampf(this.lvCfg.hp, 1, this.owerChains!.jointNum));
    this.itemList.length = 0;
    this.malss.length = 0;
    this.curIndex = 0;
    this.retreatSecondsLeft = 0;
    this.hitAnimationSecondsLeft = 0;
    this.isDropImageShown = false;
    this.hpLabelOffsetY = 0;
    this.middleIndex = Math.max(Math.floor(count / 2) - 1, 0);
    for (let k = 0; k < count; k++) {
      const joint = listBox.findOrAddChild(k);
      joint.setAttribute({ active: false, scale: monCfg.Scale, angle: 0, x: 0, y: OFF_FIELD_Y });
      const collider = joint.getComponent(FCircleCollider);
      collider?.setActive(false);
      if (k % JOINTS_PER_COLLIDER !== 0) collider?.destroy();
      else if (collider) collider.radius = JOINT_COLLIDER_RADIUS;
      const sprite = joint.getComponent(Sprite)!;
      sprite.whiteFlashStrength = 0;
      if (monCfg.img) Manager.loader.loadSpriteToSprit(monCfg.img, sprite, this.node);
      this.itemList.push(joint);
      this.malss.push(sprite);
    }
    this.jointShadows?.destroy();
    this.jointShadows = new JointShadows(this.itemList, this.game!.botEffectNode);
    roleNode!.destroyAllChildren();
    roleNode!.getComponent(Sprite)!.spriteFrame = null;
    roleNode!.active = this.hpLabelBackground.active = this.pickupGlowNode.active = false;
  }

  private async createHpLabel(): Promise<void> {
    this.LifeLabel?.remove();
    const id = this.ID;
    const label = await this.game!.createLifeLabel(this, { active: false });
    // The segment died before its label was loaded.
    if (id !== this.ID || !this.isActive) {
      label.remove();
      return;
    }
    label.changeListener(false);
    this.LifeLabel = label;
    this.updateHpLabel();
  }

  // ── Movement along the trail

  /** Called by the dragon every frame with the trail index of the segment's last joint. */
  moveToTrailPoint(index: number): void {
    if (index < this.curIndex) this.retreatSecondsLeft = RETREAT_SECONDS;
    this.curIndex = index;
  }

  override onUpdate(dt: number): void {
    if (this.isActive && this.owerChains) this.updateJoints(dt, this.owerChains);
    super.onUpdate(dt);
  }

  private updateJoints(dt: number, dragon: Dragon): void {
    const { itemList, curIndex } = this;
    const frontIndex = itemList.length - 1;
    const isWaiting = curIndex + frontIndex * dragon.lineInterval < 0;
    if (isWaiting && !itemList[frontIndex].active) return;
    // `Monster` also lowers `twinkleNum`, so it may already be 0 while the joints are still slightly white.
    if (this.malss[0].whiteFlashStrength > 0) this.showFlash(Math.max(this.twinkleNum - dt, 0));
    this.retreatSecondsLeft -= dt;
    const scale = this.advanceHitAnimation(dt);
    for (let k = 0; k < itemList.length; k++) {
      const joint = itemList[k];
      this.moveJoint(joint, dragon.findPos(curIndex + k * dragon.lineInterval), dragon, dt);
      joint.scaleY = scale;
    }
    this.node.opacity = curIndex > 0 ? 255 : 0;
    this.jointShadows?.setVisible(curIndex > 0);
    this.moveAttachmentsToMiddleJoint(1 + HP_LABEL_GROWTH_FACTOR_ON_HIT * (scale / this.monCfg.Scale - 1));
  }

  /** Moves the segment up with everything on it, even while the fight is paused. */
  moveUp(distance: number): void {
    for (const joint of this.itemList) joint.y += distance;
    this.moveAttachmentsToMiddleJoint(1);
  }

  private moveJoint(joint: Node, goal: Point | undefined, dragon: Dragon, dt: number): void {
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
    if (dragon.isBanMove) return;
    const { x, y } = joint;
    const dx = goal.x - x;
    const dy = goal.y - y;
    const distanceSquared = dx * dx + dy * dy;
    if (distanceSquared === 0) return;
    if (distanceSquared > MIN_TURN_DISTANCE_SQUARED && !this.isRetreat)
      this.turnJoint(joint, goal, dragon, dt);
    const step = dragon.getFractionOfDistanceToMove(distanceSquared, dt);
    joint.setPosition(x + dx * step, y + dy * step);
  }

  private turnJoint(joint: Node, goal: Point, dragon: Dragon, dt: number): void {
    if (dragon.isBodyRotate) {
      joint.angle = AngleSlerp.slerp(joint.angle, GameUtil.GetAngle(goal, joint.position) + 90, 2 * dt);
    } else if (joint.x !== goal.x) {
      joint.scaleX = joint.x > goal.x ? -this.monCfg.Scale : this.monCfg.Scale;
    }
  }

  private advanceHitAnimation(dt: number): number {
    const { Scale } = this.monCfg;
    if (this.hitAnimationSecondsLeft <= 0) return Scale;
    this.hitAnimationSecondsLeft -= dt;
    const growProgress =
      (HIT_GROW_SECONDS + HIT_SHRINK_SECONDS - this.hitAnimationSecondsLeft) / HIT_GROW_SECONDS;
    const scaleProgress = Math.max(
      Math.min(growProgress, this.hitAnimationSecondsLeft / HIT_SHRINK_SECONDS, 1),
      0,
    );
    return Scale * (1 + HIT_SCALE_INCREASE * scaleProgress);
  }

  /**
   * Moves the hit point label, the image of the drop and the visual effects to the middle joint. `scale` only applies
   * to the label.
   */
  private moveAttachmentsToMiddleJoint(scale: number): void {
    const { LifeLabel, roleNode, hpLabelBackground } = this;
    const { x, y, active } = this.itemList[this.middleIndex];
    LifeLabel?.node.setActive(active);
    hpLabelBackground.setActive(active && !!LifeLabel?.string);
    if (!active) return;
    // This may move the label, so it has to come first.
    this.setDroppedItem();
    LifeLabel?.node.setPosition(x, y + this.hpLabelOffsetY);
    hpLabelBackground.setPosition(x, y + this.hpLabelOffsetY);
    if (LifeLabel) LifeLabel.node.scale = scale;
    hpLabelBackground.scale = scale;
    this.botEffectBox!.setPosition(x, y);
    this.topEffectBox!.setPosition(x, y);
    if (!this.isDropImageShown) return;
    roleNode!.setPosition(x, y);
    this.pickupGlowNode.setPosition(x, y);
    roleNode!.active = true;
  }

  // ── Damage and death

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (this.isDead || this.isInvincible || !this.hurtMgr?.checkHurt(hurt)) return undefined;
    this.curHp -= hurt.val;
    this.updateHpLabel();
    this.game!.showDamageDisplay(hurt, this.position);
    this.materialTwinkle();
    this.node.emit(ListenID.Fight_BeHit, hurt);
    if (this.curHp <= 0) this.toDead();
    if (this.game!.bulletList.size < HIT_ANIMATION_BULLET_LIMIT)
      this.hitAnimationSecondsLeft = HIT_GROW_SECONDS + HIT_SHRINK_SECONDS;
    return hurt;
  }

  override materialTwinkle(): void {
    this.showFlash(HIT_FLASH_STRENGTH);
  }

  private showFlash(strength: number): void {
    this.twinkleNum = strength;
    for (const sprite of this.malss) sprite.whiteFlashStrength = strength;
  }

  /** Updates the displayed hit points. A segment with a single hit point shows no number until it is hit. */
  private updateHpLabel(): void {
    const hp = Math.ceil(this.curHp);
    const isHidden = hp <= 0 || (hp === 1 && this.curHpProgress === 1);
    const text = isHidden ? '' : String(hp);
    if (this.LifeLabel) this.LifeLabel.string = text;
    this.hpLabelBackground.width =
      HP_LABEL_BACKGROUND_WIDTHS.ends + HP_LABEL_BACKGROUND_WIDTHS.perDigit * Math.max(text.length, 2);
    if (isHidden) this.hpLabelBackground.setActive(false);
  }

  override toDead(): void {
    if (this.isDead) return;
    Manager.audio.playAudio(SoundDefine.sfx_dragonhit);
    this.isDead = true;
    burstSegment(this);
    this.node.emit(ListenID.Fight_Dead);
    this.droppedItems();
    this.owerChains!.onKillMonster(this);
  }

  /**
   * Returns copies of the joints' images, from back to front. The copies remain visible when the segment and its joints
   * are removed.
   */
  createJointCopies(): Node[] {
    return this.itemList.map((joint, i) => {
      const jointCopy = new Node('remains');
      const sprite = jointCopy.addComponent(Sprite);
      sprite.spriteFrame = this.malss[i].spriteFrame;
      sprite.whiteFlashStrength = this.twinkleNum;
      jointCopy.copyFrom(joint);
      return this.game!._topEffectNode.addChild(jointCopy);
    });
  }

  // ── Showing and spawning the drop

  /** Shows what the segment will drop. Further calls have no effect. */
  setDroppedItem(): void {
    const drop = this.lvCfg.dropExpRatio?.[0];
    if (this.isDropImageShown || !drop) return;
    this.isDropImageShown = true;
    const [id, , , param] = drop;
    const item = Cfg.CurrencyConfig.get(id);
    let icon = item?.icon;
    if (id === Item.buffSelect) icon = `img/ModeChains/icon_tcs_bx0${param}`;
    if (id === Item.buffDrop) {
      const row = ModeCfg.Buff.get(param);
      icon = GameSeting.getRarity(row?.rarity ?? 1).bubbleBg;
      showBuffDescription(this.roleNode!, row?.desc);
    }
    // Move the hit point label down, because it would cover the image of the drop.
    this.hpLabelOffsetY = HP_LABEL_OFFSET_Y_WITH_PICKUP;
    const hasText = id === Item.buffDrop || item?.type === GameSeting.GoodsType.RandomBuffDrop;
    const [width, height] = hasText ? LABELED_DROP_IMAGE_SIZE : DROP_IMAGE_SIZE;
    this.roleNode!.setContentSize(width, height);
    this.pickupGlowNode.setContentSize(width + PICKUP_GLOW_EXTRA_SIZE, height + PICKUP_GLOW_EXTRA_SIZE);
    this.pickupGlowNode.active = !!icon;
    if (icon) Manager.loader.loadSpriteToSprit(icon, this.roleNode!.getComponent(Sprite)!, this.node);
  }

  override droppedItems(): void {
    const rows = this.lvCfg.dropExpRatio;
    if (!rows) return;
    for (const drop of this.game!.getDroppedItems(rows)) {
      if (drop.id === Item.buffSelect) this.showChestOpeningEffect();
      if (drop.id === Item.dynamite) this.spawnPowderKeg(Number(drop.param));
      else grantDroppedReward(drop, (thrown) => this.game!.newGoodsAm(thrown, this.position.clone()));
    }
  }

  private showChestOpeningEffect(): void {
    const nodeAttr = { position: this.position.clone() };
    void this.game!.showEffectByPath(CHEST_OPENING_EFFECT_PATH, { nodeAttr, delayRemove: 0.5 });
  }

  private spawnPowderKeg(row: number): void {
    const kegRow = Cfg.bagMonsterLv.get(row);
    const Keg = findClass<Monster>('MCPpowderKeg');
    if (kegRow) void this.game!.bronMonsterMgr!.createMonsterByMonseterID(kegRow, this.position.clone(), Keg);
  }

  // ── Buffs of the segment

  override addBuff(id: number, stacks = 1): BuffItem | undefined {
    const row = ModeCfg.Buff.get(id);
    return row && this.addBuffByData(row, stacks);
  }

  /** Buffs that slow or freeze a segment affect the whole dragon. */
  override addBuffByData(row: BuffRow, stacks = 1): BuffItem | undefined {
    return affectsMovement(row)
      ? this.owerChains?.addBuffByData(row, stacks)
      : super.addBuffByData(row, stacks);
  }

  // ── Segments have no states, because the dragon moves them

  override registerState(): void {}
  override toIdle(): void {}
  override toMove(): void {}
  override toBeHit(): void {}
  override setAmClip(): void {}

  override unuse(): void {
    this.LifeLabel?.remove();
    this.listBox.hideAllChildren();
    this.jointShadows?.destroy();
    this.jointShadows = null;
    this.owerChains = null;
    super.unuse();
  }
}
