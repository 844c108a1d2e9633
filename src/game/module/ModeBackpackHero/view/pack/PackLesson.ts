import type { Node } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { RoleId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { GuideLesson } from '#game/manager/services';
import type { M20Prop } from '../../game/items/M20Prop';
import { PropType } from '../../game/kinds';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

enum Step {
  /** Everything goes into the pack. */
  Pack = 1,
  Refresh,
  Merge,
  CoinBag,
  Start,
  /** In the wave: a card, and then its silver. */
  Card,
  Silver,
  /** The pack grows. */
  Grow,
  RefreshAgain,
  Last,
  End,
}

/** What is offered meanwhile, as `EquipMergeLv` rows. */
const OFFERS: Partial<Record<Step, number[]>> = {
  [Step.Pack]: [21, 41, 161],
  [Step.Refresh]: [41, 161, 10001],
  [Step.Grow]: [21, 10000, 20001],
};
/** The guide's text of that step is about a card. */
const TEXTS: Partial<Record<Step, Step>> = { [Step.Refresh]: Step.RefreshAgain };
/** Whoever has learned it, or didn't want to, has this in `fightinfopack`. */
export const LEARNED = 'packlesson';

/** Places among the guide's buttons. */
const START = 1;
const REFRESH = 2;

const isCoinBag = ({ roleID }: M20Prop): boolean => roleID === RoleId.CoinBag;

/**
 * A new run teaches the backpack battle, until the player has learned it once. Whatever a step asks for is looked for in
 * the pack as it is: what can't be done any more is left out.
 */
export class PackLesson implements GuideLesson {
  /** 0 = it doesn't run. */
  step = 0;
  private isLookDue = false;

  constructor(private readonly view: M20_Fight_PackView) {}

  /** The rows to offer in place of drawn ones. */
  get offers(): Readonly<EquipMergeLvRow>[] | undefined {
    return OFFERS[this.step as Step]?.map((id) => Cfg.EquipMergeLv.get(id)!);
  }

  /** No wave starts before this is done. */
  get isPacking(): boolean {
    return this.step >= Step.Grow;
  }

  begin(): void {
    const { isChallenge, mode } = this.view.game;
    // Who has won a chapter knows it, too.
    const isKnown = mode.fightinfopack.has(LEARNED) || mode.rVo.curPassLv > 0;
    if (isKnown || isChallenge || Manager.vo.switchVo.m20guideToggle[0] !== 1) return;
    this.step = Step.Pack;
    Manager.guide?.teach(this);
  }

  end(): void {
    if (!this.step) return;
    this.view.game.mode.fightinfopack.setVal(LEARNED);
    this.leave();
  }

  /** The next run begins it anew. */
  leave(): void {
    if (!this.step) return;
    this.step = 0;
    Manager.guide?.teach(null);
    // The run may have been left.
    if (this.view.isShowed) this.view.resetBtn();
  }

  /** The guide asks which of its texts belongs to the step. */
  textOf(step: number): number {
    // What the bag does is told when it lies there.
    if (step === Step.CoinBag && !this.view.propList.find(isCoinBag)) return Step.Pack;
    return TEXTS[step as Step] ?? step;
  }

  next(): void {
    if (!this.step) return;
    this.step++;
    if (this.step === Step.End) {
      this.end();
      return;
    }
    this.view.resetBtn();
    this.look();
  }

  /** Until the start has its turn there is nothing to press. */
  hideButtons(): void {
    if (!this.step || this.step > Step.CoinBag) return;
    this.view.handleButton(false, [0, START]);
    this.view.handleButton(this.step === Step.Refresh, [REFRESH]);
  }

  // ── What happened

  onRefreshed(): void {
    if (this.step === Step.Refresh || this.step === Step.RefreshAgain) this.finish();
  }

  onMerged(): void {
    if (this.step === Step.Merge) this.finish();
  }

  onStarted(): void {
    if (this.step === Step.Start) this.finish();
  }

  onJoined(): void {
    if (this.step === Step.Grow) this.finish();
  }

  /** The wave is over: whoever got no card, or no box, goes on with the pack. */
  onPackOpened(): void {
    while (this.step === Step.Card || this.step === Step.Silver) this.step++;
  }

  private finish(): void {
    Notifier.send(ListenID.Common_Guide_Close);
  }

  // ── What comes next

  /** When everything has come to rest: points at what is to be done. */
  look(): void {
    if (!this.step || this.isLookDue) return;
    this.isLookDue = true;
    this.view.later(0.5, () => {
      this.isLookDue = false;
      const { isShowed, hand, offers } = this.view;
      if (offers.isDealing) this.look();
      else if (isShowed && !hand.item) this.point();
    });
  }

  private point(): void {
    this.hints[this.step as Step]?.();
  }

  private readonly hints: Partial<Record<Step, () => void>> = {
    [Step.Pack]: () => {
      const { spareList, grid, hasSpace } = this.view;
      const fitting = spareList.find(({ pointList }) => pointList.length <= hasSpace);
      const free = grid.cells.find(({ equipmentID }) => equipmentID === undefined);
      if (fitting) lead(fitting.node, free?.node);
      else this.finish();
    },
    [Step.Refresh]: () => focus(this.view.AllButton[REFRESH]),
    [Step.Merge]: () => {
      const { spareList, propList } = this.view;
      for (const { mergeCfg, node } of spareList.arr) {
        const twin = propList.find((item) => item.mergeCfg === mergeCfg && !!item.nextLv);
        if (twin) {
          lead(node, twin.node);
          return;
        }
      }
      this.finish();
    },
    [Step.CoinBag]: () => {
      const { spareList, propList, hasSpace, EquipmentBox } = this.view;
      const placed = propList.find(isCoinBag);
      const waiting = spareList.find(isCoinBag);
      if (placed) focus(placed.node, true);
      else if (waiting && hasSpace > 0) lead(waiting.node, EquipmentBox);
      else this.finish();
    },
    [Step.Start]: () => focus(this.view.AllButton[START]),
    [Step.Grow]: () => {
      const { building, btnLayout, spareList, EquipmentBox } = this.view;
      const piece = spareList.find(({ propType }) => propType === PropType.Block);
      if (building.laid.length > 0) focus(btnLayout.getChildByName('BlockEnd'));
      else if (piece) lead(piece.node, EquipmentBox, -200);
      else this.finish();
    },
    [Step.RefreshAgain]: () => {
      const { spareList, hasSpace, AllButton } = this.view;
      if (spareList.size === 0 || hasSpace === 0) focus(AllButton[REFRESH]);
    },
    [Step.Last]: () => Notifier.send(ListenID.Common_Guide_OnlyDesc, 1),
  };
}

/** From a thing to where it belongs. */
function lead(from: Node, to: Node | undefined, y = 0): void {
  Notifier.send(ListenID.Common_Guide_Anim, from, to, { x: 0, y });
}

/** With only a text to read: a tap on it goes on. */
function focus(targetNode: Node | null, isText = false): void {
  Notifier.send(ListenID.Common_Guide_Forcus, { targetNode, enableclick: isText, blockevent: isText });
}
