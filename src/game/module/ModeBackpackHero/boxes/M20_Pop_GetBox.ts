import { component, field, Label, Node, Skeleton, Sprite, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { Manager } from '#game/manager/Manager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GameUtil } from '#game/util/GameUtil';
import type { Reward } from '#game/vo/Reward';
import { showRewards } from '../goods/showRewards';
import { paint } from '../paint';
import type { Offer } from '../shop/offers';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_GetBox': M20_Pop_GetBox;
  }
}

/** A box that is paid for: its row in the shop, and what was in it. */
interface OpenedBox {
  data: Offer;
  rewards: Reward[];
  /** Runs when the player has seen it. */
  cb?: () => void;
}

enum Step {
  Closed,
  Opening,
  Open,
}

/** The lid rises before the first thing comes out. */
const MANNER = { first: 1.2, next: 0.1, largest: 1.6 };
const SOFT = { easing: 'sineInOut' } as const;

/** Lets the player open a box. What is in it is his already: this only shows it. */
@component('M20_Pop_GetBox')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.uiqueue(MVC.eUIQueue.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GetBox extends Pop<OpenedBox> {
  @field(Label) boxName!: Label;
  @field(Label) hint!: Label;
  @field(Sprite) box!: Sprite;
  /** In this light the box bursts open. */
  @field(Skeleton) burst!: Skeleton;
  /** Gets a cell for each reward. */
  @field(Node) rewards!: Node;

  private step = Step.Closed;

  override onOpen(): void {
    super.onOpen();
    const { data } = this.param;
    this.boxName.string = data.title;
    this.hint.string = '打开宝箱';
    this.showBox('_closed');
    // There when the lid flies up, if the network lets it come.
    Manager.loader.loadSpriteAsync(this.pathOf(''), this.node).catch(() => {});
    this.beckon();
  }

  override onClose(): void {
    super.onClose();
    this.param.cb?.();
  }

  /** Click handler of the whole screen: opens the box, and closes the pop-up when everything has come out. */
  getReward(): void {
    if (this.step === Step.Closed) this.openBox();
    else if (this.step === Step.Open) this.close();
  }

  /** The box falls onto the screen and hops until it is opened. */
  private beckon(): void {
    const hop = tween<Node>()
      .by(0.2, { y: 100 }, SOFT)
      .by(0.2, { y: -100 }, SOFT)
      .delay(GameUtil.random(1, 3));
    tween(this.box.node)
      .set({ y: 1000 })
      .to(0.2, { y: 0 })
      .delay(0.2)
      .then(hop.union().repeatForever())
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
      .call(() => this.burstOpen())
      .to(0.1, { scale: 1.2 })
      .delay(0.2)
      .to(0.5, { opacity: 0 })
      .call(() => this.onOpened())
      .start();
    showRewards(this.rewards, this.param.rewards, MANNER);
  }

  private burstOpen(): void {
    Manager.audio.playAudio(SoundDefine.ui_chestopen);
    this.showBox('');
    this.burst.node.active = true;
    this.burst.setAnimation(0, 'animation', false);
  }

  private onOpened(): void {
    this.step = Step.Open;
    this.hint.string = '点击关闭';
  }

  private showBox(state: '_closed' | ''): void {
    paint(this.box, this.pathOf(state));
  }

  /** One picture for all normal boxes, and one for all high ones. */
  private pathOf(state: '_closed' | ''): string {
    const kind = String(this.param.data.id).slice(0, 3);
    return `img/ModeBackpackHero/good${kind}01${state}`;
  }
}
