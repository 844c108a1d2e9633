import { component, field, Label, Node, type TouchEvent, touches } from '#engine';
import { holdFight, releaseFight } from '#game/framework/fightHold';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { StepText } from './BeginnerGuide';
import { GuideFrame } from './GuideFrame';
import { GuideHand } from './GuideHand';
import { GuidesModel } from './GuidesModel';

/** Heights of the text, from the screen's middle. */
const PLACES = [475, 0, -475];
/** Who goes his own way is left in peace for so many seconds. */
const PEACE = 8;
/** Seconds after which it is looked again whether the target can be tapped. */
const LOOK_AGAIN = 0.1;

/**
 * Shows what the beginner guide has to say: a dark screen with a hole at the target, a hand, a text. It never stands in
 * the way: taps go through, and everything waits while the target is hidden, covered, or not there yet.
 */
@component('Commonguide')
@MVC.uilayer(MVC.eUILayer.Guide)
@MVC.uiqueue(MVC.eUIQueue.Guide)
export class Commonguide extends MVC.BaseView {
  @field(GuideFrame) frame!: GuideFrame;
  @field(GuideHand) hand!: GuideHand;
  /** Behind a text that stands alone. */
  @field(Node) mask!: Node;
  /** Takes taps all over the screen. */
  @field(Node) fullbutton!: Node;
  @field(Node) box!: Node;
  @field(Label) desc!: Label;
  /** Says that a tap leads on. */
  @field(Node) goOn!: Node;
  /** One in the screen's corner, for steps without a text, and one on the text. */
  @field([Node]) skips: Node[] = [];

  private readonly guide = GuidesModel.instance.beginner;
  private text: StepText | null = null;
  private target: Node | null = null;
  private canTap = false;
  private lookAgain = 0;
  private peace = 0;

  override onOpen(): void {
    this.node.on('touchstart', this.onTouchStart, this);
    this.fullbutton.on('touchend', this.guide.endStep, this.guide);
    this.box.on('touchend', this.onTapBox, this);
    // Pop-ups cover it: it must not cover their own buttons.
    this.skips[0].parent = UIManager.layerRoots(MVC.eUILayer.Panel);
    this.say(null);
  }

  override onShowFinish(): void {
    this.offTouch();
  }

  override onClose(): void {
    this.skips[0].destroy();
    releaseFight(this);
  }

  override update(dt: number): void {
    const { focus, hand, text } = this.guide;
    this.watch(focus?.targetNode ?? hand?.to ?? null, dt);
    const isShown = this.canTap && this.peace <= 0;
    this.frame.point(isShown ? focus : null, dt);
    this.hand.wave(isShown ? hand : null, dt);
    const shownText = isShown ? text : null;
    if (shownText !== this.text) this.say(shownText);
    this.skips[0].setActive(this.canSkip && isShown && !shownText && !!(focus ?? hand));
  }

  skip(): void {
    AlertManager.showSelectAlert({ desc: '是否跳过新手教程', confirm: () => this.guide.skip() });
  }

  private get canSkip(): boolean {
    return Manager.vo.switchVo.m20guideToggle[1] === 1;
  }

  /** A text that points at nothing can always be read. */
  private watch(target: Node | null, dt: number): void {
    if (target !== this.target) this.peace = this.lookAgain = 0;
    this.target = target;
    this.peace -= dt;
    this.lookAgain -= dt;
    if (this.lookAgain > 0) return;
    this.lookAgain = LOOK_AGAIN;
    this.canTap = !target || touches.reaches(target, this.node);
  }

  private say(text: StepText | null): void {
    const { focus, hand } = this.guide;
    this.text = text;
    this.box.setActive(!!text);
    this.skips[1].setActive(this.canSkip);
    this.mask.setActive(!!text && !focus && !hand);
    this.fullbutton.setActive(text?.tap === 'anywhere');
    // What it points at can be tapped at once.
    this.fullbutton.swallowTouches = focus ? !!focus.blockevent : !hand;
    if (!text) {
      releaseFight(this);
      return;
    }
    holdFight(this);
    this.desc.string = text.desc;
    this.box.y = PLACES[text.place];
    this.goOn.setActive(text.tap !== 'nowhere');
  }

  private onTapBox(): void {
    if (this.text && this.text.tap !== 'nowhere') this.guide.endStep();
  }

  /** The player taps something else than the target. */
  private onTouchStart({ target, location }: TouchEvent): void {
    if (target === this.node && this.guide.focus && !this.frame.covers(location)) this.peace = PEACE;
  }
}
