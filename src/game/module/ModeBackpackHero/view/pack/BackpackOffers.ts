import { tween } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { BuffId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { OfferCandidate } from '#game/module/lobby/ModeBackpackHeroModel';
import { GameUtil } from '#game/util/GameUtil';
import { BlockPos, equipWeapon, MIN_MERGE_LEVEL_REQUIRING_AD, PropType } from '../../game/definitions';
import type { M20Prop } from '../../game/items/M20Prop';
import { M20Prop_Equip } from '../../game/items/M20Prop_Equip';
import { canPlaceAllShapes } from '../../game/placements';
import { getShapeId } from '../../game/randomOffers/OfferPicker';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

export const OFFER_REFRESH_PRICE_IN_SILVER = 15;
/** `EquipMergeLv` ID of the grid piece with a single cell. */
export const SINGLE_CELL_GRID_PIECE_ID = 20000;
const TWO_CELL_GRID_PIECE_IDS = [20001, 20002];
/** If the offers contain no grid piece this many times in a row, a hint explains how to get one. */
const REFRESH_COUNT_BEFORE_GRID_PIECE_HINT = 5;

/** Hero buffs that make items of merge level 2 more likely. */
const BUFF_IDS_FOR_MORE_LEVEL_TWO_ITEMS = [BuffId.MoreLevelTwoItems, BuffId.EvenMoreLevelTwoItems];
/** Additional weight of weapons in the first offers. */
const WEAPON_CHANCE_BONUS_IN_FIRST_OFFERS = 20;

/** Reasons why new offers are shown. Their numbers are sent to the analytics. */
enum OfferReason {
  FreeRefresh = 1,
  PaidRefresh,
  Video,
  BackpackOpened,
}

/** Shows the offers between the waves, and refreshes them. */
export class BackpackOffers {
  /** How many times offers have been shown since the view was opened, not counting refreshes for rewarded ads. */
  private count = 0;
  /** How many times in a row the offers contained no grid piece. */
  private refreshesWithoutGridPiece = 0;
  private lastRequestId = 0;
  /** Whether new items are still loading or appearing. */
  isRefreshing = false;

  constructor(private readonly view: M20_Fight_PackView) {}

  /** Shows the next regular offers. */
  async resetSpareProp(reason: 'Open' | 'Show' | 'Reset'): Promise<void> {
    const { game, tutorial } = this.view;
    const isFirst = this.count === 0;
    const rows =
      tutorial.currentStepOffers ??
      game.mode.fightPropWidth(false, isFirst, (candidate, row) => this.adjustOfferWeight(candidate, row));
    const heroBuffs = game.mainRole?.buffMgr;
    if (reason === 'Open') {
      heroBuffs?.use(BuffId.ExtraFirstItem, true, ({ cutVo }) => {
        const extraItem = Cfg.EquipMergeLv.get(cutVo.value[0][0]);
        if (extraItem) rows.push(extraItem);
      });
    }
    if (reason === 'Show' && heroBuffs?.get(BuffId.ExtraLaterItem))
      rows.push(...game.mode.fightPropWidth().slice(0, 1));
    this.count++;
    this.refreshesWithoutGridPiece = rows.some(({ id }) => id >= SINGLE_CELL_GRID_PIECE_ID)
      ? 0
      : this.refreshesWithoutGridPiece + 1;
    if (reason !== 'Reset') this.report(OfferReason.BackpackOpened);
    await this.show(rows);
  }

  private adjustOfferWeight(candidate: OfferCandidate, row: Readonly<EquipMergeLvRow>): void {
    const heroBuffs = this.view.game.mainRole?.buffMgr;
    if (this.count === 0 && row.lv === 1 && equipWeapon.includes(row.equipId))
      candidate.w += WEAPON_CHANCE_BONUS_IN_FIRST_OFFERS;
    if (row.lv !== 2) return;
    for (const id of BUFF_IDS_FOR_MORE_LEVEL_TWO_ITEMS)
      candidate.w += heroBuffs?.get(id)?.cutVo.value[0][0] ?? 0;
  }

  /**
   * Creates all items at once, so that none is lost if the player leaves the run. Only their animations are delayed.
   */
  private async show(rows: readonly Readonly<EquipMergeLvRow>[]): Promise<void> {
    const { view } = this;
    const request = ++this.lastRequestId;
    this.isRefreshing = true;
    for (const oldItem of [...view.spareList.arr]) oldItem.unuse();
    const items = await Promise.all(rows.map((row) => view.newProp(row)));
    if (request !== this.lastRequestId) {
      for (const item of items) item.unuse();
      return;
    }
    view.runLater(0.1 * items.length, () => {
      if (request === this.lastRequestId) this.isRefreshing = false;
    });
    items.forEach((item, i) => {
      // Place the item in the spare row immediately. At the bottom of the screen, where new items normally start, it
      // would cover a button for a moment and catch the next tap.
      item.node.setPosition(i, view.spareItemRow.y);
      view.setInSpareBox(item);
      this.checkViewoUnLock(item);
      item.node.opacity = 0;
      tween(item.node)
        .delay(0.1 * i)
        .to(0.1, { opacity: 255 })
        .start();
      if (item instanceof M20Prop_Equip) void item.showOfferGlow();
    });
    view.resetBtn();
    view.tutorial.scheduleHint();
    view.notifyItemsChanged();
  }

  // ── Refreshing the offers

  get canAffordRefresh(): boolean {
    const { rVo, knapsackMgr } = this.view.game;
    return rVo.freeTime > 0 || knapsackMgr.has(CurrencyConfigDefine.silver) >= OFFER_REFRESH_PRICE_IN_SILVER;
  }

  refresh(): void {
    // Ignore a second tap. The player hasn't seen the new offers yet, and would pay twice.
    if (this.isRefreshing) return;
    const { game } = this.view;
    const { rVo, knapsackMgr } = game;
    if (!this.canAffordRefresh) {
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_GetSilverCoin');
      return;
    }
    if (rVo.freeTime > 0) {
      rVo.freeTime--;
      this.report(OfferReason.FreeRefresh);
    } else {
      void knapsackMgr.useUp(CurrencyConfigDefine.silver, OFFER_REFRESH_PRICE_IN_SILVER);
      this.report(OfferReason.PaidRefresh);
    }
    void this.resetSpareProp('Reset');
    this.view.tutorial.onOffersRefreshed();
    if (this.refreshesWithoutGridPiece >= REFRESH_COUNT_BEFORE_GRID_PIECE_HINT && this.canOfferGridPieceForAd)
      this.showAdRefreshHint();
  }

  /** Shows better offers. Called when the player has watched a rewarded ad. */
  refreshAfterAd(): void {
    const { game } = this.view;
    game.rVo.adRefreshEquip--;
    this.refreshesWithoutGridPiece = 0;
    this.report(OfferReason.Video);
    void this.show(game.mode.fightPropWidth(true));
  }

  /** Whether the offers after a rewarded ad may include a grid piece of two or more cells. */
  get canOfferGridPieceForAd(): boolean {
    const [, chance] = Manager.vo.switchVo.adRefreshEquip;
    return chance > 0 && this.canPlaceGridPieceWithCells(2);
  }

  private canPlaceGridPieceWithCells(minCellCount: number): boolean {
    return this.view.checkCanGetBlockType.some((shape) => BlockPos[shape].length >= minCellCount);
  }

  /**
   * Whether there is space on the ground for another grid piece, in addition to the ones that the player hasn't placed
   * yet.
   */
  get canAddGridPiece(): boolean {
    return this.hasSpaceForGridPiece(SINGLE_CELL_GRID_PIECE_ID);
  }

  private hasSpaceForGridPiece(gridPiece: number): boolean {
    const { looseItems, grid } = this.view;
    const unplacedPieces = looseItems.filter(({ propType }) => propType === PropType.Block);
    const shapes = unplacedPieces.map(({ blockType }) => blockType);
    const newShape = getShapeId(Cfg.EquipMergeLv.get(gridPiece)!);
    return canPlaceAllShapes([...shapes, newShape], grid.freeGroundCells);
  }

  /** Adds a grid piece to the spare row. Called when the player has watched a rewarded ad. */
  async addGridPieceToOffers(): Promise<void> {
    const { view } = this;
    view.game.rVo.adGrid = (view.game.rVo.adGrid ?? 0) - 1;
    const isSmall = GameUtil.weight(Manager.vo.switchVo.adGrid[1]);
    const twoCellPiece = GameUtil.randomArr(
      TWO_CELL_GRID_PIECE_IDS.filter((row) => this.hasSpaceForGridPiece(row)),
    );
    const id = (!isSmall && twoCellPiece) || SINGLE_CELL_GRID_PIECE_ID;
    view.setInSpareBox(await view.newProp(Cfg.EquipMergeLv.get(id)!));
    // `notifyItemsChanged` also saves the run, so that the player can't lose the new grid piece.
    view.resetBtn();
    view.notifyItemsChanged();
  }

  private showAdRefreshHint(): void {
    this.refreshesWithoutGridPiece = 0;
    const tips = this.view.AllButton[0].getChildByName('tips')!;
    tween(tips).stopLast().to(0.1, { scale: 1 }).delay(5).to(0.1, { scale: 0 }).start();
  }

  /** Locks an item if it is one of the best offers, so that it requires a rewarded ad. */
  checkViewoUnLock(item: M20Prop): void {
    const { propType, mergeCfg, pointList } = item;
    const isHighLevel = propType === PropType.MergeEquipment && mergeCfg.lv >= MIN_MERGE_LEVEL_REQUIRING_AD;
    const cells = propType === PropType.Block ? pointList.length : 0;
    const isLarge =
      cells >= 3 ||
      (cells === 2 && !this.canPlaceGridPieceWithCells(3) && GameUtil.weight(Manager.vo.switchVo.limit2Grid));
    if (isHighLevel || isLarge) item.setVideoLock();
  }

  private report(Type: OfferReason): void {
    const fight = Notifier.call(CallID.Fight_GetCutGameData);
    Notifier.send(ListenID.Event_SendEvent, 'refreshCount', { Type, ...fight });
  }
}
