import { component, field, Label, Node, Skeleton, Sprite, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { Manager } from '#game/manager/Manager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GameUtil } from '#game/util/GameUtil';
import type { Reward } from '#game/vo/Reward';
import { showRewards } from '../goods/showRewards';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import type { Offer } from '../shop/offers';
import { getBoxImagePath } from './boxes';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_GetBox': M20_Pop_GetBox;
  }
}

/** A box that the player has paid for, with its row in the shop table and its contents. */
interface OpenedBox {
  data: Offer;
  rewards: Reward[];
  /** Called when the player has closed the view. */
  cb?: () => void;
}

enum Step {
  Closed,
  Opening,
  Open,
}

/** Timing and scale of the rewards. The first reward appears after the box has opened. */
const REWARD_ANIMATION = { initialDelaySeconds: 1.2, secondsBetweenRewards: 0.1, maxScale: 1.6 };
const SMOOTH_TWEEN_OPTIONS = { easing: 'sineInOut' } as const;

/** Lets the player open a box. The player has already received the contents, so this view only displays them. */
@component('M20_Pop_GetBox')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.uiqueue(MVC.eUIQueue.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GetBox extends Pop<OpenedBox> {
  @field(Label) boxName!: Label;
  @field(Label) hint!: Label;
  @field(Sprite) box!: Sprite;
  /** Burst of light that is shown when the box opens. */
  @field(Skeleton) burst!: Skeleton;
  /** Contains a cell for each reward. */
  @field(Node) rewards!: Node;

  private step = Step.Closed;

  override onOpen(): void {
    super.onOpen();
    const { data } = this.param;
    this.boxName.string = data.title;
    this.hint.string = '打开宝箱';
    loadImageIntoSprite(this.box, getBoxImagePath(data, '_closed'));
    // Preload the image of the open box, so that it is ready when the lid opens.
    Manager.loader.loadSpriteAsync(getBoxImagePath(data, ''), this.node).catch(() => {});
    this.startHopping();
  }

  override onClose(): void {
    super.onClose();
    this.param.cb?.();
  }

  /**
   * Called when the player taps anywhere. The first tap opens the box, and a tap after the animation closes the view.
   */
  getReward(): void {
    if (this.step === Step.Closed) this.openBox();
    else if (this.step === Step.Open) this.close();
  }

  /** Drops the box onto the screen, and makes it hop until the player opens it. */
  private startHopping(): void {
    const hop = tween<Node>()
      .by(0.2, { y: 100 }, SMOOTH_TWEEN_OPTIONS)
      .by(0.2, { y: -100 }, SMOOTH_TWEEN_OPTIONS)
      .delay(GameUtil.random(1, 3));
    tween(this.box.node)
      .set({ y: 1000 })
      .to(0.2, { y: 0 })
      .delay(0.2)
      .append(hop.union().repeatForever())
      .start();
  }

  private openBox(): void {
    this.step = Step.Opening;
    this.hint.string = '';
    const angle = GameUtil.random(10, 30);
    tween(this.box.node)
      .stopLast()
      .to(0.2, { angle: -angle, y: 0 })
      .to(0.2, { angle })
      .to(0.1, { angle: 0 })
      .call(() => this.playOpeningEffect())
      .to(0.1, { scale: 1.2 })
      .delay(0.2)
      .to(0.5, { opacity: 0 })
      .call(() => this.onBoxOpened())
      .start();
    showRewards(this.rewards, this.param.rewards, REWARD_ANIMATION);
  }

  private playOpeningEffect(): void {
    Manager.audio.playAudio(SoundDefine.ui_chestopen);
    loadImageIntoSprite(this.box, getBoxImagePath(this.param.data, ''));
    this.burst.node.active = true;
    this.burst.setAnimation(0, 'animation', false);
  }

  private onBoxOpened(): void {
    this.step = Step.Open;
    this.hint.string = '点击关闭';
  }
}
