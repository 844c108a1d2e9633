import type { Point } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { BESIDE, type M20Prop, type Reaction } from '../../game/items/M20Prop';
import { PropType } from '../../game/kinds';
import type { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

/** How much larger it is in the hand. */
const LIFTED = 1.12;

/**
 * The thing that the player holds. While it moves, the cells below it and all that would come of letting go are shown;
 * then it lands, merges, or goes back to the row.
 */
export class Hand {
  item: M20Prop | null = null;
  /** The cells below it, in the order of its own. */
  private hover: M20_PackBlockItem[] = [];
  private last: M20_PackBlockItem[] = [];
  private reaction: Reaction | undefined;
  private lastTarget: M20Prop | undefined;

  constructor(private readonly view: M20_Fight_PackView) {}

  take(item: M20Prop): void {
    const { view } = this;
    this.item = item;
    this.last = [];
    this.lastTarget = undefined;
    item.node.parent = view.MoveBox;
    item.goTo({ angle: 0, scale: LIFTED });
    view.removeInPack(item);
    item.blockList = [];
    Manager.audio.playAudio(SoundDefine.sfx_pop_1);
    if (item.propType === PropType.Block) view.building.lift(item);
    view.sortSpareBox();
  }

  /** Shows what would come of the thing with its cells at these points or, when the player lets go, does it. */
  CheckPoit(points: readonly Point[], item: M20Prop, isRelease = false): void {
    if (item !== this.item) return;
    if (isRelease) this.release(item, points);
    else if (item.propType === PropType.Block) this.view.building.hover(item, points);
    else this.hoverAt(item, points);
  }

  /** The player lets go of whatever he holds. */
  drop(): void {
    if (this.item) this.CheckPoit(this.item.curPoint, this.item, true);
  }

  private hoverAt(item: M20Prop, points: readonly Point[]): void {
    const { view } = this;
    this.look(item, points, false);
    const target = this.reaction?.item;
    if (target === this.lastTarget && sameCells(this.hover, this.last)) return;
    this.lastTarget = target;
    [this.last, this.hover] = [this.hover, this.last];
    const cells = this.last;
    const isPlaceable = this.canLand(item, cells);
    const { grid } = view;
    grid.resetState(grid.cells, cells, isPlaceable);
    const taken = cells.filter(({ equipmentID }) => !target && equipmentID !== undefined);
    grid.resetState(taken, taken, false);
    view.preview.show(item, cells, isPlaceable, this.reaction);
  }

  private release(item: M20Prop, points: readonly Point[]): void {
    const { view } = this;
    this.item = null;
    if (!item.isValid) return;
    item.goTo({ scale: 1 });
    view.preview.hide();
    if (item.propType === PropType.Block) {
      view.building.drop(item, points);
    } else {
      this.look(item, points, true);
      this.land(item, this.hover);
      view.grid.resetState(view.grid.cells);
    }
    view.lesson.look();
    view.changed();
  }

  private land(item: M20Prop, cells: readonly M20_PackBlockItem[]): void {
    const { view, reaction } = this;
    if (!item.isUnlock) {
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_GetGrid', MVC.openArgs().setParam(item));
      view.setInSpareBox(item);
    } else if (reaction) {
      item.setReaction(reaction);
    } else if (view.store.isUnder(item)) {
      view.store.setInStore(item);
    } else if (this.canLand(item, cells)) {
      view.setInPack(item, [...cells]);
      item.settle();
      view.preview.onCheckPoitSwitch(item, item.blockList, 'end');
      Manager.audio.playAudio(SoundDefine.ui_equip);
    } else {
      view.setInSpareBox(item);
      Manager.audio.playAudio(SoundDefine.sfx_pop_2);
    }
  }

  private canLand(item: M20Prop, cells: readonly M20_PackBlockItem[]): boolean {
    if (this.reaction) return true;
    const isFree = item.takesPlaces || cells.every(({ equipmentID }) => equipmentID === undefined);
    return isFree && cells.length === item.pointList.length;
  }

  private look(item: M20Prop, points: readonly Point[], isRelease: boolean): void {
    const { hover, view } = this;
    hover.length = 0;
    for (const point of points) {
      const [cell] = view.grid.checkMap(point);
      if (cell && !hover.includes(cell)) hover.push(cell);
    }
    this.reaction = this.getReaction(hover, item, isRelease);
  }

  /** The nearest one that something would come of: below it first, then in the row, then in the store. */
  getReaction(cells: readonly M20_PackBlockItem[], item: M20Prop, isRelease: boolean): Reaction | undefined {
    const { view } = this;
    let best: Reaction | undefined;
    const ask = (other: M20Prop) => {
      const reaction = item.checkReaction(other, isRelease);
      if (reaction && (!best || reaction.d < best.d)) best = reaction;
    };
    let asked: M20Prop | undefined;
    for (const { equipmentID } of cells) {
      const occupant = equipmentID === undefined ? undefined : view.propList.get(equipmentID);
      if (occupant && occupant !== asked) ask(occupant);
      asked = occupant ?? asked;
    }
    const isNear = ({ node }: M20Prop) => node.position.distanceSqr(item.node.position) < BESIDE;
    for (const other of view.spareList.arr) if (isNear(other)) ask(other);
    for (const other of view.StoreList.arr) if (isNear(other)) ask(other);
    return best;
  }
}

function sameCells(a: readonly M20_PackBlockItem[], b: readonly M20_PackBlockItem[]): boolean {
  return a.length === b.length && a.every((cell) => b.includes(cell));
}
