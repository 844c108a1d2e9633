import type { Node, Point } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { PropType, ReactionType } from '#game/module/ModeBackpackHero/game/definitions';
import type { M20Prop } from '#game/module/ModeBackpackHero/game/items/M20Prop';
import { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import { M20Prop_Gemstone } from '#game/module/ModeBackpackHero/game/items/M20Prop_Gemstone';
import type { M20_PackBlockItem } from '#game/module/ModeBackpackHero/game/M20_PackBlockItem';
import { findPlacements } from '#game/module/ModeBackpackHero/game/placements';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';
import { BackpackGrid } from '#game/module/ModeBackpackHero/view/pack/BackpackGrid';
import { sumBy } from '../results';
import { createItemRater } from './rating';

/** An item that the player drags. `to` returns its target, which is only known after the item has been picked up. */
interface Move {
  item: M20Prop;
  to: () => Point;
}

/** Seconds per frame, as on a slow phone. */
const SECONDS_PER_FRAME = 1 / 20;
/** Maximum value of the items that a new item replaces, as a fraction of the new item's value. */
const MAX_OLD_TO_NEW_VALUE_RATIO = 0.8;
/** Cost of moving an item to other cells of the backpack. This tiny cost only makes the player prefer free cells. */
const MOVE_ASIDE_PENALTY = 0.0001;
const MAX_MOVES = 300;
/** Effects of gems that always improve an item. */
const USEFUL_GEM_REACTION_TYPES = [ReactionType.Mosaic, ReactionType.CopyEquip, ReactionType.MinEquip];

/** Simulates a player who fills the backpack between two waves, dragging one item at a time on the touch screen. */
export class BackpackPacker {
  /** Items that went back to the row of offers when the player dropped them. The player doesn't try them again. */
  private readonly rejectedItems = new Set<M20Prop>();
  private moveCount = 0;
  private rateItem: (item: M20Prop) => number = () => 0;

  constructor(
    private readonly headlessGame: HeadlessGame,
    private readonly view: M20_Fight_PackView,
    /** Whether the player never removes an item from the backpack. */
    private readonly isCareless: boolean,
  ) {}

  /** Whether the player moves items around without getting anywhere. */
  get hasReachedMoveLimit(): boolean {
    return this.moveCount > MAX_MOVES;
  }

  /** Drags one item or taps one button. Resolves to false when there is nothing left to do but start the wave. */
  async makeNextMove(): Promise<boolean> {
    const { view } = this;
    this.moveCount++;
    this.rateItem = createItemRater(view.allList);
    const isBuilding = view.packState === 2;
    const move =
      this.findGridExpansionMove() ??
      (isBuilding ? undefined : (this.findMergeMove() ?? this.findGemMove() ?? this.findPlacementMove()));
    if (move) await this.drag(move);
    else if (isBuilding) await this.headlessGame.tap(this.getButton('BlockEnd'));
    else if (view.offers.canAffordRefresh) {
      await this.headlessGame.tap(view.AllButton[2]);
      await this.waitUntilItemsSettle();
    } else return false;
    return true;
  }

  /** Waits until all items in the row of offers have stopped moving. */
  private waitUntilItemsSettle(): Promise<void> {
    return this.headlessGame.runFrames(8, SECONDS_PER_FRAME);
  }

  startWave(): Promise<void> {
    return this.headlessGame.tap(this.view.AllButton[1]);
  }

  private getButton(name: string): Node {
    return this.view.btnLayout.children.find((node) => node.name === name)!;
  }

  private get usableOffers(): M20Prop[] {
    return this.view.spareList.arr.filter((item) => item.isUnlock && !this.rejectedItems.has(item));
  }

  private async drag({ item, to: getTarget }: Move): Promise<void> {
    const { headlessGame, view } = this;
    const { x, y } = item.node.worldPosition;
    headlessGame.startTouch(x, y);
    await headlessGame.runFrames(2, SECONDS_PER_FRAME);
    const targetPosition = view.MoveBox.localToWorld(getTarget());
    headlessGame.moveTouch(x + (targetPosition.x - x) / 2, y + (targetPosition.y - y) / 2);
    await headlessGame.runFrame(SECONDS_PER_FRAME);
    headlessGame.moveTouch(targetPosition.x, targetPosition.y);
    await headlessGame.runFrame(SECONDS_PER_FRAME);
    headlessGame.endTouch();
    await this.waitUntilItemsSettle();
    if (view.spareList.has(item.ID)) this.rejectedItems.add(item);
  }

  /**
   * Returns a move that extends the backpack with an offered block of cells, or undefined if none is offered. The block
   * goes where the shape of the backpack stays most compact.
   */
  private findGridExpansionMove(): Move | undefined {
    const item = this.usableOffers.find(({ propType }) => propType === PropType.Block);
    const { grid, backpackExpansion } = this.view;
    if (!item) return undefined;
    const allCells = [
      ...grid.backpackCells,
      ...backpackExpansion.placedGridPieces.flatMap(({ preparationBlockList }) => preparationBlockList),
    ];
    const occupied = new Set(allCells.map(({ mapPos: { x, y } }) => `${x},${y}`));
    const free = grid.groundCells.filter(({ mapPos: { x, y } }) => !occupied.has(`${x},${y}`));
    const countNeighbors = (cell: M20_PackBlockItem) =>
      allCells.filter((other) => BackpackGrid.areNeighbors([cell], [other])).length;
    const placements = findPlacements(item.blockType, free).filter((cells) =>
      BackpackGrid.areNeighbors(cells, allCells),
    );
    const [best] = placements.sort((a, b) => sumBy(b, countNeighbors) - sumBy(a, countNeighbors));
    return best && { item, to: () => item.getGridPos(best.map(({ node }) => node.position)) };
  }

  private findMergeMove(): Move | undefined {
    const items = [...this.usableOffers, ...this.view.equipment].filter(
      (item): item is M20Prop_Equip =>
        item instanceof M20Prop_Equip && item.isMergeableEquipment && !!item.nextLv,
    );
    for (const item of items) {
      const mergeTarget = items.findLast((other) => other !== item && other.mergeCfg === item.mergeCfg);
      if (mergeTarget) return { item, to: () => mergeTarget.node.position };
    }
    return undefined;
  }

  private findGemMove(): Move | undefined {
    const items = [...this.view.equipment].sort((a, b) => this.rateItem(b) - this.rateItem(a));
    for (const item of this.usableOffers) {
      if (!(item instanceof M20Prop_Gemstone)) continue;
      const target = items.find((equipment) => {
        const type = item.checkReaction(equipment)?.type;
        return (
          type !== undefined &&
          USEFUL_GEM_REACTION_TYPES.includes(type) &&
          !(type === ReactionType.Mosaic && equipment.isGemMax)
        );
      });
      if (target) return { item, to: () => target.node.position };
    }
    return undefined;
  }

  /**
   * Returns a move that places an offered item in the backpack. The item goes on free cells, or on cells whose items
   * can be moved aside or are worth less.
   */
  private findPlacementMove(): Move | undefined {
    const { grid } = this.view;
    const items = this.usableOffers.filter(
      (item) => item instanceof M20Prop_Equip && item.isMergeableEquipment,
    );
    const getValuePerCell = (item: M20Prop) => this.rateItem(item) / item.pointList.length;
    if (!this.isCareless) items.sort((a, b) => getValuePerCell(b) - getValuePerCell(a));
    for (const item of items) {
      const maxCost = this.isCareless ? 0 : MAX_OLD_TO_NEW_VALUE_RATIO * this.rateItem(item);
      const [best] = findPlacements(item.blockType, grid.backpackCells)
        .map((cells) => ({ cells, price: this.getClearingCost(cells) }))
        .sort((a, b) => a.price - b.price);
      if (best && best.price <= maxCost) {
        return { item, to: () => item.getGridPos(best.cells.map(({ node }) => node.position)) };
      }
    }
    return undefined;
  }

  /** Returns how much a new item must be worth to replace this one. Gems in the pack are never replaced. */
  private getReplacementCost(item: M20Prop): number {
    return item instanceof M20Prop_Equip ? this.rateItem(item) : Number.POSITIVE_INFINITY;
  }

  /**
   * Returns the cost of clearing these cells. It consists of the value of the items that fit nowhere else, and a small
   * amount for each item that can be moved.
   */
  private getClearingCost(cells: readonly M20_PackBlockItem[]): number {
    const { grid, propList } = this.view;
    const ids = new Set(cells.map(({ equipmentID }) => equipmentID).filter((id) => id !== undefined));
    if (ids.size === 0) return 0;
    let availableCells = grid.backpackCells.filter(
      (cell) => !cells.includes(cell) && (cell.equipmentID === undefined || ids.has(cell.equipmentID)),
    );
    return sumBy([...ids], (id) => {
      const other = propList.get(id)!;
      const [newCells] = this.isCareless ? [] : findPlacements(other.blockType, availableCells);
      if (!newCells || !(other instanceof M20Prop_Equip)) return this.getReplacementCost(other);
      availableCells = availableCells.filter((cell) => !newCells.includes(cell));
      return MOVE_ASIDE_PENALTY;
    });
  }
}
