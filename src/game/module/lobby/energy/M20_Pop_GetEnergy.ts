import { Button, component, field, Label, Node } from '#engine';
import { VideoButton } from '#game/component/UI/rewardButtons';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { buyEnergy, EnergyOffer } from './buyEnergy';

/** Sells energy for diamonds or for a rewarded ad. Each offer is available a few times a day. */
@component('M20_Pop_GetEnergy')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GetEnergy extends Pop {
  @field(Label) coincost!: Label;
  @field(Label) coinget!: Label;
  @field(Label) coincount!: Label;
  @field(Label) adget!: Label;
  @field(Label) adcount!: Label;
  /** Button that buys energy for diamonds. Its child `gray` covers the button when no purchases are left. */
  @field(Node) costgray!: Node;
  /** Button that gives energy for a rewarded ad. Its child `gray` covers the button when no ads are left. */
  @field(Node) adgray!: Node;

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Task_UpdateNextDayView, this.setInfo, this);
  }

  override setInfo(): void {
    const { diamondBuyStamina, adBuyStamina } = Manager.vo.switchVo;
    this.coincost.string = diamondBuyStamina[0];
    this.coinget.string = `x${diamondBuyStamina[1]}`;
    this.adget.string = `x${adBuyStamina[1]}`;
    this.showPurchasesLeft(EnergyOffer.ForDiamonds, this.coincount, this.costgray);
    this.showPurchasesLeft(EnergyOffer.ForAd, this.adcount, this.adgray);
  }

  /** Click handler for the diamond button. */
  costGet(): void {
    const [price] = Manager.vo.switchVo.diamondBuyStamina;
    if (ModeBackpackHeroModel.instance.currencyIsEnough(Item.Diamond, price)) {
      this.buyEnergyOffer(EnergyOffer.ForDiamonds);
    } else {
      void AlertManager.showNormalTips('钻石不足~');
    }
  }

  /** Called after the rewarded ad has been watched. */
  adGet(): void {
    this.buyEnergyOffer(EnergyOffer.ForAd);
  }

  override onClickFrame(): void {
    this.close();
  }

  private buyEnergyOffer(offer: EnergyOffer): void {
    // Ignore taps while the view is closing, because the buttons still react.
    const energy = this.callClose ? 0 : buyEnergy(offer);
    if (energy === 0) return;
    void AlertManager.showNormalTips(formatStr('体力+%d', energy));
    this.close();
  }

  private showPurchasesLeft(offer: EnergyOffer, label: Label, button: Node): void {
    const purchasesLeft = ModeBackpackHeroModel.instance.dailyAdpack.has(offer);
    label.string = formatStr('今日剩余%d次', purchasesLeft);
    button.getChildByName('gray')!.setActive(purchasesLeft <= 0);
    const normalButton = button.getComponent(Button);
    if (normalButton) normalButton.interactable = purchasesLeft > 0;
    else button.getComponent(VideoButton)!.setCanClick(purchasesLeft > 0);
  }
}
