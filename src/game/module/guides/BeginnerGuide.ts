import type { Node, Point } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { GuideLesson } from '#game/manager/services';
import { GuideStep } from '#game/vo/GuideStep';
import type { GuideFocus } from './events';

const FIGHT_TAB = 2;
const MIDDLE = 1;
/** Steps of the lobby whose text would cover what they are about: the chapter's name, or the value that an upgrade raises. */
const LOWER: Record<number, number> = {
  [GuideStep.ToEquipment]: MIDDLE,
  [GuideStep.Upgrade]: MIDDLE,
  [GuideStep.Start]: MIDDLE,
};

export interface HandWay {
  from: Node;
  to: Node;
  offset: Point;
  pulse: boolean;
}

export interface StepText {
  desc: string;
  /** 0 above, 1 in the middle, 2 below. */
  place: number;
  /** A tap there ends the step. */
  tap: 'nowhere' | 'box' | 'anywhere';
}

/**
 * Leads a new player through his first launch. Which step it is stands in his record; the screens say what it points at
 * and when it is done. What is to be seen of it the overlay draws from here, also when it comes late.
 */
export class BeginnerGuide {
  focus: GuideFocus | null = null;
  hand: HandWay | null = null;
  text: StepText | null = null;
  /** Its steps count in place of the player's. */
  lesson: GuideLesson | null = null;
  /** Runs when the step ends. */
  private done: (() => void) | undefined;

  private get step(): number {
    return this.lesson?.step ?? Manager.vo.userVo.guideIndex;
  }

  changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Common_Guide_Forcus, this.showFocus, this);
    Notifier.changeListener(on, ListenID.Common_Guide_Anim, this.onHand, this);
    Notifier.changeListener(on, ListenID.Common_Guide_OnlyDesc, this.showText, this);
    Notifier.changeListener(on, ListenID.Common_Guide_Close, this.endStep, this);
  }

  endStep(): void {
    Notifier.send(ListenID.Event_SendEvent, 'Guide', { Step: this.step });
    this.clear();
    const { done, lesson } = this;
    this.done = undefined;
    if (lesson) {
      lesson.next();
      done?.();
      return;
    }
    this.goTo(this.step + 1);
    if (this.step === GuideStep.PackButtons) Notifier.send(ListenID.Fight_HandleButton, true, [0, 1]);
    if (this.step === GuideStep.ToFight) this.pointAtFight();
    done?.();
    if (this.step === GuideStep.End) Notifier.send(ListenID.M20_GuideHandle, false);
  }

  clear(): void {
    this.focus = this.hand = this.text = null;
  }

  skip(): void {
    if (this.lesson) {
      this.lesson.end();
      return;
    }
    this.goTo(GuideStep.End);
    this.endStep();
    Notifier.send(ListenID.M20_GuideHandle, false);
    Notifier.send(ListenID.Fight_HandleButton, true, [0, 1, 2]);
  }

  private goTo(step: number): void {
    Manager.vo.userVo.guideIndex = step;
    Manager.vo.saveUserData();
  }

  private showFocus(focus: GuideFocus): void {
    if (!focus.targetNode) {
      focus.cb?.();
      return;
    }
    this.done = focus.cb;
    this.focus = focus;
    // A lesson may have pointed elsewhere within the same step.
    if (this.lesson) this.hand = null;
    if (this.isToBeTapped(focus)) this.showHand(focus.targetNode, focus.targetNode, focus.offset);
    this.say(focus.descpos, focus.enableclick ? 'box' : 'nowhere');
  }

  /** Who runs something when the frame has come shows a hand of his own then. */
  private isToBeTapped({ enableclick, blockevent, tweencb }: GuideFocus): boolean {
    return !enableclick && !blockevent && !tweencb;
  }

  /** A lesson points at one thing at a time, and may change its mind within a step. */
  private onHand(...way: Parameters<BeginnerGuide['showHand']>): void {
    if (this.lesson) this.focus = null;
    this.showHand(...way);
  }

  private showHand(
    from: Node | null | undefined,
    to: Node | null | undefined,
    offset: Point = { x: 0, y: 0 },
    done?: () => void,
    pulse = true,
  ): void {
    if (!from || !to) {
      done?.();
      return;
    }
    if (done) this.done = done;
    this.hand = { from, to, offset, pulse };
    if (!this.focus) this.say();
  }

  private showText(position: number, done?: () => void): void {
    this.done = done;
    this.say(position, 'anywhere');
  }

  /** Some steps say nothing. */
  private say(place = 0, tap: StepText['tap'] = 'nowhere'): void {
    const row = this.lesson?.textOf(this.step) ?? this.step;
    const { desc, btnClick } = Cfg.BagGuide.getArray()[row] ?? {};
    const free = this.lesson ? place : (LOWER[this.step] ?? place);
    if (desc) this.text = { desc, place: free, tap: btnClick ? 'anywhere' : tap };
  }

  private pointAtFight(): void {
    const targetNode = Notifier.call(CallID.M20_GetMenuView)?.toggleContainer.toggleItems[FIGHT_TAB].node;
    if (!targetNode) return;
    const tweencb = () => this.showHand(targetNode, targetNode);
    this.showFocus({ targetNode, tweencb });
  }
}
