import type { Node, Point } from '#engine';
import type { Stage } from '#engine/headless/stage';
import type { M20Prop } from '#game/module/ModeBackpackHero/game/items/M20Prop';
import { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import { M20Prop_Gemstone } from '#game/module/ModeBackpackHero/game/items/M20Prop_Gemstone';
import { PropType, ReactionType } from '#game/module/ModeBackpackHero/game/kinds';
import type { M20_PackBlockItem } from '#game/module/ModeBackpackHero/game/M20_PackBlockItem';
import { placesOf } from '#game/module/ModeBackpackHero/game/places';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';
import { PackGrid } from '#game/module/ModeBackpackHero/view/pack/PackGrid';
import { judge, sum } from './worth';

/** A thing that is dragged somewhere; the place is known once it is in the hand. */
interface Move {
  item: M20Prop;
  to: () => Point;
}

/** As on a slow phone. */
const STEP = 1 / 20;
/** Something that makes room must be worth so much less. */
const BETTER = 0.8;
/** Moving something aside is worth a little, too. */
const MOVING = 0.0001;
const MOST_MOVES = 300;
/** Gems that always do good. */
const KIND_GEMS = [ReactionType.Mosaic, ReactionType.CopyEquip, ReactionType.MinEquip];

/** Fills the backpack between two waves, one thing after the other, by touch. */
export class Packer {
  /** What came back to the row: it isn't tried again. */
  private readonly tried = new Set<M20Prop>();
  private moves = 0;
  private worthOf: (item: M20Prop) => number = () => 0;

  constructor(
    private readonly stage: Stage,
    private readonly view: M20_Fight_PackView,
    /** He never takes out what lies in the pack once. */
    private readonly isCareless: boolean,
  ) {}

  /** He goes round in circles. */
  get isLost(): boolean {
    return this.moves > MOST_MOVES;
  }

  /** Does one thing; false when there is nothing left but to start. */
  async next(): Promise<boolean> {
    const { view } = this;
    this.moves++;
    this.worthOf = judge(view.allList);
    const isBuilding = view.packState === 2;
    const move =
      this.layPiece() ?? (isBuilding ? undefined : (this.merge() ?? this.useGem() ?? this.place()));
    if (move) await this.drag(move);
    else if (isBuilding) await this.stage.tap(this.button('BlockEnd'));
    else if (view.offers.canRefresh) {
      await this.stage.tap(view.AllButton[2]);
      await this.settle();
    } else return false;
    return true;
  }

  /** Whatever moves in the row comes to rest. */
  private settle(): Promise<void> {
    return this.stage.frames(8, STEP);
  }

  start(): Promise<void> {
    return this.stage.tap(this.view.AllButton[1]);
  }

  private button(name: string): Node {
    return this.view.btnLayout.children.find((node) => node.name === name)!;
  }

  private get offers(): M20Prop[] {
    return this.view.spareList.arr.filter((item) => item.isUnlock && !this.tried.has(item));
  }

  private async drag({ item, to }: Move): Promise<void> {
    const { stage, view } = this;
    const { x, y } = item.node.worldPosition;
    stage.touchStart(x, y);
    await stage.frames(2, STEP);
    const end = view.MoveBox.toWorld(to());
    stage.touchMove(x + (end.x - x) / 2, y + (end.y - y) / 2);
    await stage.frame(STEP);
    stage.touchMove(end.x, end.y);
    await stage.frame(STEP);
    stage.touchEnd();
    await this.settle();
    if (view.spareList.has(item.ID)) this.tried.add(item);
  }

  // ── What he may do

  /** The pack grows where it stays most compact. */
  private layPiece(): Move | undefined {
    const item = this.offers.find(({ propType }) => propType === PropType.Block);
    const { grid, building } = this.view;
    if (!item) return undefined;
    const own = [...grid.cells, ...building.laid.flatMap(({ preparationBlockList }) => preparationBlockList)];
    const taken = new Set(own.map(({ mapPos: { x, y } }) => `${x},${y}`));
    const free = grid.ground.filter(({ mapPos: { x, y } }) => !taken.has(`${x},${y}`));
    const sides = (cell: M20_PackBlockItem) => own.filter((other) => PackGrid.touch([cell], [other])).length;
    const places = placesOf(item.blockType, free).filter((cells) => PackGrid.touch(cells, own));
    const [best] = places.sort((a, b) => sum(b, sides) - sum(a, sides));
    return best && { item, to: () => item.getGridPos(best.map(({ node }) => node.position)) };
  }

  private merge(): Move | undefined {
    const pieces = [...this.offers, ...this.view.equipment].filter(
      (item): item is M20Prop_Equip => item instanceof M20Prop_Equip && item.isEquipment && !!item.nextLv,
    );
    for (const item of pieces) {
      const twin = pieces.findLast((other) => other !== item && other.mergeCfg === item.mergeCfg);
      if (twin) return { item, to: () => twin.node.position };
    }
    return undefined;
  }

  private useGem(): Move | undefined {
    const pieces = [...this.view.equipment].sort((a, b) => this.worthOf(b) - this.worthOf(a));
    for (const item of this.offers) {
      if (!(item instanceof M20Prop_Gemstone)) continue;
      const target = pieces.find((piece) => {
        const type = item.checkReaction(piece)?.type;
        return (
          type !== undefined && KIND_GEMS.includes(type) && !(type === ReactionType.Mosaic && piece.isGemMax)
        );
      });
      if (target) return { item, to: () => target.node.position };
    }
    return undefined;
  }

  /** Into free cells, or where others can make room or are worth less. */
  private place(): Move | undefined {
    const { grid } = this.view;
    const pieces = this.offers.filter((item) => item instanceof M20Prop_Equip && item.isEquipment);
    const densityOf = (item: M20Prop) => this.worthOf(item) / item.pointList.length;
    if (!this.isCareless) pieces.sort((a, b) => densityOf(b) - densityOf(a));
    for (const item of pieces) {
      const most = this.isCareless ? 0 : BETTER * this.worthOf(item);
      const [best] = placesOf(item.blockType, grid.cells)
        .map((cells) => ({ cells, price: this.priceOf(cells) }))
        .sort((a, b) => a.price - b.price);
      if (best && best.price <= most) {
        return { item, to: () => item.getGridPos(best.cells.map(({ node }) => node.position)) };
      }
    }
    return undefined;
  }

  /** What must come in its place; gems that were laid into the pack stay. */
  private keepFor(item: M20Prop): number {
    return item instanceof M20Prop_Equip ? this.worthOf(item) : Number.POSITIVE_INFINITY;
  }

  /** What is lost when whoever lies there has to go, and finds no other place. */
  private priceOf(cells: readonly M20_PackBlockItem[]): number {
    const { grid, propList } = this.view;
    const ids = new Set(cells.map(({ equipmentID }) => equipmentID).filter((id) => id !== undefined));
    if (ids.size === 0) return 0;
    let room = grid.cells.filter(
      (cell) => !cells.includes(cell) && (cell.equipmentID === undefined || ids.has(cell.equipmentID)),
    );
    return sum([...ids], (id) => {
      const other = propList.get(id)!;
      const [place] = this.isCareless ? [] : placesOf(other.blockType, room);
      if (!place || !(other instanceof M20Prop_Equip)) return this.keepFor(other);
      room = room.filter((cell) => !place.includes(cell));
      return MOVING;
    });
  }
}
