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
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GuideStep } from '#game/vo/GuideStep';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { showAttributes } from '../showAttributes';
import { celebrateLevelUp, showMissingGoods } from '../upgradeFeedback';
import { getUnlockConditionText } from './getUnlockConditionText';
import { M20Equipitem } from './M20Equipitem';
import { upgradeEquipment } from './upgradeEquipment';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_EquipInfo': M20_Pop_EquipInfo;
  }
}

/**
 * Shows the details of a piece of equipment: its attributes, the buffs that its levels unlock, and the price of an
 * upgrade.
 */
@component('M20_Pop_EquipInfo')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_EquipInfo extends Pop<MVC.OpenArgs<{ equipid: number }>> {
  @field(Label) title!: Label;
  @field(M20Equipitem) card!: M20Equipitem;
  /** List of the attributes. The first child is the template for the rows. */
  @field(Node) attributes!: Node;
  /** List of the buffs that the levels unlock. The first child is the template for the rows. */
  @field(Node) buffs!: Node;
  @field(Button) btnUpgrade!: Button;
  @field(Label) upgradeText!: Label;
  @field(Node) price!: Node;
  @field(Sprite) priceIcon!: Sprite;
  @field(Label) priceAmount!: Label;
  @field(Label) lockTips!: Label;
  /** Covers the fragments on the card while the piece is locked. */
  @field(Node) cardLock!: Node;
  /** Light effect around the card after an upgrade. */
  @field(Skeleton) levelUp!: Skeleton;

  private curlvcfg!: Readonly<EquipLvRow>;
  private readonly mode = ModeBackpackHeroModel.instance;

  /** ID of the displayed equipment. `this.param` is the caller's whole `OpenArgs` object, which has its own `param`. */
  private get equipid(): number {
    return this.param.param.equipid;
  }

  private get isMaxLevel(): boolean {
    return !Cfg.EquipLv.find({ equipId: this.equipid, lv: this.curlvcfg.lv + 1 });
  }

  override setInfo(): void {
    this.refresh();
  }

  override onShowFinish(): void {
    super.onShowFinish();
    const { userVo } = Manager.vo;
    // Locked equipment has no upgrade button, so the beginner guide doesn't continue here.
    if (!this.btnUpgrade.node.active) return;
    if (userVo.guideIndex === GuideStep.OpenEquipmentDetails) Notifier.send(ListenID.Common_Guide_Close);
    // The beginner guide points at the upgrade button each time this view opens, until the player has upgraded the
    // piece.
    if (userVo.guideIndex !== GuideStep.Upgrade) return;
    Notifier.send(ListenID.Common_Guide_Forcus, { targetNode: this.btnUpgrade.node });
  }

  override onClose(): void {
    super.onClose();
    Notifier.call(CallID.M20_SelectEquip)?.continueGuideToUpgrade();
    if (Manager.vo.userVo.guideIndex === GuideStep.CloseEquipmentDetails) this.pointAtLockedEquipment();
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Click handler for the upgrade button. */
  upgrade(): void {
    if (Manager.vo.userVo.guideIndex === GuideStep.Upgrade) Notifier.send(ListenID.Common_Guide_Close);
    // Ignore taps while the view is closing, because the button still reacts.
    if (this.isMaxLevel || this.callClose) return;
    const missingGoodsId = upgradeEquipment(this.equipid);
    if (missingGoodsId) showMissingGoods(missingGoodsId, this.levelUp);
    else {
      this.refresh();
      this.celebrateUpgrade();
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
    this.lockTips.string = owned ? '' : getUnlockConditionText(row, mode.fragmentsPack.has(equipid));
    this.cardLock.setActive(!owned);
    this.btnUpgrade.node.setActive(!!owned);
    this.showUpgradePrice();
    showAttributes(this.attributes, this.curlvcfg.baseAtr);
    this.showBuffs(owned?.lv ?? 0);
  }

  private showUpgradePrice(): void {
    const { isMaxLevel, price } = this;
    const [currency, amount] = this.curlvcfg.upgradeCost;
    this.upgradeText.string = isMaxLevel ? '已满级' : '升级';
    this.btnUpgrade.interactable = !isMaxLevel;
    price.setActive(!isMaxLevel);
    this.priceAmount.string = amount;
    loadImageIntoSprite(this.priceIcon, Cfg.CurrencyConfig.get(currency)!.icon);
  }

  /** Lists the buffs that the levels unlock. Locked buffs have a padlock. */
  private showBuffs(level: number): void {
    this.buffs.hideAllChildren();
    Cfg.EquipLv.filter({ equipId: this.equipid }).forEach(({ lv, unlockBuff = 0 }, i) => {
      const buff = unlockBuff ? Cfg.Buff.get(unlockBuff) : undefined;
      if (!buff) return;
      const row = this.buffs.findOrAddChild(i).setActive(true);
      row.getComByChild(Label, 'name')!.string = buff.name;
      row.getComByChild(RichText, 'desc')!.text = buff.desc ?? '';
      const isLocked = level < lv;
      const levelLabel = row.getComByChild(Label, 'level')!;
      levelLabel.string = formatStr('Lv.%d', lv);
      levelLabel.node.setActive(!isLocked);
      const frame = row.getComByChild(Sprite, 'frame')!;
      loadImageIntoSprite(frame, GameSeting.getRarity(this.mode.buffmap[buff.rarity]).blockImg);
      loadImageIntoSprite(frame.node.getComByChild(Sprite, 'icon')!, buff.icon ?? '');
      const lock = row.getChildByName('lock')!.setActive(isLocked);
      lock.getComByChild(Label, 'Label')!.string = formatStr('%d级解锁', lv);
    });
  }

  /** Highlights the increased attributes and the newly unlocked buff. */
  private celebrateUpgrade(): void {
    const { curlvcfg, attributes, buffs } = this;
    celebrateLevelUp(this, this.levelUp, this.card.node);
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

  /** Scrolls to the locked equipment, which the beginner guide explains next. */
  private pointAtLockedEquipment(): void {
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
