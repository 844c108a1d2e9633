import { Button, component, field, Label, Node, ProgressBar, ScrollView, Sprite } from '#engine';
import type { AdRewardRow } from '#game/config/adRewardCfg';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { type AdLadder, STEP_PRICE, StepState } from './AdLadder';

const GROUNDS: Record<StepState, string> = {
  [StepState.Locked]: 'bg_AdReward_03',
  [StepState.Claimable]: 'bg_AdReward_02',
  [StepState.Claimed]: 'bg_AdReward_01',
};
/** So near to the list's end its hint shows: the last step never runs out. */
const NEAR_END = 300;

/** A ladder of rewards for watched videos. */
@component('M20_Pop_AdReward')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_AdReward extends Pop {
  /** Holds a step for each row. */
  @field(Node) scrollercontent!: Node;
  @field(ScrollView) scroller!: ScrollView;
  @field(Node) tipsnode!: Node;
  @field(ProgressBar) progress!: ProgressBar;

  private get ladder(): AdLadder {
    return ModeBackpackHeroModel.instance.ladder;
  }

  override onOpen(): void {
    super.onOpen();
    this.tipsnode.active = false;
    this.scroller.node.on('touchend', this.showHint, this);
  }

  override setInfo(): void {
    const { adCount } = ModeBackpackHeroModel.instance;
    this.progress.progress = Math.min(adCount / STEP_PRICE, 1);
    this.progress.node.getComByChild(Label)!.string = `${adCount}/${STEP_PRICE}`;
    this.ladder.steps.forEach((row, index) => {
      this.showStep(this.scrollercontent.findOrAddChild(index), row, index);
    });
  }

  override onClickFrame(): void {
    this.close();
  }

  private showStep(step: Node, { id, type, count, desc }: AdRewardRow, index: number): void {
    const state = this.ladder.stateOf(index);
    const { icon, rarity } = Cfg.CurrencyConfig.get(type)!;
    const show = (path: string, place: string): void =>
      void Manager.loader.loadSpriteToSprit(path, step.getComByPath(Sprite, place)!, this.node);
    step.name = `item${index}`;
    show(`img/ModeBackpackHero/adreward/${GROUNDS[state]}`, 'info');
    show(icon, 'info/reward/icon');
    show(GameSeting.getRarity(rarity).blockImg, 'info/reward/bg');
    step.getComByPath(Label, 'icon/lv')!.string = id;
    step.getComByPath(Label, 'info/reward/count')!.string = formatStr('x%s', count);
    step.getComByPath(Label, 'info/reward/num')!.string = desc;
    step.getComponent(Button)!.interactable = state === StepState.Claimable;
    step.off('click');
    step.on('click', () => this.claim(index), this);
  }

  private claim(index: number): void {
    this.ladder.claim(index);
    this.setInfo();
    Notifier.send(ListenID.Main_ResetView);
  }

  private showHint(): void {
    const { height, y } = this.scrollercontent;
    this.tipsnode.active = height - y <= this.scroller.node.height + NEAR_END;
  }
}
