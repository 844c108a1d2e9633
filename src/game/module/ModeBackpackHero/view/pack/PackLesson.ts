import type { Node, Point } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { RoleId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Tutorial } from '#game/manager/services';
import { PropType } from '../../game/definitions';
import type { M20Prop } from '../../game/items/M20Prop';
import { M20Prop_Equip } from '../../game/items/M20Prop_Equip';
import type { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import { findPlacements } from '../../game/placements';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';
import { PackGrid } from './PackGrid';

enum Step {
  /** All items have to be placed in the backpack. */
  Pack = 1,
  Refresh,
  Merge,
  CoinBag,
  Start,
  /** These steps take place during the wave: first a card, then the silver. */
  Card,
  Silver,
  /** The player extends the backpack. */
  Expand,
  RefreshAgain,
  Last,
  End,
}

/** Offers in each step, as IDs of `EquipMergeLv`. */
const OFFERS_BY_STEP: Partial<Record<Step, number[]>> = {
  [Step.Pack]: [21, 41, 161],
  [Step.Refresh]: [41, 161, 10001],
  [Step.Expand]: [21, 10000, 20001],
};
/** The guide's text with the number of this step is about a card, so another text is used. */
const TEXTS_BY_STEP: Partial<Record<Step, Step>> = { [Step.Refresh]: Step.RefreshAgain };
/** Key in `fightinfopack`, which is set when the player has finished or skipped the tutorial. */
export const LESSON_DONE_KEY = 'packlesson';

/** Indexes in `AllButton`. */
const START_BUTTON_INDEX = 1;
const REFRESH_BUTTON_INDEX = 2;

const isCoinBag = ({ roleID }: M20Prop): boolean => roleID === RoleId.CoinBag;
const isGridPiece = ({ propType }: M20Prop): boolean => propType === PropType.Block;
const isWeapon = (item: M20Prop): boolean => item instanceof M20Prop_Equip && item.isWeapon;

/**
 * The tutorial of the backpack battle. It starts with each new run until the player has finished it once. Each step
 * checks the current state of the backpack, and is skipped if it isn't possible.
 */
export class PackLesson implements Tutorial {
  /** The current `Step`, or 0 if the tutorial isn't running. */
  step = 0;
  private isHintScheduled = false;
  /** A step that has to be repeated before the current one can continue. Its text is shown in the meantime. */
  private repeatedStep: Step | undefined;

  constructor(private readonly view: M20_Fight_PackView) {}

  /** Items that the current step offers instead of random ones. Undefined if the offers are random. */
  get offers(): Readonly<EquipMergeLvRow>[] | undefined {
    // A player without any weapon needs a normal offer, because it always contains one.
    if (this.step === Step.Expand && !this.view.hasWeapon) return undefined;
    return OFFERS_BY_STEP[this.step as Step]?.map((id) => Cfg.EquipMergeLv.get(id)!);
  }

  /** Whether the step must be finished before a wave can start. */
  get preventsWaveStart(): boolean {
    return this.step >= Step.Expand;
  }

  start(): void {
    const { isChallenge, mode } = this.view.game;
    // Players who have passed a chapter don't need the tutorial.
    const isFinished = mode.fightinfopack.has(LESSON_DONE_KEY) || mode.rVo.curPassLv > 0;
    if (isFinished || isChallenge || Manager.vo.switchVo.m20guideToggle[0] !== 1) return;
    this.step = Step.Pack;
    Manager.guide?.setTutorial(this);
  }

  end(): void {
    if (!this.step) return;
    this.view.game.mode.fightinfopack.setVal(LESSON_DONE_KEY);
    this.stop();
  }

  /** Stops the tutorial. The next run starts it again. */
  stop(): void {
    if (!this.step) return;
    this.step = 0;
    Manager.guide?.setTutorial(null);
    // The view may have been closed together with the run.
    if (this.view.isShowed) this.view.resetBtn();
  }

  /** Called by the guide. Returns the number of the text for a step. */
  getTextId(step: number): number {
    return this.repeatedStep ?? TEXTS_BY_STEP[step as Step] ?? step;
  }

  next(): void {
    if (!this.step) return;
    this.step++;
    if (this.step === Step.End) {
      this.end();
      return;
    }
    this.view.resetBtn();
    this.scheduleHint();
  }

  /** Hides the buttons until the step that explains them. */
  hideButtons(): void {
    if (!this.step || this.step > Step.CoinBag) return;
    this.view.handleButton(false, [0, START_BUTTON_INDEX]);
    this.view.handleButton(this.step === Step.Refresh, [REFRESH_BUTTON_INDEX]);
  }

  // ── Events

  onRefreshed(): void {
    if (this.step === Step.Refresh || this.step === Step.RefreshAgain) this.finishStep();
  }

  onMerged(): void {
    if (this.step === Step.Merge) this.finishStep();
  }

  onWaveStarted(): void {
    if (this.step === Step.Start) this.finishStep();
  }

  onPiecesAdded(): void {
    if (this.step === Step.Expand) this.finishStep();
    else this.scheduleHint();
  }

  /** Called after a wave. Skips the steps of the wave that didn't happen. */
  onPackOpened(): void {
    while (this.step === Step.Card || this.step === Step.Silver) this.step++;
  }

  private finishStep(): void {
    Notifier.send(ListenID.Common_Guide_Close);
  }

  // ── Hints

  /** Points at the next thing to do, as soon as no item is moving any more. */
  scheduleHint(): void {
    if (!this.step || this.isHintScheduled) return;
    this.isHintScheduled = true;
    this.view.runLater(0.5, () => {
      this.isHintScheduled = false;
      const { isShowed, drag, offers } = this.view;
      if (offers.isRefreshing) this.scheduleHint();
      else if (isShowed && !drag.item) this.showHint();
    });
  }

  private showHint(): void {
    this.repeatedStep = undefined;
    this.hints[this.step as Step]?.();
  }

  /** Shows how to drag an item from the spare row to a free place. Returns false if there is no such item or place. */
  private pointAtFreeCells(matches: (item: M20Prop) => boolean = () => true): boolean {
    const { spareList, table } = this.view;
    for (const item of spareList.arr) {
      const freeCells = matches(item) && item.isUnlock && this.findFreeCells(item);
      if (!freeCells) continue;
      this.repeatedStep = isGridPiece(item) ? Step.Expand : Step.Pack;
      // When the player picks up a grid piece, the backpack moves to its actual position.
      const positions = freeCells.map(({ curPos, actualPos }) => (isGridPiece(item) ? actualPos : curPos));
      animateHand(item.node, table, item.getGridPos(positions).mulSelf(table.scale));
      return true;
    }
    return false;
  }

  private findFreeCells(item: M20Prop): M20_PackBlockItem[] | undefined {
    const { cells, freeCells, freeGroundCells } = this.view.grid;
    if (!isGridPiece(item)) return findPlacements(item.blockType, freeCells)[0];
    return findPlacements(item.blockType, freeGroundCells).find((place) =>
      PackGrid.areNeighbors(place, cells),
    );
  }

  private readonly hints: Partial<Record<Step, () => void>> = {
    [Step.Pack]: () => this.pointAtFreeCells() || this.finishStep(),
    [Step.Refresh]: () => highlight(this.view.AllButton[REFRESH_BUTTON_INDEX]),
    [Step.Merge]: () => {
      const { spareList, propList } = this.view;
      for (const { mergeCfg, node } of spareList.arr) {
        const mergeTarget = propList.find((item) => item.mergeCfg === mergeCfg && !!item.nextLv);
        if (mergeTarget) {
          animateHand(node, mergeTarget.node);
          return;
        }
      }
      this.finishStep();
    },
    [Step.CoinBag]: () => {
      const placed = this.view.propList.find(isCoinBag);
      if (placed) highlight(placed.node, true);
      else if (!this.pointAtFreeCells(isCoinBag)) this.finishStep();
    },
    [Step.Start]: () => {
      const { hasWeapon, AllButton } = this.view;
      if (hasWeapon || !this.pointAtFreeCells(isWeapon)) highlight(AllButton[START_BUTTON_INDEX]);
    },
    [Step.Expand]: () => {
      if (this.view.expansion.placedPieces.length > 0) this.pointAtEndButton();
      else if (!this.pointAtFreeCells(isGridPiece)) this.finishStep();
    },
    [Step.RefreshAgain]: () => {
      const { packState, offers, AllButton } = this.view;
      if (packState === 2) this.pointAtEndButton();
      // The step is skipped if the player can't pay for new offers.
      else if (!this.pointAtFreeCells())
        offers.canRefresh ? highlight(AllButton[REFRESH_BUTTON_INDEX]) : this.finishStep();
    },
    [Step.Last]: () => Notifier.send(ListenID.Common_Guide_OnlyDesc, 1),
  };

  private pointAtEndButton(): void {
    this.repeatedStep = Step.Expand;
    highlight(this.view.btnLayout.getChildByName('BlockEnd'));
  }
}

/** Shows a hand that moves from one node to the other. */
function animateHand(from: Node, to: Node, offset?: Point): void {
  Notifier.send(ListenID.Common_Guide_Anim, from, to, offset);
}

/** Highlights a node. With `isText` there is only a text to read, and a tap on the node continues. */
function highlight(targetNode: Node | null, isText = false): void {
  Notifier.send(ListenID.Common_Guide_Forcus, { targetNode, enableclick: isText, blockevent: isText });
}
