import type { Node, Point } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { RoleId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Tutorial } from '#game/manager/services';
import { PackState, PropType } from '../../game/definitions';
import type { M20Prop } from '../../game/items/M20Prop';
import { M20Prop_Equip } from '../../game/items/M20Prop_Equip';
import type { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import { findPlacements } from '../../game/placements';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';
import { BackpackGrid } from './BackpackGrid';

enum Step {
  /** The player places all items in the backpack. */
  PlaceItems = 1,
  RefreshOffers,
  MergeEquipment,
  PlaceCoinBag,
  Start,
  /** The player chooses a card during the wave. */
  ChooseCard,
  /** The player collects the silver after the wave. */
  CollectSilver,
  /** The player extends the backpack. */
  ExpandBackpack,
  RefreshOffersAgain,
  FinalText,
  Finished,
}

/** `EquipMergeLv` IDs of the items that are offered in each step. */
const OFFERED_ITEM_IDS_BY_STEP: Partial<Record<Step, number[]>> = {
  [Step.PlaceItems]: [21, 41, 161],
  [Step.RefreshOffers]: [41, 161, 10001],
  [Step.ExpandBackpack]: [21, 10000, 20001],
};
/** Steps that use another step's text, because the text with the same number explains something else. */
const STEP_WITH_SAME_TEXT: Partial<Record<Step, Step>> = {
  [Step.RefreshOffers]: Step.RefreshOffersAgain,
};
/** Key in `fightinfopack` that is set when the player has finished or skipped the tutorial. */
export const BACKPACK_TUTORIAL_DONE_KEY = 'packlesson';

/** Index in `AllButton` of the button that starts the wave. */
const START_BUTTON_INDEX = 1;
/** Index in `AllButton` of the button that refreshes the offers for silver. */
const REFRESH_BUTTON_INDEX = 2;

const isCoinBag = ({ roleID }: M20Prop): boolean => roleID === RoleId.CoinBag;
const addsGridCells = ({ propType }: M20Prop): boolean => propType === PropType.Block;
const isWeapon = (item: M20Prop): boolean => item instanceof M20Prop_Equip && item.isWeapon;

/**
 * The backpack battle tutorial. It starts with each new run until the player has finished it once. Each step checks the
 * current state of the backpack, and is skipped if the player can't do it.
 */
export class BackpackTutorial implements Tutorial {
  /** The current `Step`, or 0 if the tutorial isn't running. */
  step = 0;
  private isHintScheduled = false;
  /**
   * An earlier step that the player has to repeat before the current step can continue. The text of the earlier step is
   * displayed until then.
   */
  private stepToRepeat: Step | undefined;

  constructor(private readonly view: M20_Fight_PackView) {}

  /** Items that are offered in the current step. Undefined if the offers are random. */
  get currentStepOffers(): Readonly<EquipMergeLvRow>[] | undefined {
    // A player without a weapon gets random offers, because these always include a weapon.
    if (this.step === Step.ExpandBackpack && !this.view.hasWeapon) return undefined;
    return OFFERED_ITEM_IDS_BY_STEP[this.step as Step]?.map((id) => Cfg.EquipMergeLv.get(id)!);
  }

  /** Whether the current step must be finished before a wave can start. */
  get preventsWaveStart(): boolean {
    return this.step >= Step.ExpandBackpack;
  }

  start(): void {
    const { isChallenge, mode } = this.view.game;
    // Players who have completed a chapter don't need the tutorial.
    const isFinished = mode.fightinfopack.has(BACKPACK_TUTORIAL_DONE_KEY) || mode.rVo.curPassLv > 0;
    if (isFinished || isChallenge || Manager.vo.switchVo.m20guideToggle[0] !== 1) return;
    this.step = Step.PlaceItems;
    Manager.guide?.setTutorial(this);
  }

  end(): void {
    if (!this.step) return;
    this.view.game.mode.fightinfopack.setVal(BACKPACK_TUTORIAL_DONE_KEY);
    this.stop();
  }

  /** Stops the tutorial. The next run starts it again. */
  stop(): void {
    if (!this.step) return;
    this.step = 0;
    Manager.guide?.setTutorial(null);
    // Don't update the buttons if the view was closed together with the run.
    if (this.view.isShowed) this.view.resetBtn();
  }

  /** Returns the position of the step's text in the table `BagGuide`. */
  getTextIndex(step: number): number {
    return this.stepToRepeat ?? STEP_WITH_SAME_TEXT[step as Step] ?? step;
  }

  next(): void {
    if (!this.step) return;
    this.step++;
    if (this.step === Step.Finished) {
      this.end();
      return;
    }
    this.view.resetBtn();
    this.scheduleHint();
  }

  /** Hides each button until the tutorial explains it. */
  hideButtonsNotYetIntroduced(): void {
    if (!this.step || this.step > Step.PlaceCoinBag) return;
    this.view.handleButton(false, [0, START_BUTTON_INDEX]);
    this.view.handleButton(this.step === Step.RefreshOffers, [REFRESH_BUTTON_INDEX]);
  }

  // ── Events that finish a step

  onOffersRefreshed(): void {
    if (this.step === Step.RefreshOffers || this.step === Step.RefreshOffersAgain) this.finishStep();
  }

  onEquipmentMerged(): void {
    if (this.step === Step.MergeEquipment) this.finishStep();
  }

  onWaveStarted(): void {
    if (this.step === Step.Start) this.finishStep();
  }

  onBackpackExpanded(): void {
    if (this.step === Step.ExpandBackpack) this.finishStep();
    else this.scheduleHint();
  }

  /** Called when the backpack opens after a wave. Skips the steps that should have happened during the wave. */
  onBackpackOpened(): void {
    while (this.step === Step.ChooseCard || this.step === Step.CollectSilver) this.step++;
  }

  private finishStep(): void {
    Notifier.send(ListenID.Common_Guide_Close);
  }

  // ── Showing what to do next

  /** Shows the hint for the current step as soon as all items have stopped moving. */
  scheduleHint(): void {
    if (!this.step || this.isHintScheduled) return;
    this.isHintScheduled = true;
    this.view.runLater(0.5, () => {
      this.isHintScheduled = false;
      const { isShowed, itemDrag, offers } = this.view;
      if (offers.isRefreshing) this.scheduleHint();
      else if (isShowed && !itemDrag.item) this.showHint();
    });
  }

  private showHint(): void {
    this.stepToRepeat = undefined;
    this.showHintByStep[this.step as Step]?.();
  }

  /**
   * Shows how to drag an item from the spare row to free cells. Returns false if there is no suitable item or no space.
   */
  private pointAtFreeCells(matches: (item: M20Prop) => boolean = () => true): boolean {
    const { spareList, table } = this.view;
    for (const item of spareList.arr) {
      const freeCells = matches(item) && item.isUnlock && this.findPlacement(item);
      if (!freeCells) continue;
      this.stepToRepeat = addsGridCells(item) ? Step.ExpandBackpack : Step.PlaceItems;
      // The backpack moves when the player picks up a grid piece. Point at the positions that the cells will have then.
      const positions = freeCells.map(({ curPos, actualPos }) => (addsGridCells(item) ? actualPos : curPos));
      animateGuideHand(item.node, table, item.getGridPos(positions).mulSelf(table.scale));
      return true;
    }
    return false;
  }

  private findPlacement(item: M20Prop): M20_PackBlockItem[] | undefined {
    const { backpackCells, freeCells, freeGroundCells } = this.view.grid;
    if (!addsGridCells(item)) return findPlacements(item.blockType, freeCells)[0];
    return findPlacements(item.blockType, freeGroundCells).find((place) =>
      BackpackGrid.areNeighbors(place, backpackCells),
    );
  }

  private readonly showHintByStep: Partial<Record<Step, () => void>> = {
    [Step.PlaceItems]: () => this.pointAtFreeCells() || this.finishStep(),
    [Step.RefreshOffers]: () => highlightNode(this.view.AllButton[REFRESH_BUTTON_INDEX]),
    [Step.MergeEquipment]: () => {
      const { spareList, propList } = this.view;
      for (const { mergeCfg, node } of spareList.arr) {
        const mergeTarget = propList.find((item) => item.mergeCfg === mergeCfg && !!item.nextLv);
        if (mergeTarget) {
          animateGuideHand(node, mergeTarget.node);
          return;
        }
      }
      this.finishStep();
    },
    [Step.PlaceCoinBag]: () => {
      const placed = this.view.propList.find(isCoinBag);
      if (placed) highlightNode(placed.node, true);
      else if (!this.pointAtFreeCells(isCoinBag)) this.finishStep();
    },
    [Step.Start]: () => {
      const { hasWeapon, AllButton } = this.view;
      if (hasWeapon || !this.pointAtFreeCells(isWeapon)) highlightNode(AllButton[START_BUTTON_INDEX]);
    },
    [Step.ExpandBackpack]: () => {
      if (this.view.backpackExpansion.placedGridPieces.length > 0) this.pointAtFinishExpansionButton();
      else if (!this.pointAtFreeCells(addsGridCells)) this.finishStep();
    },
    [Step.RefreshOffersAgain]: () => {
      const { packState, offers, AllButton } = this.view;
      if (packState === PackState.Extending) this.pointAtFinishExpansionButton();
      // The step is skipped if the player can't pay for new offers.
      else if (!this.pointAtFreeCells())
        offers.canAffordRefresh ? highlightNode(AllButton[REFRESH_BUTTON_INDEX]) : this.finishStep();
    },
    [Step.FinalText]: () => Notifier.send(ListenID.Common_Guide_OnlyDesc, 1),
  };

  private pointAtFinishExpansionButton(): void {
    this.stepToRepeat = Step.ExpandBackpack;
    highlightNode(this.view.btnLayout.getChildByName('BlockEnd'));
  }
}

/** Shows a hand that moves from one node to another. */
function animateGuideHand(from: Node, to: Node, offset?: Point): void {
  Notifier.send(ListenID.Common_Guide_Anim, from, to, offset);
}

/** Highlights a node. With `isText`, the player only has to read a text, and continues by tapping the node. */
function highlightNode(targetNode: Node | null, isText = false): void {
  Notifier.send(ListenID.Common_Guide_Forcus, { targetNode, enableclick: isText, blockevent: isText });
}
