import {
  component,
  type Easing,
  type GameTouchEvent,
  type Node,
  type Point,
  type Size,
  Skeleton,
  Sprite,
  type Tween,
  type TweenFields,
  tween,
  Vec2,
} from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { RoleId } from '#game/config/ids';
import { RoleType, type RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { Notifier, PriorLowest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { M20_Fight_PackView } from '../../view/M20_Fight_PackView';
import type { BackpackHeroHome } from '../BackpackHeroHome';
import type { BackpackWorld } from '../BackpackWorld';
import { BlockSize, PackState, PropType, type ReactionType } from '../definitions';
import type { M20_PackBlockItem } from '../M20_PackBlockItem';
import type { SavedItem } from '../RecordData';
import { setLockIconsVisible } from './lockIcons';
import type { M20Prop_Equip } from './M20Prop_Equip';
import { getItemShape, getShapeCenter, type Shape } from './shape';
import { showSpeechBubble } from './showSpeechBubble';

/** What happens if the player drops one item on another. */
export interface Reaction {
  type: ReactionType;
  /** The item that the other item is dropped on. */
  item: M20Prop;
  /** Squared distance between the two items, or 0 if a gem is dropped. The reaction with the smallest distance wins. */
  d: number;
}

/** Damage, healing and armour that an item provides per second. */
export interface ItemStats {
  Atk: number;
  Hp: number;
  Def: number;
}

const PROP_TYPE_BY_ROLE_TYPE: Partial<Record<RoleType, PropType>> = {
  [RoleType.Equipment]: PropType.MergeEquipment,
  [RoleType.GridPiece]: PropType.Block,
  [RoleType.Gem]: PropType.Gem,
};

/** A touch with this many move events or more doesn't count as a tap. */
const MAX_MOVE_EVENTS_PER_TAP = 6;
/** A touch that moves this many px or more away from its start doesn't count as a tap. */
const MAX_TAP_MOVEMENT = 12;
/** Cells are neighbours if the squared distance between their centres is smaller than this. */
export const MAX_NEIGHBOR_DISTANCE_SQUARED = BlockSize ** 1.9;
const NEIGHBOR_OFFSETS = [
  [BlockSize, 0],
  [-BlockSize, 0],
  [0, BlockSize],
  [0, -BlockSize],
] as const;

/**
 * Horizontal and vertical distance from the centre of a cell to the badge in its corner, which displays the merge
 * level.
 */
const LEVEL_BADGE_OFFSET = BlockSize / 2 - 20;
const GEM_DETAILS_HINT = '<outline color=black width=2>点击查看宝石详情</outline>';

/**
 * An item in the backpack, which the player can move around. An item has stats, buffs and skills, but it doesn't fight
 * itself. In each wave, a `BackHeroProp` fights in its place.
 */
@component('M20Prop')
export class M20Prop extends OrganismBase {
  mergeCfg!: Readonly<EquipMergeLvRow>;
  roleCfg!: Readonly<RoleUnlockRow>;
  propType: PropType | undefined;
  /** Shape of the item, as a key of `BlockPos`. */
  blockType = 1;
  /** Cells of the backpack that the item covers. */
  blockList: M20_PackBlockItem[] = [];
  /** Cells of the ground that a grid piece covers, until it becomes part of the backpack. */
  preparationBlockList: M20_PackBlockItem[] = [];
  /** If false, the player has to watch a rewarded ad before using the item. */
  isUnlock = true;
  isCanClick = true;
  /** Whether the player is holding the item. */
  isTouch = false;
  /** Glow around an offer whose merge level is above 1. The glow is removed when the item is used. */
  promotelEffect: Node | null = null;
  /** Rotation of the item in the spare row, in degrees. */
  tiltDegrees = 0;
  img!: Sprite;
  /**
   * Scale of the item's image or skeleton. If the item was shrunk to one cell, the scale is reduced so that the whole
   * image fits.
   */
  artScale = 1;
  /** Tween that moves the item to its place. */
  private movementTween: Tween | null = null;

  private shape!: Shape;
  /** Number of move events in the current touch. */
  private touchMoveCount = 0;
  /** Greatest distance of the current touch from its start, in px. */
  private maxDistanceFromTouchStart = 0;

  override get game(): BackpackWorld {
    return super.game as BackpackWorld;
  }

  get packView(): M20_Fight_PackView {
    return this.game.packView!;
  }

  get role(): BackpackHeroHome | null {
    return this.game.mainRole;
  }

  get roleID(): number {
    return this.roleCfg.id;
  }

  /** Buffs don't change the size of an item. */
  override get settingScale(): number {
    return this.node.scale;
  }

  // ── For subclasses to override

  get nextLv(): Readonly<EquipMergeLvRow> | undefined {
    return undefined;
  }

  get isMerge(): boolean {
    return false;
  }

  get figureData(): ItemStats {
    return { Atk: 0, Hp: 0, Def: 0 };
  }

  /** The stats that the item would provide per second at the next merge level. */
  get figureNextData(): ItemStats {
    return this.figureData;
  }

  get prorSkillId(): number | undefined {
    return undefined;
  }

  get saveData(): SavedItem {
    const { mergeCfg, node, curHp, isUnlock, blockList } = this;
    const cells = blockList.map(({ mapPos: { x, y } }) => ({ x, y }));
    return { id: mergeCfg.id, pos: { x: node.x, y: node.y }, cells, curHp, isUnlock };
  }

  /** Whether dropping this item moves the items at its new position to the spare row. */
  get displacesItems(): boolean {
    return true;
  }

  /**
   * Returns what would happen if this item were dropped on the other one. With `_isRelease`, the player is told why
   * there is no reaction.
   */
  checkReaction(_other: M20Prop, _isRelease = false): Reaction | undefined {
    return undefined;
  }

  setReaction(_reaction: Reaction): void {}
  /** Called for each item in the backpack when the backpack opens after a wave. */
  excute(): void {}
  upgrade(_row?: Readonly<EquipMergeLvRow>): void {}
  downgrading(): void {}
  /**
   * Returns the items that would get buffs from this item if it were on the given cells. The default is its current
   * position. If `_isApplied` is true, also adds the buffs.
   */
  checkBuffEffect(_cells?: readonly M20_PackBlockItem[], _isApplied = false): Set<M20Prop> {
    return new Set();
  }

  readData(_saved: SavedItem): void {}
  /** Called when the player taps the item. */
  protected onTap(): void {}

  // ── Creating and removing the item

  override onLoad(): void {
    super.onLoad();
    this.assignImageAndSkeleton();
  }

  /**
   * Finds the image and the skeleton here as well, because `onLoad` isn't called for items that are created while the
   * backpack is hidden.
   */
  override init(): void {
    this.assignImageAndSkeleton();
    super.init();
  }

  private assignImageAndSkeleton(): void {
    this.img = this.node.getComByChild(Sprite, 'icon')!;
    this.mySkeleton = this.node.getComByChild(Skeleton, 'ske');
  }

  /** Keeps the item animated, although the fight is paused while the backpack is open. */
  override onEnable(): void {
    super.onEnable();
    this.mySkeleton?.setPause(false);
  }

  override onGameState(): void {}

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.ModeBack_PackState, this.onModeBack_PackState, this, PriorLowest);
    this.changeToch(on && this.isCanClick);
  }

  /**
   * Updates the stats, but doesn't adjust the hit points as other entities do. Otherwise, each of the item's buffs
   * would change the hero's total hit points.
   */
  override OnBuff(row?: Parameters<OrganismBase['OnBuff']>[0]): void {
    this.updateProperty();
    this.skillMgr?.onBuff(row);
  }

  /** Initialises the item with its table row. `saved` is the item's state in a stored run. */
  set(row: Readonly<EquipMergeLvRow>, saved?: SavedItem): void {
    this.blockList = [];
    this.isCanClick = true;
    this.mergeCfg = row;
    this.roleCfg = Cfg.RoleUnlock.get(row.equipId)!;
    this.propType =
      row.equipId === RoleId.CoinBag ? PropType.MergeEquipment : PROP_TYPE_BY_ROLE_TYPE[this.roleCfg.type];
    this.resetBlockType(Number(saved?.blockType ?? this.roleCfg.grid ?? 1));
    for (const name of ['name', 'num']) this.node.getChildByName(name)?.setActive(false);
    if (!(saved ? saved.isUnlock : !row.adUnlock)) this.setVideoLock();
  }

  resetBlockType(shape: number): void {
    this.blockType = shape;
    this.shape = getItemShape(shape);
    this.node.setContentSize(this.shape.size);
  }

  /** Removes the item permanently. */
  override unuse(): void {
    super.unuse();
    this.isDead = true;
    this.packView.onItemRemoved(this);
    this.node.destroy();
  }

  // ── Positions and neighbours

  get pointList(): readonly Vec2[] {
    return this.shape.points;
  }

  get blockSize(): Size {
    return this.shape.size;
  }

  /** Centres of the item's cells, in the coordinates of the backpack view. */
  get curPoint(): readonly Vec2[] {
    const { position } = this.node;
    return this.pointList.map((point) => point.add(position));
  }

  getGridPos(cellPositions: readonly Point[]): Vec2 {
    return getShapeCenter(this.blockType, cellPositions);
  }

  /**
   * Moves the item by animating its node to the target values. This stops the previous movement, but no other tweens of
   * the node.
   */
  moveTo(target: TweenFields<Node>, seconds = 0.1, easing: Easing = 'linear'): void {
    this.movementTween?.stop();
    this.movementTween = tween(this.node).to(seconds, target, { easing }).start();
  }

  /** Plays the landing animation: the item is squashed and springs back. */
  playLandingAnimation(): void {
    const { visibleNode, artScale } = this;
    tween(visibleNode)
      .stopLast()
      .set({ scaleX: 1.25 * artScale, scaleY: 0.75 * artScale })
      .to(0.1, { scaleX: 0.92 * artScale, scaleY: 1.12 * artScale }, { easing: 'sineOut' })
      .to(0.1, { scaleX: artScale, scaleY: artScale }, { easing: 'sineInOut' })
      .start();
  }

  /** Moves the item back onto its cells, which may have moved. */
  resetPos(): void {
    const { blockList } = this;
    if (blockList.length === 0) return;
    const target = this.getGridPos(blockList.map(({ curPos }) => curPos));
    this.moveTo({ position: target, angle: 0, scale: 1 });
  }

  /** Returns the equipment next to this item, or next to the given cells. */
  getAroundEquip(cells?: readonly M20_PackBlockItem[]): Set<M20Prop_Equip> {
    const cellPositions = cells ? cells.map(({ node }) => node.position) : this.curPoint;
    const neighborPositions = cellPositions.flatMap(({ x, y }) =>
      NEIGHBOR_OFFSETS.map(([dx, dy]) => new Vec2(x + dx, y + dy)),
    );
    const isNeighbor = ({ blockList }: M20Prop) =>
      blockList.some(({ node }) =>
        neighborPositions.some(
          (target) => target.distanceSquared(node.position) < MAX_NEIGHBOR_DISTANCE_SQUARED,
        ),
      );
    const others = this.packView.equipment.filter(
      (other) => other !== (this as M20Prop) && isNeighbor(other),
    );
    return new Set(others);
  }

  // ── Displaying the item

  /** Updates the badge, the image and the skeleton. `art` is the original size of the image. */
  resetState(art: Size | undefined = this.img.spriteFrame?.size): void {
    const { mergeCfg, roleCfg, blockType, pointList, mySkeleton, img } = this;
    const badge = this.node.getComByChild(Sprite, 'lv')!;
    // The badge is on the rightmost cell of the top row, because L-shaped items may have no cell in their top right
    // corner.
    const corner = pointList.reduce((last, cell) =>
      cell.y > last.y || (cell.y === last.y && cell.x > last.x) ? cell : last,
    );
    badge.node.setPosition(corner.x + LEVEL_BADGE_OFFSET, corner.y + LEVEL_BADGE_OFFSET);
    badge.node.setActive(this.propType === PropType.MergeEquipment);
    void Manager.loader.loadSpriteToSprit(`img/ModeBackpackHero/mergeLv${mergeCfg.lv}`, badge, this.node);
    img.node.setActive(!mergeCfg.spine);
    mySkeleton?.node.setActive(!!mergeCfg.spine);
    if (mergeCfg.spine) void this.loadSkeleton(mergeCfg.spine);
    const isShrunk = blockType !== roleCfg.grid && art;
    this.artScale = isShrunk ? BlockSize / Math.max(art.width, art.height) : 1;
    this.visibleNode.scale = this.artScale;
  }

  /** The visible node, which is the skeleton if there is one, otherwise the image. */
  get visibleNode(): Node {
    const { mergeCfg, mySkeleton, img } = this;
    return (mergeCfg.spine && mySkeleton?.node) || img.node;
  }

  protected get animation(): string | undefined {
    return 'animation';
  }

  private async loadSkeleton(path: string): Promise<void> {
    const { mySkeleton } = this;
    if (!mySkeleton) return;
    await Manager.loader.loadAndShowSkeleton(path, mySkeleton, this.packView.node);
    mySkeleton.setPause(false);
    if (this.animation) mySkeleton.setAnimation(0, this.animation, true);
  }

  removePromotelEffect(): void {
    this.promotelEffect?.destroy();
    this.promotelEffect = null;
  }

  /** Shows a speech bubble. By default it appears only once per run for each type of item. */
  showTips(text = GEM_DETAILS_HINT, isForced = false): void {
    const { isGemTips } = this.game.rVo;
    if (!isForced && isGemTips.includes(this.roleCfg.id)) return;
    isGemTips.push(this.roleCfg.id);
    void showSpeechBubble(this, text);
  }

  // ── Locking the item behind a rewarded ad

  setVideoLock(): void {
    if (!this.isUnlock) return;
    this.isUnlock = false;
    setLockIconsVisible(this, true);
  }

  setUnlock(): void {
    const wasLocked = !this.isUnlock;
    this.isUnlock = true;
    setLockIconsVisible(this, false);
    if (wasLocked && this.propType === PropType.MergeEquipment) this.game.rVo.Lv3EquipAppear--;
    this.game.saveRecordVo();
  }

  // ── Handling touches

  /**
   * While the player extends the backpack, only grid pieces can be picked up. Other items let touches through, so that
   * the player can drag the whole backpack.
   */
  onModeBack_PackState(state: PackState): void {
    this.resetPos();
    this.isCanClick = state === PackState.Arranging || this.propType === PropType.Block;
    this.node.opacity = this.isCanClick ? 255 : 100;
    this.changeToch(this.isCanClick);
  }

  changeToch(on: boolean): void {
    this.node.changeListener(on, 'touchstart', this.onTouchStart, this);
    this.node.changeListener(on, 'touchmove', this.onTouchMove, this);
    this.node.changeListener(on, 'touchend', this.onTouchEnd, this);
    this.node.changeListener(on, 'touchcancel', this.onTouchEnd, this);
  }

  private onTouchStart(): void {
    const { itemDrag, buttons } = this.packView;
    if (!this.isCanClick || itemDrag.item || buttons.isWaveStarting) return;
    this.touchMoveCount = this.maxDistanceFromTouchStart = 0;
    this.isTouch = true;
    itemDrag.pickUp(this);
    this.updateDropPreview();
  }

  private onTouchMove({ location, previousLocation, start }: GameTouchEvent): void {
    if (!this.isTouch) return;
    this.touchMoveCount++;
    this.maxDistanceFromTouchStart = Math.max(this.maxDistanceFromTouchStart, location.distance(start));
    const parent = this.node.parent!;
    this.node.position = parent
      .worldToLocal(location)
      .sub(parent.worldToLocal(previousLocation))
      .add(this.node.position);
    this.updateDropPreview();
  }

  private onTouchEnd(event: GameTouchEvent): void {
    if (!this.isTouch) return;
    this.isTouch = false;
    this.packView.onTouchEnd(event, this);
    this.updateDropPreview(true);
    if (
      event.isTap &&
      this.isValid &&
      this.isUnlock &&
      this.touchMoveCount < MAX_MOVE_EVENTS_PER_TAP &&
      this.maxDistanceFromTouchStart < MAX_TAP_MOVEMENT
    )
      this.onTap();
  }

  /** Shows what would happen if the item were dropped here. On release, the item is dropped. */
  private updateDropPreview(isRelease = false): void {
    Notifier.call(CallID.ModeBack_CheckPoit, this.curPoint, this, isRelease);
  }
}
