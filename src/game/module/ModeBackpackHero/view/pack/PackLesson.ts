import type { Node, Point } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { RoleId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { GuideLesson } from '#game/manager/services';
import type { M20Prop } from '../../game/items/M20Prop';
import { M20Prop_Equip } from '../../game/items/M20Prop_Equip';
import { PropType } from '../../game/kinds';
import type { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import { placesOf } from '../../game/places';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';
import { PackGrid } from './PackGrid';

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
const isPiece = ({ propType }: M20Prop): boolean => propType === PropType.Block;
const isWeapon = (item: M20Prop): boolean => item instanceof M20Prop_Equip && item.isWeapon;

/**
 * A new run teaches the backpack battle, until the player has learned it once. Whatever a step asks for is looked for in
 * the pack as it is: what can't be done any more is left out.
 */
export class PackLesson implements GuideLesson {
  /** 0 = it doesn't run. */
  step = 0;
  private isLookDue = false;
  /** What has to be done before the step itself: its text is told meanwhile. */
  private before: Step | undefined;

  constructor(private readonly view: M20_Fight_PackView) {}

  /** The rows to offer in place of drawn ones. */
  get offers(): Readonly<EquipMergeLvRow>[] | undefined {
    // Who has thrown his weapons away is offered one.
    if (this.step === Step.Grow && !this.view.isArmed) return undefined;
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
    return this.before ?? TEXTS[step as Step] ?? step;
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
    else this.look();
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
    this.before = undefined;
    this.hints[this.step as Step]?.();
  }

  /** Leads from something in the row to a place where it can lie; false when there is neither. */
  private leadIn(isMeant: (item: M20Prop) => boolean = () => true): boolean {
    const { spareList, table } = this.view;
    for (const item of spareList.arr) {
      const place = isMeant(item) && item.isUnlock && this.placeFor(item);
      if (!place) continue;
      this.before = isPiece(item) ? Step.Grow : Step.Pack;
      // The pack moves when somebody takes a piece for it.
      const places = place.map(({ curPos, actualPos }) => (isPiece(item) ? actualPos : curPos));
      lead(item.node, table, item.getGridPos(places).mulSelf(table.scale));
      return true;
    }
    return false;
  }

  private placeFor(item: M20Prop): M20_PackBlockItem[] | undefined {
    const { cells, freeCells, freeGround } = this.view.grid;
    if (!isPiece(item)) return placesOf(item.blockType, freeCells)[0];
    return placesOf(item.blockType, freeGround).find((place) => PackGrid.touch(place, cells));
  }

  private readonly hints: Partial<Record<Step, () => void>> = {
    [Step.Pack]: () => this.leadIn() || this.finish(),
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
      const placed = this.view.propList.find(isCoinBag);
      if (placed) focus(placed.node, true);
      else if (!this.leadIn(isCoinBag)) this.finish();
    },
    [Step.Start]: () => {
      const { isArmed, AllButton } = this.view;
      if (isArmed || !this.leadIn(isWeapon)) focus(AllButton[START]);
    },
    [Step.Grow]: () => {
      if (this.view.building.laid.length > 0) this.pointAtJoining();
      else if (!this.leadIn(isPiece)) this.finish();
    },
    [Step.RefreshAgain]: () => {
      const { packState, offers, AllButton } = this.view;
      if (packState === 2) this.pointAtJoining();
      // Nobody has to earn it first.
      else if (!this.leadIn()) offers.canRefresh ? focus(AllButton[REFRESH]) : this.finish();
    },
    [Step.Last]: () => Notifier.send(ListenID.Common_Guide_OnlyDesc, 1),
  };

  private pointAtJoining(): void {
    this.before = Step.Grow;
    focus(this.view.btnLayout.getChildByName('BlockEnd'));
  }
}

/** From a thing to where it belongs. */
function lead(from: Node, to: Node, offset?: Point): void {
  Notifier.send(ListenID.Common_Guide_Anim, from, to, offset);
}

/** With only a text to read: a tap on it goes on. */
function focus(targetNode: Node | null, isText = false): void {
  Notifier.send(ListenID.Common_Guide_Forcus, { targetNode, enableclick: isText, blockevent: isText });
}
