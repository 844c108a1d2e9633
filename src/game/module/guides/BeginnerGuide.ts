import type { Node, Point } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Tutorial } from '#game/manager/services';
import { GuideStep } from '#game/vo/GuideStep';
import type { GuideFocus } from './events';

const FIGHT_TAB_INDEX = 2;
const TEXT_POSITION_MIDDLE = 1;
/**
 * Guide steps in the lobby that need their own text position, because the text would otherwise cover what it explains.
 */
const GUIDE_TEXT_POSITION_BY_STEP: Record<number, number> = {
  [GuideStep.OpenEquipmentTab]: TEXT_POSITION_MIDDLE,
  [GuideStep.Upgrade]: TEXT_POSITION_MIDDLE,
  [GuideStep.Start]: TEXT_POSITION_MIDDLE,
};

export interface HandMovement {
  from: Node;
  to: Node;
  offset: Point;
  isPulsing: boolean;
}

export interface GuideText {
  desc: string;
  /** Part of the screen: 0 for the upper part, 1 for the middle, 2 for the lower part. */
  position: number;
  /** Area in which a tap ends the step. */
  whereToTap: 'nowhere' | 'box' | 'anywhere';
}

/**
 * Guides a new player through the first launch. The current step is saved with the player's data. The views decide what
 * a step points at and when it ends. The overlay (`Commonguide`) reads what to display from this object, so it doesn't
 * have to be loaded when a step begins.
 */
export class BeginnerGuide {
  focus: GuideFocus | null = null;
  handMovement: HandMovement | null = null;
  text: GuideText | null = null;
  /** Seconds until the overlay appears again after the player has tapped something else. */
  secondsUntilReturn = 0;
  /** Tutorial of a game mode. While it is set, its steps replace those of the beginner guide. */
  tutorial: Tutorial | null = null;
  /** Called when the current step ends. */
  private done: (() => void) | undefined;

  private get step(): number {
    return this.tutorial?.step ?? Manager.vo.userVo.guideIndex;
  }

  changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Common_Guide_Forcus, this.highlightTarget, this);
    Notifier.changeListener(on, ListenID.Common_Guide_Anim, this.onShowHandRequested, this);
    Notifier.changeListener(on, ListenID.Common_Guide_OnlyDesc, this.showTextUntilTap, this);
    Notifier.changeListener(on, ListenID.Common_Guide_Close, this.endStep, this);
  }

  endStep(): void {
    Notifier.send(ListenID.Event_SendEvent, 'Guide', { Step: this.step });
    this.clear();
    const { done, tutorial } = this;
    this.done = undefined;
    if (tutorial) {
      tutorial.next();
      done?.();
      return;
    }
    this.saveStep(this.step + 1);
    if (this.step === GuideStep.ShowBackpackButtons) Notifier.send(ListenID.Fight_HandleButton, true, [0, 1]);
    if (this.step === GuideStep.OpenFightTab) this.pointAtFightTab();
    done?.();
    if (this.step === GuideStep.End) Notifier.send(ListenID.M20_GuideHandle, false);
  }

  clear(): void {
    this.focus = this.handMovement = this.text = null;
  }

  skip(): void {
    if (this.tutorial) {
      const { done } = this;
      this.done = undefined;
      this.tutorial.end();
      // The fight may be waiting for the end of this step.
      done?.();
      return;
    }
    this.saveStep(GuideStep.End);
    this.endStep();
    Notifier.send(ListenID.M20_GuideHandle, false);
    Notifier.send(ListenID.Fight_HandleButton, true, [0, 1, 2]);
  }

  private saveStep(step: number): void {
    Manager.vo.userVo.guideIndex = step;
    Manager.vo.saveUserData();
  }

  private highlightTarget(focus: GuideFocus): void {
    if (!focus.targetNode) {
      focus.cb?.();
      return;
    }
    this.done = focus.cb;
    this.focus = focus;
    // In a tutorial, a hand may still be pointing at another target from the same step.
    if (this.tutorial) this.handMovement = null;
    if (this.shouldShowHand(focus)) this.showHand(focus.targetNode, focus.targetNode, focus.offset);
    this.setText(focus.descpos, focus.enableclick ? 'box' : 'nowhere');
  }

  /**
   * Whether to show a hand at the target immediately. If there is a `tweencb`, the caller shows a hand when the frame
   * has reached the target.
   */
  private shouldShowHand({ enableclick, blockevent, tweencb }: GuideFocus): boolean {
    return !enableclick && !blockevent && !tweencb;
  }

  /**
   * Shows the hand. In a tutorial, the hand replaces the frame, because a tutorial only points at one target at a time.
   */
  private onShowHandRequested(...args: Parameters<BeginnerGuide['showHand']>): void {
    if (this.tutorial) this.focus = null;
    this.showHand(...args);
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
    this.handMovement = { from, to, offset, isPulsing: pulse };
    if (!this.focus) this.setText();
  }

  private showTextUntilTap(position: number, done?: () => void): void {
    this.done = done;
    this.setText(position, 'anywhere');
  }

  /** Sets the text of the current step, if it has one. */
  private setText(requestedPosition = 0, tap: GuideText['whereToTap'] = 'nowhere'): void {
    const row = this.tutorial?.getTextIndex(this.step) ?? this.step;
    const { desc, btnClick } = Cfg.BagGuide.getArray()[row] ?? {};
    const textPosition = this.tutorial
      ? requestedPosition
      : (GUIDE_TEXT_POSITION_BY_STEP[this.step] ?? requestedPosition);
    if (desc) this.text = { desc, position: textPosition, whereToTap: btnClick ? 'anywhere' : tap };
  }

  private pointAtFightTab(): void {
    const targetNode = Notifier.call(CallID.M20_GetMenuView)?.toggleContainer.toggleItems[FIGHT_TAB_INDEX]
      .node;
    if (!targetNode) return;
    const tweencb = () => this.showHand(targetNode, targetNode);
    this.highlightTarget({ targetNode, tweencb });
  }
}
