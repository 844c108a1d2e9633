import {
  component,
  field,
  type GameTouchEvent,
  instantiate,
  Label,
  Node,
  Prefab,
  Sprite,
  system,
  tween,
  type Vec2,
} from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { TMap } from '#game/framework/collections/TMap';
import { MVC } from '#game/framework/MVC';
import { Notifier, PriorLowest } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { Time } from '#game/framework/time/Time';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { EaseOpacity } from '#game/transition/EaseOpacity';
import type { BackpackWorld } from '../game/BackpackWorld';
import { BlockLimt, BlockPos, BlockSize, PackState, PassType, RoundStatus } from '../game/definitions';
import type { M20Prop } from '../game/items/M20Prop';
import { M20Prop_Equip } from '../game/items/M20Prop_Equip';
import { M20Prop_Gemstone } from '../game/items/M20Prop_Gemstone';
import type { M20_PackBlockItem } from '../game/M20_PackBlockItem';
import type { SavedItem, SavedPack } from '../game/RecordData';
import { BackpackButtons } from './pack/BackpackButtons';
import { BackpackExpansion } from './pack/BackpackExpansion';
import { BackpackGrid } from './pack/BackpackGrid';
import { BackpackOffers } from './pack/BackpackOffers';
import { BackpackTutorial } from './pack/BackpackTutorial';
import {
  applyBackpackBuffs,
  chooseBackpackAreaId,
  chooseStartingBackpackShapeId,
  paySilverInterest,
  unlockStorageSlotWithBuff,
} from './pack/backpackBuffs';
import { ItemDrag } from './pack/ItemDrag';
import { ItemStorageSlot } from './pack/ItemStorageSlot';
import { restoreBackpack } from './pack/restoreBackpack';
import { SpareItemRow } from './pack/SpareItemRow';
import { StatsPreview } from './pack/StatsPreview';

const VIEW_FOLDER = 'ui/ModeBackpackHero/';
/** Views that can be opened from the backpack. They are closed together with the backpack. */
const POPUP_VIEW_NAMES = [
  'M20_Fight_Equip5View',
  'M20_Pop_EquipMergeInfo',
  'M20_Pop_GemInfo',
  'M20_Pop_GetGrid',
  'M20_Pop_GetSilverCoin',
  'M20_Pop_UnlockPos',
  'M20_Equip_MergeInfo',
  'M20_Fight_GeGeJi',
  'M20_Fight_Turntable',
];
/** Height of everything below the backpack, in px. */
const SPACE_BELOW_BACKPACK = 400;
/** Distance between the backpack and the stats above it, in px. */
const GAP_BELOW_STATS = 34;
/** Additional size of the frame around the cells, in px. */
const BACKPACK_FRAME_PADDING = { width: 46, height: 52 };
/** The largest ground, as a key of `BlockLimt`. The backpack gem unlocks it. */
const LARGEST_GROUND_AREA_ID = 10;

/**
 * The view of the backpack, which is open between the waves. Most of its functions are in the classes in `pack/`, and
 * this class connects them.
 */
@component('M20_Fight_PackView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseOpacity)
export class M20_Fight_PackView extends Pop {
  /** The player doesn't steer in this mode. */
  protected override steeringGraceSeconds = 0;
  /** Contains everything that moves with the backpack. All its children have the same origin. */
  @field(Node) table!: Node;
  /**
   * Has the same position and scale as `table`, but is in front of the buttons. Contains the items in the spare row and
   * the item that the player is holding.
   */
  @field(Node) hands!: Node;
  @field(Node) boxBg!: Node;
  /** Contains the stats of the hero and the backpack. It is moved down on screens with a notch. */
  @field(Node) Top!: Node;
  @field(Node) BlockBox_1!: Node;
  @field(Node) BlockBox_2!: Node;
  @field(Node) EquipmentBox!: Node;
  @field(Node) SpareBox!: Node;
  @field(Node) MoveBox!: Node;
  @field(Node) topEffectNode!: Node;
  /** Shows the result of dropping one item on another. */
  @field(Node) forecast!: Node;
  @field(Node) stats!: Node;
  /** Displays the player's silver in this run. */
  @field(Node) silver!: Node;
  @field(Node) StoreNode!: Node;
  @field(Node) GridNode!: Node;
  @field(Node) btnLayout!: Node;
  @field(Node) adgame!: Node;
  /**
   * The buttons of the backpack: [refresh the offers by watching an ad, start the wave, refresh the offers for silver].
   */
  @field([Node]) AllButton: Node[] = [];
  @field(Label) roundLabel!: Label;
  @field(Label) hpLabel!: Label;
  @field(Sprite) hpSpript!: Sprite;
  @field(Prefab) blockPrefab!: Prefab;
  @field(Prefab) linePrefab!: Prefab;

  /** Items in the backpack. */
  readonly propList = new TMap<number, M20Prop>();
  /** Items in the spare row below the backpack. */
  readonly spareList = new TMap<number, M20Prop>();
  /** The item in the storage slot beside the backpack, if there is one. */
  readonly StoreList = new TMap<number, M20Prop>();
  grid!: BackpackGrid;
  readonly itemDrag = new ItemDrag(this);
  readonly backpackExpansion = new BackpackExpansion(this);
  readonly buttons = new BackpackButtons(this);
  readonly spareItemRow = new SpareItemRow(this);
  readonly storageSlot = new ItemStorageSlot(this);
  readonly offers = new BackpackOffers(this);
  readonly statsPreview = new StatsPreview(this);
  readonly tutorial = new BackpackTutorial(this);

  /** All items in this run, except for gems that are set into equipment. */
  private readonly items = new Set<M20Prop>();
  private state = PackState.Arranging;
  private showNum = 0;
  /** Whether the backpack has been loaded completely. It can't be saved before that. */
  private isWhole = false;

  get game(): BackpackWorld {
    return Game.mgr as BackpackWorld;
  }

  get map(): BackpackGrid['map'] {
    return this.grid.map;
  }

  get OffsetBolck(): Vec2 {
    return this.grid.offset;
  }

  get hasSpace(): number {
    return this.grid.hasSpace;
  }

  get isFullLimt(): boolean {
    return this.grid.isFullLimt;
  }

  get checkCanGetBlockType(): number[] {
    return this.grid.checkCanGetBlockType;
  }

  get allList(): M20Prop[] {
    return this.retsetAllList();
  }

  /** Returns a new list of the items in the backpack, in the spare row and in the storage slot. */
  retsetAllList(): M20Prop[] {
    return [...this.propList.arr, ...this.spareList.arr, ...this.StoreList.arr];
  }

  /**
   * Items that are neither in the backpack nor in the storage slot. For example, they are in the spare row, held by the
   * player, or hidden during the effect of a gem.
   */
  get looseItems(): M20Prop[] {
    return [...this.items].filter(({ ID }) => !this.propList.has(ID) && !this.StoreList.has(ID));
  }

  /** Equipment and coin bags in the backpack. */
  get equipment(): M20Prop_Equip[] {
    return this.propList.arr.filter((item): item is M20Prop_Equip => item instanceof M20Prop_Equip);
  }

  /** Whether there is equipment in the backpack that deals damage. */
  get hasWeapon(): boolean {
    return this.equipment.some(({ figureData }) => figureData.Atk > 0);
  }

  // ── Opening and closing the backpack

  override onOpen(): void {
    super.onOpen();
    const { game, BlockBox_1, BlockBox_2 } = this;
    game.packView = this;
    this.grid = new BackpackGrid(BlockBox_1, BlockBox_2, () => instantiate(this.blockPrefab));
    const { lastReadData: lastRun } = game;
    void this.showBg(lastRun?.blockLimtID ?? chooseBackpackAreaId(this));
    unlockStorageSlotWithBuff(this);
    this.storageSlot.setUp();
    if (lastRun) return;
    for (const [x, y] of BlockPos[chooseStartingBackpackShapeId(this)]) this.grid.addBackpackCell({ x, y });
    this.grid.updateCenterOffset();
    this.fit();
    this.tutorial.start();
    void this.offers.resetSpareProp('Open').then(() => {
      this.isWhole = true;
      game.saveRecordVo();
    });
  }

  override onShow(): void {
    const { bronMonsterMgr } = this.game;
    this.roundLabel.string = formatStr('第%d/%d波', this.game.batchNum + 1, bronMonsterMgr?.allBatch ?? 0);
    this.buttons.open();
    if (this.game.passType === PassType.ChallengeCoin) {
      void AlertManager.showNormalTips('背包只打开这一次，装好再开战', { delayTime: 3 });
    }
    if (this.showNum++ > 0) {
      this.tutorial.onBackpackOpened();
      void this.offers.resetSpareProp('Show');
      applyBackpackBuffs(this);
    }
    this.notifyItemsChanged();
  }

  /** Called when the final size of the view is known. */
  override onShowFinish(): void {
    super.onShowFinish();
    this.fit();
  }

  override changeListener(on: boolean): void {
    system.changeListener(on, 'resize', this.onResize, this);
    // On screens with a notch, the stats move down after the view has opened.
    Notifier.changeListener(on, ListenID.ScreenMatch_Finish, this.fit, this);
    Notifier.changeListener(on, ListenID.Fight_OnSkillChange, this.onItemsChanged, this, PriorLowest);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onRoundStateChange, this);
    Notifier.changeListener(on, ListenID.Item_GoodsChange, this.onGoodsChanged, this);
    Notifier.changeListener(on, ListenID.Fight_HandleButton, this.handleButton, this);
    Notifier.changeCall(on, CallID.ModeBack_CheckPoit, this.itemDrag.CheckPoit, this.itemDrag);
  }

  override onClose(): void {
    super.onClose();
    this.tutorial.stop();
    for (const view of POPUP_VIEW_NAMES)
      if (UIManager.isOpenOrLoading(VIEW_FOLDER + view)) UIManager.Close(VIEW_FOLDER + view);
  }

  private onResize(): void {
    this.scheduleOnce(() => this.fit());
  }

  private onRoundStateChange(): void {
    if (this.game.bronMonsterMgr?.cutStatus !== RoundStatus.SELECTEQUIP) return;
    for (const item of this.equipment) item.onFight_RoundState();
    for (const item of [...this.propList.arr]) item.excute();
    paySilverInterest(this);
  }

  private onGoodsChanged(): void {
    this.resetBtn();
    this.game.saveRecordVo();
  }

  /** Notifies listeners that something in the backpack has changed. */
  notifyItemsChanged(): void {
    Notifier.send(ListenID.Fight_OnSkillChange, []);
  }

  private onItemsChanged(): void {
    const hero = this.game.mainRole;
    if (hero) {
      const { curAllHp, maxAllHp } = hero;
      this.hpLabel.string = curAllHp.toFixed(0);
      const fillRange = Math.min(1, curAllHp / Math.max(1, maxAllHp));
      tween(this.hpSpript).stopLast().to(0.1, { fillRange }).start();
    }
    if (!this.itemDrag.item) this.statsPreview.resetFigure();
    this.game.saveRecordVo();
  }

  /** Runs a function after a delay in real time, unless the player has left the run by then. */
  runLater(seconds: number, callback: () => unknown): void {
    Time.delay(seconds, () => this.isValid && this.game && callback());
  }

  // ── Creating, placing and removing items

  /** Creates an item. If the player leaves the run while its prefab is loading, the promise stays pending. */
  async newProp(
    row: Readonly<EquipMergeLvRow>,
    attributes: Record<string, unknown> = {},
    saved?: SavedItem,
  ): Promise<M20Prop> {
    const isWanted = () => this.isValid && !!this.game;
    const node = await Manager.loader.loadPrefab('entity/fight/ModeBackpackHero/M20Prop', isWanted);
    if (!isWanted()) {
      node.destroy();
      return new Promise(() => {});
    }
    node.setAttribute({ x: 0, y: -900, parent: this.SpareBox, ...attributes });
    const isGem = Cfg.RoleUnlock.get(row.equipId)?.type === RoleType.Gem;
    const item: M20Prop = node.addComponent<M20Prop>(isGem ? M20Prop_Gemstone : M20Prop_Equip);
    item.init();
    item.set(row, saved);
    this.items.add(item);
    return item;
  }

  setInSpareBox(item: M20Prop): void {
    this.removeInPack(item);
    this.spareItemRow.add(item);
  }

  sortSpareBox(): void {
    this.spareItemRow.sort();
  }

  checkViewoUnLock(item: M20Prop): void {
    this.offers.checkViewoUnLock(item);
  }

  /** Places an item on the given cells. Items that are already there move to the spare row. */
  setInPack(item: M20Prop, cells: M20_PackBlockItem[]): void {
    this.removeInPack(item);
    for (const occupant of this.getItemsOnCells(cells)) this.setInSpareBox(occupant);
    for (const cell of cells) cell.equipmentID = item.ID;
    item.blockList = [...cells];
    this.propList.set(item.ID, item);
    // Display small items in front of large ones.
    item.node.setAttribute({ parent: this.EquipmentBox, zIndex: -cells.length });
    item.removePromotelEffect();
    item.resetPos();
    this.spareItemRow.sort();
    this.tutorial.scheduleHint();
  }

  /** Returns the items on the given cells, in the order of the cells. */
  getItemsOnCells(cells: readonly M20_PackBlockItem[]): M20Prop[] {
    const itemIds = new Set(cells.map(({ equipmentID }) => equipmentID));
    return [...itemIds].flatMap((id) => (id === undefined ? [] : (this.propList.get(id) ?? [])));
  }

  /** Removes an item from the backpack, the spare row or the storage slot. */
  removeInPack(item: M20Prop): void {
    this.grid.removeItem(item.ID);
    for (const list of [this.propList, this.spareList, this.StoreList]) list.delete(item.ID);
  }

  /** Called when an item has been removed or has become part of another item. */
  onItemRemoved(item: M20Prop): void {
    this.items.delete(item);
    if (this.itemDrag.item === item) this.itemDrag.item = null;
    this.backpackExpansion.removeGridPiece(item);
    this.removeInPack(item);
  }

  /**
   * State of the backpack with all items, or null while the backpack is still loading. Items without a fixed place,
   * such as the one that the player is holding, are saved in the spare row. Otherwise they would be lost if the player
   * left the run.
   */
  get saveData(): SavedPack | null {
    if (!this.isWhole) return null;
    const { propList, StoreList, grid, OffsetBolck } = this;
    const getSaveData = (items: readonly M20Prop[]) => items.map(({ saveData }) => saveData);
    return {
      EquipList: getSaveData(propList.arr),
      SpareList: getSaveData(this.looseItems),
      StoreList: getSaveData(StoreList.arr),
      Block2: grid.backpackCells.map(({ actualPos: { x, y } }) => ({ pos: { x, y } })),
      OffsetBolck: { x: OffsetBolck.x, y: OffsetBolck.y },
    };
  }

  /**
   * Restores a saved backpack. Resolves when all items have loaded. Items that no longer exist in the tables are left
   * out.
   */
  async readData(saved: SavedPack): Promise<void> {
    await restoreBackpack(this, saved);
    this.isWhole = true;
  }

  // ── Ground around the backpack

  async showBg(id: number): Promise<void> {
    this.game.rVo.blockLimtID = id;
    this.grid.createGroundCells(this.game.analysisBlockLimt(BlockLimt[id] ?? BlockLimt[1]));
    const gemMark = this.boxBg.getChildByPath('knapsack_04/knapsack_02')!;
    if (id === LARGEST_GROUND_AREA_ID && gemMark.childCount === 0) {
      const nodeAttr = { parent: gemMark, y: 5, scale: 0.7 };
      await Manager.loader.loadSpriteImg('img/ModeBackpackHero/gemicon/gem_bbbs', { nodeAttr }, gemMark);
    }
  }

  get packState(): PackState {
    return this.state;
  }

  set packState(state: PackState) {
    if (state === this.state) return;
    this.state = state;
    const isExtending = state === PackState.Extending;
    this.grid.fadeGroundInOrOut(isExtending);
    for (const layer of [this.BlockBox_2, this.EquipmentBox])
      tween(layer)
        .stopLast()
        .to(0.1, { opacity: isExtending ? 180 : 255 })
        .start();
    this.backpackExpansion.setBackpackDragEnabled(isExtending);
    Notifier.send(ListenID.ModeBack_PackState, state);
    this.fit();
    this.resetBtn();
  }

  /** Adjusts the frame to the visible cells, and scales the backpack to the available space. */
  fit(): void {
    const { grid, node, table, hands, Top } = this;
    const { width, height } = grid.getBlockSize(this.packState).size;
    const size = {
      width: width + BACKPACK_FRAME_PADDING.width,
      height: height + BACKPACK_FRAME_PADDING.height,
    };
    tween(this.boxBg).stopLast().to(0.1, size).start();
    const heightAbove = node.height / 2 - Top.y + Top.height / 2 + GAP_BELOW_STATS;
    const availableHeight = node.height - heightAbove - SPACE_BELOW_BACKPACK;
    const rows = Math.max(...grid.groundCells.map(({ mapPos }) => 2 * mapPos.y + 1));
    const scale = Math.min(1, availableHeight / (rows * BlockSize + BACKPACK_FRAME_PADDING.height));
    for (const part of [table, hands])
      part.setAttribute({ scale, y: (SPACE_BELOW_BACKPACK - heightAbove) / 2 });
    for (const item of this.propList.arr) item.resetPos();
    for (const item of this.StoreList.arr) this.storageSlot.show(item);
    this.spareItemRow.sort();
  }

  // ── Handling the buttons

  override onBtn(_event: unknown, action: string): void {
    this.buttons.performAction(action);
  }

  resetBtn(): void {
    this.buttons.updateButtons();
  }

  handleButton(isVisible: boolean, buttons: number[]): void {
    for (const i of buttons) this.AllButton[i]?.setActive(isVisible);
  }

  // ── Effects and animations

  /** Plays an effect once, by default in front of all items. */
  playEffect(path: string, nodeAttr: Record<string, unknown>, defaultAnimation = 'animation'): void {
    void this.showSkeleton(path, nodeAttr, { defaultAnimation, loop: false }, 1);
  }

  /** Shows a skeleton, by default in front of all items. With `delayRemove`, it is removed after this many seconds. */
  async showSkeleton(
    path: string,
    nodeAttr: Record<string, unknown>,
    spAttr: Record<string, unknown>,
    delayRemove?: number,
  ): Promise<Node> {
    const options = {
      nodeAttr: { parent: this.topEffectNode, ...nodeAttr },
      // Keep the skeleton animated while the fight is paused.
      spAttr: { type: GameSeting.TweenType.Not, defaultAnimation: 'animation', ...spAttr },
      delayRemove,
    };
    return (await Manager.loader.loadSpineNode(path, options, this.node)).node;
  }

  /** Called when the player drops an item. Stops the animations that highlighted other items. */
  onTouchEnd(_event: GameTouchEvent, _item: M20Prop): void {
    this.statsPreview.stopAnimations();
  }

  createTargetLine(): Node {
    return instantiate(this.linePrefab);
  }

  /** Gives the player silver immediately. The displayed amount is only updated when the flying icons arrive. */
  giveSilver(sourceNode: Node, silver: number, imgNum = 5): void {
    const { silver: id } = CurrencyConfigDefine;
    const { knapsackMgr } = this.game;
    if (silver <= 0) return;
    knapsackMgr.addGoods(id, silver, GameSeting.GoodsType.Money, false);
    this.game.saveRecordVo();
    Manager.audio.playAudio(SoundDefine.ui_collectsilverCoin);
    void Manager.items?.showItemTips({
      itemID: id,
      nodeAttr: { position: sourceNode.uiToScenePos },
      timeScale: 2,
      imgNum,
      call: () => knapsackMgr.SendEvent(id),
    });
  }
}
