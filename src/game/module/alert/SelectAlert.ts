import { component, field, Label, Layout, Node, RichText, Sprite, type Toggle } from '#engine';
import { PayId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import type { GameSeting } from '#game/GameSeting';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { AlertManager, AlertType } from './AlertManager';

export interface SelectAlertParams {
  title?: string;
  desc?: string;
  confirmText?: string;
  cancelText?: string;
  confirm?: () => void;
  cancel?: () => void;
  /** Called before `confirm`. */
  clickconfirm?: () => void;
  /** Called if the player closes the alert without answering. */
  onDismissed?: () => void;
  icon?: string;
  iconScale?: number;
  /** Whether the confirm button shows the rewarded ad icon. */
  isVideo?: boolean;
  /** Whether the player can choose to give the same answer automatically for the rest of the day. */
  hasIgnore?: boolean;
  /** Storage key for the automatic answer. */
  viewType?: GameSeting.PopViewType;
  /** Whether the alert also offers the starter pack. */
  showShop?: boolean;
  /** Has no effect. The current fight is always paused until the player answers. */
  tag?: GameSeting.TweenType;
}

/** Answer that is given automatically for the rest of the day. */
export enum RememberedAnswer {
  Confirm = 1,
  Cancel = 2,
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/common/alert/SelectAlert': SelectAlert;
  }
}

/** A question that the player can confirm or cancel. */
@component('SelectAlert')
@MVC.uilayer(MVC.eUILayer.Guide)
@MVC.transition(EaseScaleTransition)
export class SelectAlert extends Pop<SelectAlertParams | null> {
  @field(RichText) reasonDesc!: RichText;
  @field(Label) wayDesc!: Label;
  @field(Label) confirmText!: Label;
  @field(Label) cancelText!: Label;
  @field(Node) videoIcon!: Node;
  @field(Sprite) icon!: Sprite;
  private args: SelectAlertParams = {};
  private shouldRememberAnswer = false;
  private isAnswered = false;

  override onOpen(): void {
    super.onOpen();
    const args = this.param ?? {};
    this.args = args;
    this.reasonDesc.text = formatStr('<outline color=#474747 width=3>%s</outline>', args.desc ?? '');
    this.reasonDesc.node.setActive(!!args.desc);
    this.wayDesc.string = args.title || '提示';
    this.confirmText.string = args.confirmText || '确 认';
    this.cancelText.string = args.cancelText || '取 消';
    this.videoIcon.setActive(!!args.isVideo);
    this.showIcon(args);
    this.node.getChildByPath('bg/ToggleBox')!.setActive(!!args.hasIgnore);
    if (quorinSdk.hasPay && args.showShop && Manager.Shop?.checkOrder(PayId.NewUserPack) === 0)
      void this.showStarterPackButton();
  }

  override onClose(): void {
    super.onClose();
    AlertManager.onAlertClosed(AlertType.SELECT);
    if (!this.isAnswered) this.args.onDismissed?.();
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Called when the player switches the toggle. The choice only takes effect when the player answers the question. */
  onToggle({ isChecked }: Toggle): void {
    this.shouldRememberAnswer = isChecked;
  }

  onConfirm(): void {
    this.recordAnswer(RememberedAnswer.Confirm);
    this.args.clickconfirm?.();
    this.args.confirm?.();
    this.close();
  }

  onCancel(): void {
    this.recordAnswer(RememberedAnswer.Cancel);
    this.args.cancel?.();
    this.close();
  }

  toCancel(): void {
    this.close();
  }

  private recordAnswer(answer: RememberedAnswer): void {
    this.isAnswered = true;
    if (!this.shouldRememberAnswer) return;
    Manager.vo.userVo.dailyData.ignoreSelectAlert[this.args.viewType!] = answer;
    Manager.vo.saveUserData();
  }

  private showIcon({ icon, iconScale }: SelectAlertParams): void {
    this.icon.node.setActive(!!icon);
    if (icon) {
      this.icon.node.scale = iconScale || 2;
      Manager.loader.loadSpriteToSprit(icon, this.icon, this.node);
    }
    const box = this.node.getComByPath(Layout, 'bg/content/box')!;
    box.paddingTop = box.paddingBottom = icon ? 20 : 100;
  }

  private async showStarterPackButton(): Promise<void> {
    const button = await Manager.loader.loadPrefab('ui/shop/Shop_QuickBuy').catch(() => null);
    if (this.isValid && button) button.parent = this.node.getChildByPath('bg/content');
    else button?.destroy();
  }
}
