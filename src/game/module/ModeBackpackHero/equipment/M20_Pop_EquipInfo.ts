import {
  Button,
  component,
  field,
  Label,
  Node,
  RichText,
  ScrollView,
  Skeleton,
  Sprite,
  tween,
} from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import type { EquipLvRow } from '#game/config/EquipLvCfg';
import { TaskId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GuideStep } from '#game/vo/GuideStep';
import { showAttributes } from '../attributes';
import { celebrate } from '../celebrate';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { paint } from '../paint';
import { M20Equipitem } from './M20Equipitem';
import { raisePiece } from './raisePiece';
import { unlockText } from './unlockText';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_EquipInfo': M20_Pop_EquipInfo;
  }
}

/** One piece of equipment: what it does, what its levels bring, and the way to the next one. */
@component('M20_Pop_EquipInfo')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_EquipInfo extends Pop<MVC.OpenArgs<{ equipid: number }>> {
  @field(Label) title!: Label;
  @field(M20Equipitem) card!: M20Equipitem;
  /** These lists begin with a row to copy. */
  @field(Node) attributes!: Node;
  @field(Node) buffs!: Node;
  @field(Button) btnUpgrade!: Button;
  @field(Label) upgradeText!: Label;
  @field(Node) price!: Node;
  @field(Sprite) priceIcon!: Sprite;
  @field(Label) priceAmount!: Label;
  @field(Label) lockTips!: Label;
  /** On the card, in the place of its fragments. */
  @field(Node) cardLock!: Node;
  /** Light and stars around the card. */
  @field(Skeleton) levelUp!: Skeleton;

  private curlvcfg!: Readonly<EquipLvRow>;
  private readonly mode = ModeBackpackHeroModel.instance;

  /** Its param are the arguments of whoever asked for it. */
  private get equipid(): number {
    return this.param.param.equipid;
  }

  private get isLast(): boolean {
    return !Cfg.EquipLv.find({ equipId: this.equipid, lv: this.curlvcfg.lv + 1 });
  }

  override setInfo(): void {
    this.refresh();
  }

  override onShowFinish(): void {
    super.onShowFinish();
    const { userVo } = Manager.vo;
    if (userVo.guideIndex === GuideStep.OpenPiece) Notifier.send(ListenID.Common_Guide_Close);
    // Also for who had closed it without an upgrade.
    if (userVo.guideIndex !== GuideStep.Upgrade) return;
    Notifier.send(ListenID.Common_Guide_Forcus, { targetNode: this.btnUpgrade.node });
  }

  override onClose(): void {
    super.onClose();
    if (Manager.vo.userVo.guideIndex === GuideStep.LeavePiece) this.leadToLocked();
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Click handler. */
  upgrade(): void {
    if (Manager.vo.userVo.guideIndex === GuideStep.Upgrade) Notifier.send(ListenID.Common_Guide_Close);
    // Taps go on while the pop-up leaves.
    if (this.isLast || this.callClose) return;
    const short = raisePiece(this.equipid);
    if (short) this.tellShort(short);
    else {
      this.refresh();
      this.celebrate();
      this.report();
    }
  }

  private refresh(): void {
    const { equipid, mode } = this;
    const owned = mode.getEquip(equipid);
    const row = Cfg.RoleUnlock.get(equipid)!;
    this.curlvcfg = Cfg.EquipLv.find({ equipId: equipid, lv: mode.getEquipLv(equipid) })!;
    this.title.string = row.roleName;
    this.card.setInfo(equipid);
    this.lockTips.string = owned ? '' : unlockText(row, mode.fragmentsPack.has(equipid));
    this.cardLock.setActive(!owned);
    this.btnUpgrade.node.setActive(!!owned);
    this.showPrice();
    this.attributes.hideAllChildren();
    showAttributes(this.attributes, this.curlvcfg.baseAtr);
    this.showBuffs(owned?.lv ?? 0);
  }

  private showPrice(): void {
    const { isLast, price } = this;
    const [currency, amount] = this.curlvcfg.upgradeCost;
    this.upgradeText.string = isLast ? '已满级' : '升级';
    this.btnUpgrade.interactable = !isLast;
    price.setActive(!isLast);
    this.priceAmount.string = amount;
    paint(this.priceIcon, Cfg.CurrencyConfig.get(currency)!.icon);
  }

  /** What the levels unlock, with a padlock on what is still to come. */
  private showBuffs(level: number): void {
    this.buffs.hideAllChildren();
    Cfg.EquipLv.filter({ equipId: this.equipid }).forEach(({ lv, unlockBuff = 0 }, i) => {
      const buff = unlockBuff ? Cfg.Buff.get(unlockBuff) : undefined;
      if (!buff) return;
      const row = this.buffs.findOrAddChild(i).setActive(true);
      row.getComByChild(Label, 'name')!.string = buff.name;
      row.getComByChild(RichText, 'desc')!.text = buff.desc ?? '';
      const isLocked = level < lv;
      const reached = row.getComByChild(Label, 'level')!;
      reached.string = formatStr('Lv.%d', lv);
      reached.node.setActive(!isLocked);
      const frame = row.getComByChild(Sprite, 'frame')!;
      paint(frame, GameSeting.getRarity(this.mode.buffmap[buff.rarity]).blockImg);
      paint(frame.node.getComByChild(Sprite, 'icon')!, buff.icon ?? '');
      const lock = row.getChildByName('lock')!.setActive(isLocked);
      lock.getComByChild(Label, 'Label')!.string = formatStr('%d级解锁', lv);
    });
  }

  private tellShort(currencyType: number): void {
    // A second tap on what has just risen asks for nothing.
    if (this.levelUp.node.active) return;
    const args = MVC.openArgs().setParam({ currencyType });
    UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_Insufficient_Props_Tips', args);
  }

  /** The player sees which figures have risen, and what the level has unlocked. */
  private celebrate(): void {
    const { curlvcfg, attributes, buffs } = this;
    celebrate(this, this.levelUp, this.card.node);
    curlvcfg.baseAtr.forEach(([, , growth], i) => {
      if (growth) tween(attributes.children[i]).spring().start();
    });
    if (curlvcfg.unlockBuff)
      tween(buffs.children[curlvcfg.lv - 1])
        .spring()
        .start();
  }

  private report(): void {
    const { equipid } = this;
    Notifier.send(ListenID.M20_EquipUpgrade, equipid);
    Notifier.send(ListenID.Task_UpdateProgress, TaskId.Upgrade);
    const fields = { UpgradeEquipId: equipid, UpgradeEquipLv: this.curlvcfg.lv };
    Notifier.send(ListenID.Event_SendEvent, 'Upgrade', fields);
  }

  /** The guide goes on to what can still be won. */
  private leadToLocked(): void {
    const page = Notifier.call(CallID.M20_SelectEquip);
    if (!page) return;
    const { notUnlockBox } = page;
    const list = page.node.getComByPath(ScrollView, 'bg/bottom');
    list?.scrollToNode(notUnlockBox.children[0]);
    Notifier.send(ListenID.Common_Guide_Forcus, {
      targetNode: notUnlockBox.parent,
      enableclick: true,
      blockevent: true,
    });
  }
}
