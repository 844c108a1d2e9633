import { Component, component, field, Label, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { GameUtil } from '#game/util/GameUtil';

const { System } = GameSeting.GoodsType;

/** A tile that lets the player unlock a whole mode with rewarded ads or coins. No prefab uses it. */
@component('ModeState')
export class ModeState extends Component {
  @field(Game.Mode) mode = Game.Mode.NONE;
  @field(Label) numLabel!: Label;
  @field(Sprite) iconSprite!: Sprite;

  override onEnable(): void {
    this.resetInfo();
  }

  resetInfo(): void {
    const { price } = this;
    if (!price) return;
    const remainingAds = price.num - Manager.vo.knapsackVo.has(this.adCounterKey);
    const isUnlockedByAds = price.type === CurrencyConfigDefine.Vedio;
    this.node.getChildByName('Lock')?.setActive(!this.isUnlocked);
    this.node.getChildByName('unlock')?.setActive(this.isUnlocked);
    this.numLabel.string = isUnlockedByAds
      ? formatStr('%d次广告解锁', remainingAds)
      : GameUtil.changeNumStrToEn(price.num);
    const { icon } = Cfg.CurrencyConfig.get(price.type)!;
    void Manager.loader.loadSpriteToSprit(icon, this.iconSprite, this.node);
  }

  /** Click handler. Opens an unlocked mode, or lets the player unlock a locked mode. */
  onClick(): void {
    const { price, mode } = this;
    if (this.isUnlocked) {
      if (mode === Game.Mode.HIDEGAME) {
        UIManager.Open('ui/ModeHide/M4_SelectRoleView', MVC.openArgs().setIsNeedLoading(false));
      }
    } else if (price?.type === CurrencyConfigDefine.Vedio) {
      Notifier.send(ListenID.Ad_ShowVideo, (code) => {
        if (code !== VideoAdCode.COMPLETE) return;
        Manager.vo.knapsackVo.addGoods(this.adCounterKey, 1, System);
        if (Manager.vo.knapsackVo.has(this.adCounterKey) >= price.num) this.unlock();
        this.resetInfo();
      });
    } else if (price?.type === CurrencyConfigDefine.Coin) {
      void this.unlockWithCoins(price.num);
    }
  }

  private get price(): { type: number; num: number } | undefined {
    return Manager.vo.switchVo.modeUnlock.find(({ mid }) => mid === this.mode);
  }

  private get adCounterKey(): string {
    return `ModeUnlock_Video_${this.mode}`;
  }

  private get isUnlocked(): boolean {
    return Manager.vo.knapsackVo.has(`ModeUnlock_${this.mode}`) > 0;
  }

  private unlock(): void {
    Manager.vo.knapsackVo.addGoods(`ModeUnlock_${this.mode}`, 1, System);
    void AlertManager.showNormalTips('解锁成功');
  }

  private async unlockWithCoins(price: number): Promise<void> {
    const { Coin } = CurrencyConfigDefine;
    if (await Manager.vo.knapsackVo.useUp(Coin, price)) this.unlock();
    else void AlertManager.showNormalTips(formatStr('%s不足', Cfg.CurrencyConfig.get(Coin)!.name));
    this.resetInfo();
  }
}
