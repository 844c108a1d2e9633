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
  /** Runs before `confirm`. */
  clickconfirm?: () => void;
  /** Runs when the question has gone without an answer. */
  dismissed?: () => void;
  icon?: string;
  iconScale?: number;
  /** Marks the confirm button with the video sign. */
  isVideo?: boolean;
  /** Offers to answer this question alike for the rest of the day, under `viewType`. */
  hasIgnore?: boolean;
  viewType?: GameSeting.PopViewType;
  /** Offers the new-user pack beside the question. */
  showShop?: boolean;
  /** A running fight waits for the answer whatever stands here. */
  tag?: GameSeting.TweenType;
}

/** What a player who has muted a question answers for the rest of the day. */
export enum MutedAnswer {
  Confirm = 1,
  Cancel = 2,
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/common/alert/SelectAlert': SelectAlert;
  }
}

/** The game's question: confirm or cancel. */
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
  private isMuted = false;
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
      void this.offerPack();
  }

  override onClose(): void {
    super.onClose();
    AlertManager.alertClosed(AlertType.SELECT);
    if (!this.isAnswered) this.args.dismissed?.();
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Check handler: the tick counts with the answer. */
  onToggle({ isChecked }: Toggle): void {
    this.isMuted = isChecked;
  }

  onConfirm(): void {
    this.answer(MutedAnswer.Confirm);
    this.args.clickconfirm?.();
    this.args.confirm?.();
    this.close();
  }

  onCancel(): void {
    this.answer(MutedAnswer.Cancel);
    this.args.cancel?.();
    this.close();
  }

  toCancel(): void {
    this.close();
  }

  private answer(answer: MutedAnswer): void {
    this.isAnswered = true;
    if (!this.isMuted) return;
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

  private async offerPack(): Promise<void> {
    const button = await Manager.loader.loadPrefab('ui/shop/Shop_QuickBuy').catch(() => null);
    if (this.isValid && button) button.parent = this.node.getChildByPath('bg/content');
    else button?.destroy();
  }
}
