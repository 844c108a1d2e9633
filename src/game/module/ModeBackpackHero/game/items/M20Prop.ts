import {
  component,
  type Easing,
  type Node,
  type Point,
  type Size,
  Skeleton,
  Sprite,
  type TouchEvent,
  type Tween,
  type TweenFields,
  tween,
  Vec2,
} from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { RoleId } from '#game/config/ids';
import { RoleKind, type RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { Notifier, PriorLowest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { M20_Fight_PackView } from '../../view/M20_Fight_PackView';
import type { BackpackHeroHome } from '../BackpackHeroHome';
import { BlockSize, PropType, type ReactionType } from '../kinds';
import type { M20_PackBlockItem } from '../M20_PackBlockItem';
import type { PackWorld } from '../PackWorld';
import type { SavedProp } from '../RecordData';
import type { M20Prop_Equip } from './M20Prop_Equip';
import { middleOf, type Shape, shapeOf } from './shape';
import { showBubble } from './showBubble';
import { setLockSigns } from './videoLock';

/** What comes of it when a thing is dropped on another one. */
export interface Reaction {
  type: ReactionType;
  item: M20Prop;
  /** Squared distance of the two: the nearest counts. Gems go before equipment. */
  d: number;
}

/** What a thing does for the home each second. */
export interface Figures {
  Atk: number;
  Hp: number;
  Def: number;
}

const KINDS: Partial<Record<RoleKind, PropType>> = {
  [RoleKind.Equipment]: PropType.MergeEquipment,
  [RoleKind.GridPiece]: PropType.Block,
  [RoleKind.Gem]: PropType.Gem,
};

/** A finger that goes no farther, and not for long, has tapped. */
const TAP_MOVES = 6;
const TAP_WAY = 12;
/** Cells side by side are nearer than this, squared. */
export const BESIDE = BlockSize ** 1.9;
const SIDES = [
  [BlockSize, 0],
  [-BlockSize, 0],
  [0, BlockSize],
  [0, -BlockSize],
] as const;

/** From a cell's middle to the merge level in its corner, on both axes. */
const BADGE = BlockSize / 2 - 20;
const DETAILS = '<outline color=black width=2>点击查看宝石详情</outline>';

/**
 * Everything that the player moves about in his backpack. It has attributes, buffs and skills like a fighter, but it never
 * fights itself: in each wave somebody does for it.
 */
@component('M20Prop')
export class M20Prop extends OrganismBase {
  mergeCfg!: Readonly<EquipMergeLvRow>;
  roleCfg!: Readonly<RoleUnlockRow>;
  propType: PropType | undefined;
  /** Its shape, in `BlockPos`. */
  blockType = 1;
  /** The cells of the pack that it covers … */
  blockList: M20_PackBlockItem[] = [];
  /** … or those of the ground, while it waits to become a part of the pack. */
  preparationBlockList: M20_PackBlockItem[] = [];
  /** False: it asks for a video before it can be used. */
  isUnlock = true;
  isCanClick = true;
  /** The player has it in his hand. */
  isTouch = false;
  /** The glow of something that is worth more, until it is used. */
  promotelEffect: Node | null = null;
  /** How it lies in the row, in degrees. */
  tilt = 0;
  img!: Sprite;
  /** Size of its art: a shrunk thing shows all of it in one cell. */
  artScale = 1;
  /** Its way to where it belongs. */
  private way: Tween | null = null;

  private shape!: Shape;
  private readonly places: Vec2[] = [];
  /** Moves and way of the finger since it came. */
  private moves = 0;
  private reach = 0;

  override get game(): PackWorld {
    return super.game as PackWorld;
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

  /** Its buffs leave its size alone. */
  override get settingScale(): number {
    return this.node.scale;
  }

  // ── What the kinds say of themselves

  get nextLv(): Readonly<EquipMergeLvRow> | undefined {
    return undefined;
  }

  get isMerge(): boolean {
    return false;
  }

  get figureData(): Figures {
    return { Atk: 0, Hp: 0, Def: 0 };
  }

  /** The same, one merge level up. */
  get figureNextData(): Figures {
    return this.figureData;
  }

  get prorSkillId(): number | undefined {
    return undefined;
  }

  get saveData(): SavedProp {
    const { mergeCfg, node, curHp, isUnlock, blockList } = this;
    const cells = blockList.map(({ mapPos: { x, y } }) => ({ x, y }));
    return { id: mergeCfg.id, pos: { x: node.x, y: node.y }, cells, curHp, isUnlock };
  }

  /** Who lies where it lands makes room for it. */
  get takesPlaces(): boolean {
    return true;
  }

  /** What would come of dropping it on the other one. On release it says why nothing does. */
  checkReaction(_other: M20Prop, _isRelease = false): Reaction | undefined {
    return undefined;
  }

  setReaction(_reaction: Reaction): void {}
  /** In the pack, each time it opens after a wave. */
  excute(): void {}
  upgrade(_row?: Readonly<EquipMergeLvRow>): void {}
  downgrading(): void {}
  /** Whom it strengthens from these cells, by default its own. */
  checkBuffEffect(_cells?: readonly M20_PackBlockItem[], _isApplied = false): Set<M20Prop> {
    return new Set();
  }

  readData(_saved: SavedProp): void {}
  /** The player has tapped it. */
  protected onTap(): void {}

  // ── Life

  override onLoad(): void {
    super.onLoad();
    this.findLook();
  }

  /** While the pack is hidden, nothing in it loads: things are made there all the same. */
  override init(): void {
    this.findLook();
    super.init();
  }

  private findLook(): void {
    this.img = this.node.getComByChild(Sprite, 'icon')!;
    this.mySkeleton = this.node.getComByChild(Skeleton, 'ske');
  }

  /** The fight stands still while the pack is open: its things don't. */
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

  /** Its hit points stay when its buffs change: the home's whole life would jump with them. */
  override OnBuff(row?: Parameters<OrganismBase['OnBuff']>[0]): void {
    this.updateProperty();
    this.skillMgr?.onBuff(row);
  }

  /** Makes it a thing of that row; `saved` is what the run kept of it. */
  set(row: Readonly<EquipMergeLvRow>, saved?: SavedProp): void {
    this.blockList = [];
    this.isCanClick = true;
    this.mergeCfg = row;
    this.roleCfg = Cfg.RoleUnlock.get(row.equipId)!;
    this.propType = row.equipId === RoleId.CoinBag ? PropType.MergeEquipment : KINDS[this.roleCfg.type];
    this.resetBlockType(Number(saved?.blockType ?? this.roleCfg.grid ?? 1));
    for (const name of ['name', 'num']) this.node.getChildByName(name)?.setActive(false);
    if (!(saved ? saved.isUnlock : !row.adUnlock)) this.setVideoLock();
  }

  resetBlockType(shape: number): void {
    this.blockType = shape;
    this.shape = shapeOf(shape);
    this.node.setContentSize(this.shape.size);
  }

  /** It is gone for good. */
  override unuse(): void {
    super.unuse();
    this.isDead = true;
    this.packView.forget(this);
    this.node.destroy();
  }

  // ── Place

  get pointList(): readonly Vec2[] {
    return this.shape.points;
  }

  get blockSize(): Size {
    return this.shape.size;
  }

  /** The middles of its cells on the panel, in one list of its own: copy what you keep. */
  get curPoint(): readonly Vec2[] {
    const { node, places } = this;
    const { points } = this.shape;
    places.length = points.length;
    points.forEach(({ x, y }, i) => {
      places[i] ??= new Vec2();
      places[i].setVal(node.x + x, node.y + y);
    });
    return places;
  }

  getGridPos(places: readonly Point[]): Vec2 {
    return middleOf(this.blockType, places);
  }

  /** Only its last way counts; whatever else moves on it goes on. */
  goTo(place: TweenFields<Node>, seconds = 0.1, easing: Easing = 'linear'): void {
    this.way?.stop();
    this.way = tween(this.node).to(seconds, place, { easing }).start();
  }

  /** It falls into its place: squashed at first, then upright. */
  settle(): void {
    const { figure, artScale } = this;
    tween(figure)
      .stopLast()
      .set({ scaleX: 1.25 * artScale, scaleY: 0.75 * artScale })
      .to(0.1, { scaleX: 0.92 * artScale, scaleY: 1.12 * artScale }, { easing: 'sineOut' })
      .to(0.1, { scaleX: artScale, scaleY: artScale }, { easing: 'sineInOut' })
      .start();
  }

  /** Back over its cells, which have moved. */
  resetPos(): void {
    const { blockList } = this;
    if (blockList.length === 0) return;
    const place = this.getGridPos(blockList.map(({ curPos }) => curPos));
    this.goTo({ position: place, angle: 0, scale: 1 });
  }

  /** The equipment side by side with it, or with these cells. */
  getAroundEquip(cells?: readonly M20_PackBlockItem[]): Set<M20Prop_Equip> {
    const places = cells ? cells.map(({ node }) => node.position) : this.curPoint;
    const reached = places.flatMap(({ x, y }) => SIDES.map(([dx, dy]) => new Vec2(x + dx, y + dy)));
    const touches = ({ blockList }: M20Prop) =>
      blockList.some(({ node }) => reached.some((place) => place.distanceSqr(node.position) < BESIDE));
    const others = this.packView.equipment.filter((other) => other !== (this as M20Prop) && touches(other));
    return new Set(others);
  }

  // ── Look

  /** Badge, art and animation, as it is now. `art` is the picture's own size. */
  resetState(art?: Size): void {
    const { mergeCfg, roleCfg, blockType, pointList, mySkeleton, img } = this;
    const badge = this.node.getComByChild(Sprite, 'lv')!;
    // In the corner of its last cell in the upper row: a corner piece has none in its own.
    const corner = pointList.reduce((last, cell) =>
      cell.y > last.y || (cell.y === last.y && cell.x > last.x) ? cell : last,
    );
    badge.node.setPosition(corner.x + BADGE, corner.y + BADGE);
    badge.node.setActive(this.propType === PropType.MergeEquipment);
    void Manager.loader.loadSpriteToSprit(`img/ModeBackpackHero/mergeLv${mergeCfg.lv}`, badge, this.node);
    img.node.setActive(!mergeCfg.spine);
    mySkeleton?.node.setActive(!!mergeCfg.spine);
    if (mergeCfg.spine) void this.wearSkeleton(mergeCfg.spine);
    const isShrunk = blockType !== roleCfg.grid && art;
    this.artScale = isShrunk ? BlockSize / Math.max(art.width, art.height) : 1;
    this.figure.scale = this.artScale;
  }

  /** What is seen of it. */
  get figure(): Node {
    const { mergeCfg, mySkeleton, img } = this;
    return (mergeCfg.spine && mySkeleton?.node) || img.node;
  }

  protected get animation(): string | undefined {
    return 'animation';
  }

  private async wearSkeleton(path: string): Promise<void> {
    const { mySkeleton } = this;
    if (!mySkeleton) return;
    await Manager.loader.loadSpineToSkeleton(path, mySkeleton, this.packView.node);
    mySkeleton.setPause(false);
    if (this.animation) mySkeleton.setAnimation(0, this.animation, true);
  }

  removePromotelEffect(): void {
    this.promotelEffect?.destroy();
    this.promotelEffect = null;
  }

  /** A bubble, by default once for each kind in a run. */
  showTips(text = DETAILS, isForced = false): void {
    const { isGemTips } = this.game.rVo;
    if (!isForced && isGemTips.includes(this.roleCfg.id)) return;
    isGemTips.push(this.roleCfg.id);
    void showBubble(this, text);
  }

  // ── Video lock

  setVideoLock(): void {
    if (!this.isUnlock) return;
    this.isUnlock = false;
    setLockSigns(this, true);
  }

  setUnlock(): void {
    const wasLocked = !this.isUnlock;
    this.isUnlock = true;
    setLockSigns(this, false);
    if (wasLocked && this.propType === PropType.MergeEquipment) this.game.rVo.Lv3EquipAppear--;
    this.game.saveRecordVo();
  }

  // ── Touch

  /**
   * While the ground is edited only what enlarges the pack can be taken. All else lets the finger through: it moves the
   * whole pack.
   */
  onModeBack_PackState(state: number): void {
    this.resetPos();
    this.isCanClick = state === 1 || this.propType === PropType.Block;
    this.node.opacity = this.isCanClick ? 255 : 100;
    this.changeToch(this.isCanClick);
  }

  changeToch(on: boolean): void {
    this.node.changeListener(on, 'touchstart', this.onTouchStart, this);
    this.node.changeListener(on, 'touchmove', this.onTouchMove, this);
    this.node.changeListener(on, 'touchend', this.onTouchEnd, this);
    this.node.changeListener(on, 'touchcancel', this.onTouchEnd, this);
  }

  protected onTouchStart(_event: TouchEvent): void {
    const { hand, buttons } = this.packView;
    if (!this.isCanClick || hand.item || buttons.isStarting) return;
    this.moves = this.reach = 0;
    this.isTouch = true;
    this.packView.hand.take(this);
    this.askPack();
  }

  private onTouchMove({ location, previous, start }: TouchEvent): void {
    if (!this.isTouch) return;
    this.moves++;
    this.reach = Math.max(this.reach, location.distance(start));
    const parent = this.node.parent!;
    this.node.position = parent.toLocal(location).sub(parent.toLocal(previous)).add(this.node.position);
    this.askPack();
  }

  private onTouchEnd(event: TouchEvent): void {
    if (!this.isTouch) return;
    this.isTouch = false;
    this.packView.onTouchEnd(event, this);
    this.askPack(true);
    if (this.isValid && this.isUnlock && this.moves < TAP_MOVES && this.reach < TAP_WAY) this.onTap();
  }

  /** What would come of it here; on release, that happens. */
  private askPack(isRelease = false): void {
    Notifier.call(CallID.ModeBack_CheckPoit, this.curPoint, this, isRelease);
  }
}
