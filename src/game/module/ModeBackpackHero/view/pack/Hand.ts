import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { BESIDE, type M20Prop, type Reaction } from '../../game/items/M20Prop';
import { PropType } from '../../game/kinds';
import type { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';
import { BAD, GOOD, PACK } from './PackGrid';

/** How much larger it is in the hand. */
const LIFTED = 1.06;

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
    this.move();
    view.sortSpareBox();
  }

  /** Shows where it would land. */
  move(): void {
    const { item, view } = this;
    if (!item) return;
    if (item.propType === PropType.Block) {
      view.building.hover(item);
      return;
    }
    this.look(item, false);
    const target = this.reaction?.item;
    if (target === this.lastTarget && sameCells(this.hover, this.last)) return;
    this.lastTarget = target;
    [this.last, this.hover] = [this.hover, this.last];
    const cells = this.last;
    const isPlaceable = this.canLand(item, cells);
    view.grid.paint(PACK, cells, ({ equipmentID }) =>
      !isPlaceable || (!target && equipmentID !== undefined) ? BAD : GOOD,
    );
    view.preview.show(item, cells, isPlaceable, this.reaction);
  }

  /** The player lets go. */
  drop(): void {
    const { item, view } = this;
    this.item = null;
    if (!item?.isValid) return;
    item.goTo({ scale: 1 });
    view.preview.hide();
    if (item.propType === PropType.Block) {
      view.building.drop(item);
    } else {
      this.look(item, true);
      this.land(item, this.hover);
      view.grid.paint(PACK);
    }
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
      view.store.take(item);
    } else if (this.canLand(item, cells)) {
      view.setInPack(item, [...cells]);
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

  private look(item: M20Prop, isRelease: boolean): void {
    const { hover, view } = this;
    hover.length = 0;
    for (const point of item.curPoint) {
      const cell = view.grid.nearest(point);
      if (cell && !hover.includes(cell)) hover.push(cell);
    }
    this.reaction = this.getReaction(item, hover, isRelease);
  }

  /** The nearest one that something would come of: below it first, then in the row, then in the store. */
  private getReaction(
    item: M20Prop,
    cells: readonly M20_PackBlockItem[],
    isRelease: boolean,
  ): Reaction | undefined {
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
