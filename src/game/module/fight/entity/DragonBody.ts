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
import { handleDrop } from '#game/module/fight/util/drops';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { FINAL_EXPLOSION_EFFECTS } from '#game/module/fight/world/finalExplosion';
import { AngleSlerp } from '#game/util/collider-system/AngleSlerp';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import { GameUtil } from '#game/util/GameUtil';
import { burstSection, SECTION_BURST_EFFECTS } from './burstSection';
import type { Dragon } from './Dragon';
import { JointShadows } from './JointShadows';
import { Monster } from './Monster';

/** The y position of sections that aren't on the field yet. */
const OFF_FIELD_Y = 9999;
/** Not every joint needs a collider, because the joints overlap. */
const JOINTS_PER_COLLIDER = 3;
const COLLIDER_RADIUS = 70;
/** Seconds for which the joints of a section don't turn after it was thrown back. */
const RETREAT_SECONDS = 0.7;
/**
 * How much the joints of a section are enlarged when they are hit, and how many seconds they take to grow and to
 * shrink.
 */
const HIT_SCALE_INCREASE = 0.1;
const HIT_GROW_SECONDS = 0.05;
const HIT_SHRINK_SECONDS = 0.2;
/** The hit points on a section are enlarged this many times as much as its joints. */
const HP_LABEL_SCALE_FACTOR = 5;
/** With this many bullets in the fight, joints are no longer enlarged, because players wouldn't notice it. */
const MAX_BULLETS_FOR_HIT_SCALING = 50;
/** Width of the band behind the hit points: for both ends together, and for each digit. */
const HP_BAND_WIDTH = { ends: 60, perDigit: 27 };
/** Size in which a section displays the item that it will drop. */
const DROP_SIZE_WITH_TEXT = [236, 106] as const;
const DROP_SIZE = [122, 122] as const;
const HP_LABEL_OFFSET_BELOW_DROP = -80;
/** The item has a glow, because players aim for it. The glow is larger than the item by this amount. */
const GLOW_EXTRA_SIZE = 108;
const CHEST_OPENING_EFFECT = 'bones/skill/fx_chest';

/**
 * A section of a chain dragon. It consists of joints that are placed on the dragon's footprint and share their hit
 * points. The item that the section will drop is shown on top of it. The position of the section is that of its middle
 * joint.
 */
@component('DragonBody')
export class DragonBody extends Monster {
  owerChains: Dragon | null = null;
  /** Position within the dragon, starting at 1. */
  section = 0;
  isTail = false;
  readonly itemList: Node[] = [];
  /** The sprites of the joints. */
  readonly malss: Sprite[] = [];
  /** Index of the footprint point of the last joint. The other joints follow in the direction of the head. */
  curIndex = 0;
  middleIndex = 0;
  LifeLabel: LifeLabel | null = null;
  listBox!: Node;
  private hpBand!: Node;
  private dropGlow!: Node;
  private shadows: JointShadows | null = null;

  private retreatSecondsLeft = 0;
  private hitScaleSecondsLeft = 0;
  private isDropShown = false;
  private hpLabelOffsetY = 0;
  private readonly middlePosition = new Vec2();

  /** The number of joints. */
  get size(): number {
    return this.itemList.length;
  }

  get isRetreat(): boolean {
    return this.retreatSecondsLeft > 0;
  }

  override get position(): Vec2 {
    const joint = this.itemList[this.middleIndex];
    return joint ? this.middlePosition.set(joint.position) : this.middlePosition.setVal(0, OFF_FIELD_Y);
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

  /** Ignored, because only the head has a speed of its own. */
  override set maxSpeed(_speed: number) {}

  override get settingScale(): number {
    return 1;
  }

  override onLoad(): void {
    for (const path of [CHEST_OPENING_EFFECT, ...SECTION_BURST_EFFECTS, ...FINAL_EXPLOSION_EFFECTS])
      Manager.loader.preloadRes(path);
    this.listBox = this.node.getChildByName('List')!;
    this.hpBand = this.node.getChildByName('collar')!;
    this.dropGlow = this.node.getChildByName('halo')!;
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

  /** Creates the joints. Sections with few hit points have fewer joints. */
  resetList(): void {
    const { listBox, roleNode, monCfg } = this;
    const count = this.isTail ? 1 : Math.ceil(GameUtil.clampf(this.lvCfg.hp, 1, this.owerChains!.jointNum));
    this.itemList.length = 0;
    this.malss.length = 0;
    this.curIndex = 0;
    this.retreatSecondsLeft = 0;
    this.hitScaleSecondsLeft = 0;
    this.isDropShown = false;
    this.hpLabelOffsetY = 0;
    this.middleIndex = Math.max(Math.floor(count / 2) - 1, 0);
    for (let k = 0; k < count; k++) {
      const joint = listBox.findOrAddChild(k);
      joint.setAttribute({ active: false, scale: monCfg.Scale, angle: 0, x: 0, y: OFF_FIELD_Y });
      const collider = joint.getComponent(FCircleCollider);
      collider?.setActive(false);
      if (k % JOINTS_PER_COLLIDER !== 0) collider?.destroy();
      else if (collider) collider.radius = COLLIDER_RADIUS;
      const sprite = joint.getComponent(Sprite)!;
      sprite.whiteFlash = 0;
      if (monCfg.img) Manager.loader.loadSpriteToSprit(monCfg.img, sprite, this.node);
      this.itemList.push(joint);
      this.malss.push(sprite);
    }
    this.shadows?.destroy();
    this.shadows = new JointShadows(this.itemList, this.game!.botEffectNode);
    roleNode!.destroyAllChildren();
    roleNode!.getComponent(Sprite)!.spriteFrame = null;
    roleNode!.active = this.hpBand.active = this.dropGlow.active = false;
  }

  private async createHpLabel(): Promise<void> {
    this.LifeLabel?.remove();
    const id = this.ID;
    const label = await this.game!.createLifeLabel(this, { active: false });
    // The section died before its label was loaded.
    if (id !== this.ID || !this.isActive) {
      label.remove();
      return;
    }
    label.changeListener(false);
    this.LifeLabel = label;
    this.showHp();
  }

  // ── Movement

  /** Called by the dragon in every frame with the footprint index of this section. */
  setFootprintIndex(index: number): void {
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
    this.twinkleNum = Math.max(this.twinkleNum - dt, 0);
    this.retreatSecondsLeft -= dt;
    const scale = this.updateHitScale(dt);
    for (let k = 0; k < itemList.length; k++) {
      this.moveJoint(k, dragon, dt);
      itemList[k].scaleY = scale;
    }
    this.node.opacity = curIndex > 0 ? 255 : 0;
    this.shadows?.updatePositions(curIndex > 0);
    this.updateAttachments(1 + HP_LABEL_SCALE_FACTOR * (scale / this.monCfg.Scale - 1));
  }

  private moveJoint(k: number, dragon: Dragon, dt: number): void {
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
    this.malss[k].whiteFlash = this.twinkleNum;
    if (dragon.isBanMove) return;
    const { x, y } = joint;
    const dx = goal.x - x;
    const dy = goal.y - y;
    const distanceSqr = dx * dx + dy * dy;
    if (distanceSqr === 0) return;
    if (distanceSqr > 300 && !this.isRetreat) this.turnJoint(joint, goal, dragon, dt);
    const step = dragon.getStepRatio(distanceSqr, dt);
    joint.setPosition(x + dx * step, y + dy * step);
  }

  private turnJoint(joint: Node, goal: Point, dragon: Dragon, dt: number): void {
    if (dragon.isBodyRotate) {
      joint.angle = AngleSlerp.slerp(joint.angle, GameUtil.GetAngle(goal, joint.position) + 90, 2 * dt);
    } else if (joint.x !== goal.x) {
      joint.scaleX = joint.x > goal.x ? -this.monCfg.Scale : this.monCfg.Scale;
    }
  }

  private updateHitScale(dt: number): number {
    const { Scale } = this.monCfg;
    if (this.hitScaleSecondsLeft <= 0) return Scale;
    this.hitScaleSecondsLeft -= dt;
    const growProgress =
      (HIT_GROW_SECONDS + HIT_SHRINK_SECONDS - this.hitScaleSecondsLeft) / HIT_GROW_SECONDS;
    const scaleProgress = Math.max(
      Math.min(growProgress, this.hitScaleSecondsLeft / HIT_SHRINK_SECONDS, 1),
      0,
    );
    return Scale * (1 + HIT_SCALE_INCREASE * scaleProgress);
  }

  /** Moves everything that is shown on the middle joint along with it. */
  private updateAttachments(scale: number): void {
    const { LifeLabel, roleNode, hpBand } = this;
    const { x, y, active } = this.itemList[this.middleIndex];
    LifeLabel?.node.setActive(active);
    hpBand.setActive(active && !!LifeLabel?.string);
    if (!active) return;
    LifeLabel?.node.setPosition(x, y + this.hpLabelOffsetY);
    hpBand.setPosition(x, y + this.hpLabelOffsetY);
    if (LifeLabel) LifeLabel.node.scale = scale;
    hpBand.scale = scale;
    this.botEffectBox!.setPosition(x, y);
    this.topEffectBox!.setPosition(x, y);
    roleNode!.setPosition(x, y);
    this.dropGlow.setPosition(x, y);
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
    if (this.game!.bulletList.size < MAX_BULLETS_FOR_HIT_SCALING)
      this.hitScaleSecondsLeft = HIT_GROW_SECONDS + HIT_SHRINK_SECONDS;
    return hurt;
  }

  override materialTwinkle(): void {
    this.twinkleNum = 0.6;
    for (const sprite of this.malss) sprite.whiteFlash = this.twinkleNum;
  }

  /** Updates the displayed hit points. Sections with a single hit point show no number until they are hit. */
  private showHp(): void {
    const hp = Math.ceil(this.curHp);
    const isHidden = hp <= 0 || (hp === 1 && this.curHpProgress === 1);
    const text = isHidden ? '' : String(hp);
    if (this.LifeLabel) this.LifeLabel.string = text;
    this.hpBand.width = HP_BAND_WIDTH.ends + HP_BAND_WIDTH.perDigit * Math.max(text.length, 2);
    if (isHidden) this.hpBand.setActive(false);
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

  /**
   * Creates copies of the joints' images, from back to front. They remain visible when the section and its joints are
   * removed.
   */
  createJointCopies(): Node[] {
    return this.itemList.map((joint, i) => {
      const jointCopy = new Node('remains');
      const sprite = jointCopy.addComponent(Sprite);
      sprite.spriteFrame = this.malss[i].spriteFrame;
      sprite.whiteFlash = this.twinkleNum;
      jointCopy.copyFrom(joint);
      return this.game!._topEffectNode.addChild(jointCopy);
    });
  }

  // ── Drops

  /** Shows the item that the section will drop. This happens only once. */
  setDroppedItem(): void {
    const drop = this.lvCfg.dropExpRatio?.[0];
    if (this.isDropShown || !drop) return;
    this.isDropShown = true;
    const [id, , , param] = drop;
    const item = Cfg.CurrencyConfig.get(id);
    let icon = item?.icon;
    if (id === Item.buffSelect) icon = `img/ModeChains/icon_tcs_bx0${param}`;
    if (id === Item.buffDrop) {
      const row = ModeCfg.Buff.get(param);
      icon = GameSeting.getRarity(row?.rarity ?? 1).bubbleBg;
      showBuffDescription(this.roleNode!, row?.desc);
    }
    // Move the hit points down, because they would cover the item.
    this.hpLabelOffsetY = HP_LABEL_OFFSET_BELOW_DROP;
    const hasText = id === Item.buffDrop || item?.type === GameSeting.GoodsType.RandomBuffDrop;
    const [width, height] = hasText ? DROP_SIZE_WITH_TEXT : DROP_SIZE;
    this.roleNode!.setContentSize(width, height);
    this.dropGlow.setContentSize(width + GLOW_EXTRA_SIZE, height + GLOW_EXTRA_SIZE);
    this.dropGlow.active = !!icon;
    if (icon) Manager.loader.loadSpriteToSprit(icon, this.roleNode!.getComponent(Sprite)!, this.node);
  }

  override droppedItems(): void {
    const rows = this.lvCfg.dropExpRatio;
    if (!rows) return;
    for (const drop of this.game!.getDroppedItems(rows)) {
      if (drop.id === Item.buffSelect) this.showChestOpening();
      if (drop.id === Item.dynamite) this.spawnPowderKeg(Number(drop.param));
      else handleDrop(drop, (thrown) => this.game!.newGoodsAm(thrown, this.position.clone()));
    }
  }

  private showChestOpening(): void {
    const nodeAttr = { position: this.position.clone() };
    void this.game!.showEffectByPath(CHEST_OPENING_EFFECT, { nodeAttr, delayRemove: 0.5 });
  }

  private spawnPowderKeg(row: number): void {
    const kegRow = Cfg.bagMonsterLv.get(row);
    const Keg = findClass<Monster>('MCPpowderKeg');
    if (kegRow) void this.game!.bronMonsterMgr!.createMonsterByMonseterID(kegRow, this.position.clone(), Keg);
  }

  // ── Buffs

  override addBuff(id: number, layers = 1): BuffItem | undefined {
    const row = ModeCfg.Buff.get(id);
    return row && this.addBuffByData(row, layers);
  }

  /** Buffs that slow or freeze a section affect the whole dragon. */
  override addBuffByData(row: BuffRow, layers = 1): BuffItem | undefined {
    return affectsMovement(row)
      ? this.owerChains?.addBuffByData(row, layers)
      : super.addBuffByData(row, layers);
  }

  // ── The dragon moves its sections, so they have no states

  override registerState(): void {}
  override toIdle(): void {}
  override toMove(): void {}
  override toBeHit(): void {}
  override setAmClip(): void {}

  override unuse(): void {
    this.LifeLabel?.remove();
    this.listBox.hideAllChildren();
    this.shadows?.destroy();
    this.shadows = null;
    this.owerChains = null;
    super.unuse();
  }
}
