import { Button, component, field, Label, Node } from '#engine';
import { VideoButton } from '#game/component/UI/VideoButton';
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

/** What is left of each offer today. */
const FOR_DIAMONDS = 'energycoin';
const FOR_VIDEO = 'energyad';

/** Energy for diamonds or for a video, a few times a day each. */
@component('M20_Pop_GetEnergy')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GetEnergy extends Pop {
  @field(Label) coincost!: Label;
  @field(Label) coinget!: Label;
  @field(Label) coincount!: Label;
  @field(Label) adget!: Label;
  @field(Label) adcount!: Label;
  /** The buttons, each with a cover `gray`. */
  @field(Node) costgray!: Node;
  @field(Node) adgray!: Node;

  override setInfo(): void {
    const { diamondBuyStamina, adBuyStamina } = Manager.vo.switchVo;
    this.coincost.string = diamondBuyStamina[0];
    this.coinget.string = `x${diamondBuyStamina[1]}`;
    this.adget.string = `x${adBuyStamina[1]}`;
    this.showLeft(FOR_DIAMONDS, this.coincount, this.costgray);
    this.showLeft(FOR_VIDEO, this.adcount, this.adgray);
  }

  /** Click handlers: the second one's video has been watched. */
  costGet(): void {
    const [price, energy] = Manager.vo.switchVo.diamondBuyStamina;
    if (ModeBackpackHeroModel.instance.currencyIsEnough(Item.Diamond, price)) {
      this.buy(FOR_DIAMONDS, energy, price);
    } else {
      void AlertManager.showNormalTips('钻石不足~');
    }
  }

  adGet(): void {
    this.buy(FOR_VIDEO, Manager.vo.switchVo.adBuyStamina[1]);
  }

  override onClickFrame(): void {
    this.close();
  }

  private buy(offer: string, energy: number, diamonds = 0): void {
    const { dailyAdpack } = ModeBackpackHeroModel.instance;
    // Taps go on while the pop-up leaves.
    if (this.callClose || !dailyAdpack.has(offer)) return;
    const { knapsackVo } = Manager.vo;
    void dailyAdpack.useUp(offer);
    if (diamonds > 0) void knapsackVo.useUp(Item.Diamond, diamonds);
    knapsackVo.addGoods(Item.Energy, energy);
    void AlertManager.showNormalTips(formatStr('体力+%d', energy));
    Notifier.send(ListenID.Item_GoodsChange);
    this.close();
  }

  private showLeft(offer: string, label: Label, button: Node): void {
    const left = ModeBackpackHeroModel.instance.dailyAdpack.has(offer);
    label.string = formatStr('今日剩余%d次', left);
    button.getChildByName('gray')!.setActive(left <= 0);
    const plain = button.getComponent(Button);
    if (plain) plain.interactable = left > 0;
    else button.getComponent(VideoButton)!.setCanClick(left > 0);
  }
}
