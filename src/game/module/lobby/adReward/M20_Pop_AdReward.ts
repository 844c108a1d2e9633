import { Button, component, field, Label, Node, ProgressBar, ScrollView, Sprite } from '#engine';
import type { AdRewardRow } from '#game/config/adRewardCfg';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { ADS_PER_REWARD, AdRewardState, type AdRewards } from './AdRewards';

const BACKGROUND_IMAGE_BY_REWARD_STATE: Record<AdRewardState, string> = {
  [AdRewardState.Locked]: 'bg_AdReward_03',
  [AdRewardState.Claimable]: 'bg_AdReward_02',
  [AdRewardState.Claimed]: 'bg_AdReward_01',
};
/**
 * Distance from the end of the list, in px, at which a hint appears. The hint says that the last reward can be claimed
 * repeatedly.
 */
const REPEATABLE_REWARD_HINT_DISTANCE = 300;

/** Lists the rewards for watching ads, and lets the player claim them. */
@component('M20_Pop_AdReward')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_AdReward extends Pop {
  /** Contains an entry for each reward. */
  @field(Node) scrollercontent!: Node;
  @field(ScrollView) scroller!: ScrollView;
  @field(Node) tipsnode!: Node;
  @field(ProgressBar) progress!: ProgressBar;

  private get adRewards(): AdRewards {
    return ModeBackpackHeroModel.instance.adRewards;
  }

  override onOpen(): void {
    super.onOpen();
    this.tipsnode.active = false;
    this.scroller.node.on('touchend', this.updateHint, this);
  }

  override setInfo(): void {
    const { unusedAdViewCount } = ModeBackpackHeroModel.instance;
    this.progress.progress = Math.min(unusedAdViewCount / ADS_PER_REWARD, 1);
    this.progress.node.getComByChild(Label)!.string = `${unusedAdViewCount}/${ADS_PER_REWARD}`;
    this.adRewards.rewards.forEach((row, index) => {
      this.showReward(this.scrollercontent.findOrAddChild(index), row, index);
    });
  }

  override onClickFrame(): void {
    this.close();
  }

  private showReward(entry: Node, { id, type, count, desc }: AdRewardRow, index: number): void {
    const state = this.adRewards.getRewardState(index);
    const { icon, rarity } = Cfg.CurrencyConfig.get(type)!;
    const loadSprite = (path: string, nodePath: string): void =>
      loadImageIntoSprite(entry.getComByPath(Sprite, nodePath)!, path);
    entry.name = `item${index}`;
    loadSprite(`img/ModeBackpackHero/adreward/${BACKGROUND_IMAGE_BY_REWARD_STATE[state]}`, 'info');
    loadSprite(icon, 'info/reward/icon');
    loadSprite(GameSeting.getRarity(rarity).blockImg, 'info/reward/bg');
    entry.getComByPath(Label, 'icon/lv')!.string = id;
    entry.getComByPath(Label, 'info/reward/count')!.string = formatStr('x%s', count);
    entry.getComByPath(Label, 'info/reward/num')!.string = desc;
    entry.getComponent(Button)!.interactable = state === AdRewardState.Claimable;
    entry.off('click');
    entry.on('click', () => this.claimReward(index), this);
  }

  private claimReward(index: number): void {
    this.adRewards.claim(index);
    this.setInfo();
    Notifier.send(ListenID.Main_ResetView);
  }

  private updateHint(): void {
    const { height, y } = this.scrollercontent;
    this.tipsnode.active = height - y <= this.scroller.node.height + REPEATABLE_REWARD_HINT_DISTANCE;
  }
}
