import { component, field, type GameTouchEvent, Label, Node, touchInput } from '#engine';
import { endFightPause, pauseFight } from '#game/framework/fightPause';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { GuideText } from './BeginnerGuide';
import { GuideFrame } from './GuideFrame';
import { GuideHand } from './GuideHand';
import { GuidesModel } from './GuidesModel';

/** Y positions of the text relative to the centre of the screen. The index is the text's `position`. */
const TEXT_Y_POSITIONS = [475, 0, -475];
/** Seconds for which the guide stays hidden after the player has tapped something else. */
const SECONDS_UNTIL_GUIDE_RETURNS = 8;
/** How often to check whether the target can be tapped, in seconds. */
const TARGET_CHECK_INTERVAL_SECONDS = 0.1;

/**
 * Displays the beginner guide: a dark screen with a hole around the target, a hand, and text. Taps pass through the
 * guide, unless the player only has to read something. It is hidden while the target is hidden, covered or not loaded
 * yet.
 */
@component('Commonguide')
@MVC.uilayer(MVC.eUILayer.Guide)
@MVC.uiqueue(MVC.eUIQueue.Guide)
export class Commonguide extends MVC.BaseView {
  @field(GuideFrame) frame!: GuideFrame;
  @field(GuideHand) hand!: GuideHand;
  /** Dark background behind the text. Only visible if the guide doesn't point at anything. */
  @field(Node) mask!: Node;
  /** Covers the whole screen to receive taps. */
  @field(Node) fullbutton!: Node;
  @field(Node) box!: Node;
  @field(Label) desc!: Label;
  /** Hint that a tap continues the guide. */
  @field(Node) goOn!: Node;
  /** Two skip buttons: one in the corner of the screen for steps without text, and one beside the text. */
  @field([Node]) skips: Node[] = [];

  private readonly guide = GuidesModel.instance.beginnerGuide;
  private text: GuideText | null = null;
  private target: Node | null = null;
  private isTargetTappable = false;
  private secondsUntilTargetCheck = 0;

  override onOpen(): void {
    this.node.on('touchstart', this.onTouchStart, this);
    for (const node of [this.fullbutton, this.box]) node.on('touchend', this.continueAfterText, this);
    // Move the corner button to a layer below the pop-ups, so that it doesn't cover their buttons.
    this.skips[0].parent = UIManager.layerRoots(MVC.eUILayer.Panel);
    this.showText(null);
  }

  override onShowFinish(): void {
    this.offTouch();
  }

  override onClose(): void {
    this.skips[0].destroy();
    endFightPause(this);
  }

  override update(dt: number): void {
    const { focus, handMovement, text } = this.guide;
    this.checkTarget(focus?.targetNode ?? handMovement?.to ?? null, dt);
    const isShown = this.isTargetTappable && this.guide.secondsUntilReturn <= 0;
    this.frame.updateFocus(isShown ? focus : null, dt);
    this.hand.followPath(isShown ? handMovement : null, dt);
    const shownText = isShown ? text : null;
    if (shownText !== this.text) this.showText(shownText);
    this.skips[0].setActive(this.canSkip && isShown && !shownText && !!(focus ?? handMovement));
  }

  skip(): void {
    AlertManager.showSelectAlert({ desc: '是否跳过新手教程', confirm: () => this.guide.skip() });
  }

  private get canSkip(): boolean {
    return Manager.vo.switchVo.m20guideToggle[1] === 1;
  }

  /** Updates whether the target can be tapped. A text without a target is always visible. */
  private checkTarget(target: Node | null, dt: number): void {
    if (target !== this.target) this.guide.secondsUntilReturn = this.secondsUntilTargetCheck = 0;
    this.target = target;
    this.guide.secondsUntilReturn -= dt;
    this.secondsUntilTargetCheck -= dt;
    if (this.secondsUntilTargetCheck > 0) return;
    this.secondsUntilTargetCheck = TARGET_CHECK_INTERVAL_SECONDS;
    this.isTargetTappable = !target || touchInput.isTappable(target, this.node);
  }

  private showText(text: GuideText | null): void {
    const { focus, handMovement } = this.guide;
    this.text = text;
    this.box.setActive(!!text);
    this.skips[1].setActive(this.canSkip);
    this.mask.setActive(!!text && !focus && !handMovement);
    this.fullbutton.setActive(text?.whereToTap === 'anywhere');
    // Let taps pass through to the target.
    this.fullbutton.blocksTouchesBeneath = focus ? !!focus.blockevent : !handMovement;
    if (!text) {
      endFightPause(this);
      return;
    }
    pauseFight(this);
    this.desc.string = text.desc;
    this.box.y = TEXT_Y_POSITIONS[text.position];
    this.goOn.setActive(text.whereToTap !== 'nowhere');
  }

  private continueAfterText({ isTap }: GameTouchEvent): void {
    if (isTap && this.text && this.text.whereToTap !== 'nowhere') this.guide.endStep();
  }

  /** Hides the guide for a while if the player taps something other than the target. */
  private onTouchStart({ target, location, isRepeated }: GameTouchEvent): void {
    if (target === this.node && !isRepeated && this.frame.isBesideTarget(location))
      this.guide.secondsUntilReturn = SECONDS_UNTIL_GUIDE_RETURNS;
  }
}
