import {
  component,
  field,
  instantiate,
  Label,
  Node,
  Prefab,
  Sprite,
  system,
  type TouchEvent,
  tween,
  type Vec2,
} from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { RoleKind } from '#game/config/RoleUnlockCfg';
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
import type { M20Prop } from '../game/items/M20Prop';
import { M20Prop_Equip } from '../game/items/M20Prop_Equip';
import { M20Prop_Gemstone } from '../game/items/M20Prop_Gemstone';
import { BlockPos, BlockSize, PassType, RoundStatus } from '../game/kinds';
import type { M20_PackBlockItem } from '../game/M20_PackBlockItem';
import type { PackWorld } from '../game/PackWorld';
import type { SavedPack, SavedProp } from '../game/RecordData';
import { Building } from './pack/Building';
import { Buttons } from './pack/Buttons';
import { Hand } from './pack/Hand';
import { groundOf, openStore, payInterest, runPackBuffs, startShapeOf } from './pack/homeBuffs';
import { Offers } from './pack/Offers';
import { PackGrid } from './pack/PackGrid';
import { PackLesson } from './pack/PackLesson';
import { Preview } from './pack/Preview';
import { restorePack } from './pack/restorePack';
import { SpareRow } from './pack/SpareRow';
import { StoreSlot } from './pack/StoreSlot';

const VIEWS = 'ui/ModeBackpackHero/';
/** What the pack opens, and what goes with it. */
const POPUPS = [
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
/** What stands below the pack, in px, and the room between it and the figures above. */
const BELOW = 400;
const MARGIN = 34;
/** The frame around the cells. */
const FRAME = { width: 46, height: 52 };
/** With it the pack has its largest ground. */
const LARGEST_GROUND = 10;

/** The backpack between the waves. Each part of it has its own concern; this is what they share. */
@component('M20_Fight_PackView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseOpacity)
export class M20_Fight_PackView extends Pop {
  /** All that moves with the pack: whatever stands on it shares one origin. */
  @field(Node) table!: Node;
  /** In the same place, above the buttons: what waits, and what is in the hand. */
  @field(Node) hands!: Node;
  @field(Node) boxBg!: Node;
  /** The figures of the home and the pack; a notch pushes them down. */
  @field(Node) Top!: Node;
  @field(Node) BlockBox_1!: Node;
  @field(Node) BlockBox_2!: Node;
  @field(Node) EquipmentBox!: Node;
  @field(Node) SpareBox!: Node;
  @field(Node) MoveBox!: Node;
  @field(Node) topEffectNode!: Node;
  /** Shows what two things would become. */
  @field(Node) forecast!: Node;
  @field(Node) stats!: Node;
  /** The run's silver. */
  @field(Node) silver!: Node;
  @field(Node) StoreNode!: Node;
  @field(Node) GridNode!: Node;
  @field(Node) btnLayout!: Node;
  @field(Node) adgame!: Node;
  /** Refresh for a video, start, refresh. */
  @field([Node]) AllButton: Node[] = [];
  @field(Label) roundLabel!: Label;
  @field(Label) hpLabel!: Label;
  @field(Sprite) hpSpript!: Sprite;
  @field(Prefab) blockPrefab!: Prefab;
  @field(Prefab) linePrefab!: Prefab;

  /** What lies in the pack, in the row below it, and in the store. */
  readonly propList = new TMap<number, M20Prop>();
  readonly spareList = new TMap<number, M20Prop>();
  readonly StoreList = new TMap<number, M20Prop>();
  grid!: PackGrid;
  readonly hand = new Hand(this);
  readonly building = new Building(this);
  readonly buttons = new Buttons(this);
  readonly spare = new SpareRow(this);
  readonly store = new StoreSlot(this);
  readonly offers = new Offers(this);
  readonly preview = new Preview(this);
  readonly lesson = new PackLesson(this);

  /** Everything that the player has in this run, but for gems that are set into something. */
  private readonly items = new Set<M20Prop>();
  private state = 1;
  private showNum = 0;
  /** Its first things are there. */
  private isWhole = false;

  get game(): PackWorld {
    return Game.mgr as PackWorld;
  }

  get map(): PackGrid['map'] {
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

  /** Lists anew what the player has, whatever has moved. */
  retsetAllList(): M20Prop[] {
    return [...this.propList.arr, ...this.spareList.arr, ...this.StoreList.arr];
  }

  /** What is neither in the pack nor in the store, wherever it is just now: in the row, in the hand, or in a gem's work. */
  get waiting(): M20Prop[] {
    return [...this.items].filter(({ ID }) => !this.propList.has(ID) && !this.StoreList.has(ID));
  }

  /** The equipment and coin bags in the pack. */
  get equipment(): M20Prop_Equip[] {
    return this.propList.arr.filter((item): item is M20Prop_Equip => item instanceof M20Prop_Equip);
  }

  /** Something in the pack strikes. */
  get isArmed(): boolean {
    return this.equipment.some(({ figureData }) => figureData.Atk > 0);
  }

  // ── Life

  override onOpen(): void {
    super.onOpen();
    const { game, BlockBox_1, BlockBox_2 } = this;
    game.packView = this;
    this.grid = new PackGrid(BlockBox_1, BlockBox_2, () => instantiate(this.blockPrefab));
    const { lastReadData: last } = game;
    void this.showBg(last?.blockLimtID ?? groundOf(this));
    openStore(this);
    this.store.setUp();
    if (last) return;
    for (const [x, y] of BlockPos[startShapeOf(this)]) this.grid.grow({ x, y });
    this.grid.centre();
    this.fit();
    this.lesson.begin();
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
      this.lesson.onPackOpened();
      void this.offers.resetSpareProp('Show');
      runPackBuffs(this);
    }
    this.changed();
  }

  /** Now all of it has its place on this screen. */
  override onShowFinish(): void {
    super.onShowFinish();
    this.fit();
  }

  override changeListener(on: boolean): void {
    if (on) system.on('resize', this.onResize, this);
    else system.off('resize', this.onResize, this);
    Notifier.changeListener(on, ListenID.Fight_OnSkillChange, this.onChanged, this, PriorLowest);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onRoundState, this);
    Notifier.changeListener(on, ListenID.Item_GoodsChange, this.onGoodsChange, this);
    Notifier.changeListener(on, ListenID.Fight_HandleButton, this.handleButton, this);
    Notifier.changeCall(on, CallID.ModeBack_CheckPoit, this.hand.CheckPoit, this.hand);
  }

  override onClose(): void {
    super.onClose();
    this.lesson.leave();
    for (const view of POPUPS) if (UIManager.isAsked(VIEWS + view)) UIManager.Close(VIEWS + view);
  }

  private onResize(): void {
    this.scheduleOnce(() => this.fit());
  }

  private onRoundState(): void {
    if (this.game.bronMonsterMgr?.cutStatus !== RoundStatus.SELECTEQUIP) return;
    for (const item of this.equipment) item.onFight_RoundState();
    for (const item of [...this.propList.arr]) item.excute();
    payInterest(this);
  }

  private onGoodsChange(): void {
    this.resetBtn();
    this.game.saveRecordVo();
  }

  /** Something in the pack is other than before. */
  changed(): void {
    Notifier.send(ListenID.Fight_OnSkillChange, []);
  }

  private onChanged(): void {
    const home = this.game.mainRole;
    if (home) {
      const { curAllHp, maxAllHp } = home;
      this.hpLabel.string = curAllHp.toFixed(0);
      const fillRange = Math.min(1, curAllHp / Math.max(1, maxAllHp));
      tween(this.hpSpript).stopLast().to(0.1, { fillRange }).start();
    }
    if (!this.hand.item) this.preview.resetFigure();
    this.game.saveRecordVo();
  }

  /** Runs in real time, for as long as the run lasts. */
  later(seconds: number, act: () => unknown): void {
    Time.delay(seconds, () => this.isValid && this.game && act());
  }

  // ── Things

  /** What is still on its way when the run is left never comes. */
  async newProp(
    row: Readonly<EquipMergeLvRow>,
    attributes: Record<string, unknown> = {},
    saved?: SavedProp,
  ): Promise<M20Prop> {
    const isWanted = () => this.isValid && !!this.game;
    const node = await Manager.loader.loadPrefab('entity/fight/ModeBackpackHero/M20Prop', isWanted);
    if (!isWanted()) {
      node.destroy();
      return new Promise(() => {});
    }
    node.setAttribute({ x: 0, y: -900, parent: this.SpareBox, ...attributes });
    const isGem = this.kindOf(row) === RoleKind.Gem;
    const item: M20Prop = node.addComponent<M20Prop>(isGem ? M20Prop_Gemstone : M20Prop_Equip);
    item.init();
    item.set(row, saved);
    this.items.add(item);
    return item;
  }

  private kindOf({ equipId }: Readonly<EquipMergeLvRow>): number | undefined {
    return Cfg.RoleUnlock.get(equipId)?.type;
  }

  setInSpareBox(item: M20Prop): void {
    this.removeInPack(item);
    this.spare.take(item);
  }

  sortSpareBox(): void {
    this.spare.sort();
  }

  checkViewoUnLock(item: M20Prop): void {
    this.offers.checkViewoUnLock(item);
  }

  /** Whoever lies there makes room. */
  setInPack(item: M20Prop, cells: M20_PackBlockItem[]): void {
    this.removeInPack(item);
    for (const { equipmentID } of cells) {
      const occupant = equipmentID === undefined ? undefined : this.propList.get(equipmentID);
      if (occupant) this.setInSpareBox(occupant);
    }
    for (const cell of cells) cell.equipmentID = item.ID;
    item.blockList = [...cells];
    this.propList.set(item.ID, item);
    // Small things lie on top.
    item.node.setAttribute({ parent: this.EquipmentBox, zIndex: -cells.length });
    item.removePromotelEffect();
    item.resetPos();
    this.spare.sort();
    this.lesson.look();
  }

  /** From wherever it lies. */
  removeInPack(item: M20Prop): void {
    this.grid.leave(item.ID);
    for (const list of [this.propList, this.spareList, this.StoreList]) list.delete(item.ID);
  }

  /** It is gone, or a part of something else. */
  forget(item: M20Prop): void {
    this.items.delete(item);
    if (this.hand.item === item) this.hand.item = null;
    this.building.forget(item);
    this.removeInPack(item);
  }

  /**
   * Where everything lies at this moment, so that a run which is closed loses nothing: what is in the hand, laid out on
   * the ground or waits for a choice is kept with the spare things. Null while the pack isn't whole yet.
   */
  get saveData(): SavedPack | null {
    if (!this.isWhole) return null;
    const { propList, StoreList, grid, OffsetBolck } = this;
    const stored = (items: readonly M20Prop[]) => items.map(({ saveData }) => saveData);
    return {
      EquipList: stored(propList.arr),
      SpareList: stored(this.waiting),
      StoreList: stored(StoreList.arr),
      Block2: grid.cells.map(({ actualPos: { x, y } }) => ({ pos: { x, y } })),
      OffsetBolck: { x: OffsetBolck.x, y: OffsetBolck.y },
    };
  }

  /** Lays everything out again; done when all of it is there. Rows that the tables lack are left out. */
  async readData(saved: SavedPack): Promise<void> {
    await restorePack(this, saved);
    this.isWhole = true;
  }

  // ── Ground

  async showBg(id: number): Promise<void> {
    this.game.rVo.blockLimtID = id;
    this.grid.layGround(id);
    const mark = this.boxBg.getChildByPath('knapsack_04/knapsack_02')!;
    if (id === LARGEST_GROUND && mark.childrenCount === 0) {
      const nodeAttr = { parent: mark, y: 5, scale: 0.7 };
      await Manager.loader.loadSpriteImg('img/ModeBackpackHero/gemicon/gem_bbbs', { nodeAttr }, mark);
    }
  }

  /** 1: things are arranged. 2: the ground is shown, and the pack can grow. */
  get packState(): number {
    return this.state;
  }

  set packState(state: number) {
    if (state === this.state) return;
    this.state = state;
    const isBuilding = state === 2;
    this.grid.showGround(isBuilding);
    this.building.listen(isBuilding);
    Notifier.send(ListenID.ModeBack_PackState, state);
    this.fit();
    this.resetBtn();
  }

  /** The frame goes around what is shown, and everything has room. */
  fit(): void {
    const { grid, node, table, hands, Top } = this;
    const { width, height } = grid.getBlockSize(this.packState).size;
    const size = { width: width + FRAME.width, height: height + FRAME.height };
    tween(this.boxBg).stopLast().to(0.1, size).start();
    const above = node.height / 2 - Top.y + Top.height / 2 + MARGIN;
    const room = node.height - above - BELOW;
    const rows = Math.max(...grid.ground.map(({ mapPos }) => 2 * mapPos.y + 1));
    const scale = Math.min(1, room / (rows * BlockSize + FRAME.height));
    for (const part of [table, hands]) part.setAttribute({ scale, y: (BELOW - above) / 2 });
    for (const item of this.propList.arr) item.resetPos();
    for (const item of this.StoreList.arr) this.store.show(item);
    this.spare.sort();
  }

  // ── Buttons

  override onBtn(_event: unknown, action: string): void {
    this.buttons.press(action);
  }

  resetBtn(): void {
    this.buttons.redraw();
  }

  handleButton(isVisible: boolean, buttons: number[]): void {
    for (const i of buttons) this.AllButton[i]?.setActive(isVisible);
  }

  // ── What is seen

  /** A figure on the pack, by default above its things; with seconds it goes by itself. */
  async showFigure(
    path: string,
    nodeAttr: Record<string, unknown>,
    spAttr: Record<string, unknown> = {},
    delayRemove?: number,
  ): Promise<Node> {
    const options = {
      nodeAttr: { parent: this.topEffectNode, ...nodeAttr },
      // The fight stands still, but this moves.
      spAttr: { type: GameSeting.TweenType.Not, defaultAnimation: 'animation', ...spAttr },
      delayRemove,
    };
    return (await Manager.loader.loadSpineNode(path, options, this.node)).node;
  }

  /** The player has let go of a thing: those that moved because of it stand still again. */
  onTouchEnd(_event: TouchEvent, _item: M20Prop): void {
    this.preview.calm();
  }

  newLine(): Node {
    return instantiate(this.linePrefab);
  }

  /** The run has it at once; the counter counts it when the icons come. */
  paySilver(from: Node, silver: number, imgNum = 5): void {
    const { silver: id } = CurrencyConfigDefine;
    const { knapsackMgr } = this.game;
    if (silver <= 0) return;
    knapsackMgr.addGoods(id, silver, GameSeting.GoodsType.Money, false);
    this.game.saveRecordVo();
    Manager.audio.playAudio(SoundDefine.ui_collectsilverCoin);
    void Manager.items?.showItemTips({
      itemID: id,
      nodeAttr: { position: from.uiToScenePos },
      timeScale: 2,
      imgNum,
      call: () => knapsackMgr.SendEvent(id),
    });
  }
}
