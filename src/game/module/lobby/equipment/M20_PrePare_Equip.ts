import { component, director, field, Label, Node, tween } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier, PriorLowest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { GuideStep } from '#game/vo/GuideStep';
import { fillList } from '../fillList';
import { LobbyPage } from '../LobbyPage';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { EQUIPMENT_SLOT_COUNT } from '../UserEquipPack';
import { M20EquipitemBlock } from './M20EquipitemBlock';
import { M20EquipitemList } from './M20EquipitemList';

export enum EquipPageState {
  /** No piece is selected. */
  Start = 1,
  /** The player has selected a piece, and must now choose which equipped piece it replaces. */
  Equip = 2,
}

/** Steps in which the beginner guide leads the player to the details of a piece, where it can be upgraded. */
const STEPS_UNTIL_UPGRADE: readonly number[] = [GuideStep.OpenEquipmentDetails, GuideStep.Upgrade];

/** Offset of the beginner guide's frame from its target, in px. */
const GUIDE_FRAME_OFFSET = { x: 0, y: 10 };

/** Lists the player's equipment: the equipped pieces, then the other owned pieces, then the locked ones. */
@component('M20_PrePare_Equip')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(MVC.DefaultTransition)
export class M20_PrePare_Equip extends LobbyPage {
  /** Cards of the equipped pieces. The first child is the template. */
  @field(Node) equipBox!: Node;
  /** Cards of the owned pieces that aren't equipped. The first child is the template. */
  @field(Node) unlockBox!: Node;
  /** Cards of the locked pieces. The first child is the template. */
  @field(Node) notUnlockBox!: Node;
  /** Title above the equipped pieces, or the request to choose the piece that will be replaced. */
  @field(Label) fittedTitle!: Label;
  /** Number of equipped pieces and of slots, for example "5/8". */
  @field(Label) fittedCount!: Label;

  /** ID of the selected piece that will replace an equipped one, or 0. */
  cutSelectEquip = 0;

  get stateType(): EquipPageState {
    return this.cutSelectEquip ? EquipPageState.Equip : EquipPageState.Start;
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Refresh_List, this.setInfo, this);
    Notifier.changeListener(on, ListenID.Item_GoodsChange, this.scheduleContentUpdate, this, PriorLowest);
    Notifier.changeCall(on, CallID.M20_SelectEquip, this.getSelf, this);
  }

  override setInfo(): void {
    this.cutSelectEquip = 0;
    this.resetAll();
    const { userVo } = Manager.vo;
    if (userVo.guideIndex === GuideStep.OpenEquipmentTab) Notifier.send(ListenID.Common_Guide_Close);
    this.continueGuideToUpgrade();
  }

  resetAll(): void {
    const { userEquipPack } = ModeBackpackHeroModel.instance;
    const rows = Cfg.RoleUnlock.filter({ type: RoleType.Equipment });
    const { equipmentInUse } = userEquipPack;
    const owned = rows.filter(({ id }) => userEquipPack.getItem(id)?.isFitOut === false);
    const locked = rows.filter(({ id, isShow, unlock }) => isShow && unlock && !userEquipPack.has(id));
    showEquipmentCards(this.equipBox, M20EquipitemList, equipmentInUse);
    owned.sort((a, b) => b.Count - a.Count);
    showEquipmentCards(this.unlockBox, M20EquipitemList, owned);
    this.unlockBox.parent!.setActive(owned.length > 0);
    locked.sort((a, b) => a.Count - b.Count);
    showEquipmentCards(this.notUnlockBox, M20EquipitemBlock, locked);
    this.notUnlockBox.parent!.setActive(locked.length > 0);
    this.showTitle();
    this.fittedCount.string = `${equipmentInUse.length}/${EQUIPMENT_SLOT_COUNT}`;
  }

  /** Called when the player taps the card of an owned piece. */
  onClickItem(card: M20EquipitemList): void {
    if (this.stateType === EquipPageState.Equip) {
      if (card.isEquip) this.replaceEquippedPiece(card);
      return;
    }
    for (const other of this.visibleEquipmentCards) if (other !== card) other.resetState();
    card.toggleDropDown();
    const { guideIndex } = Manager.vo.userVo;
    if (!card.dropNode.active) this.continueGuideToUpgrade();
    else if (STEPS_UNTIL_UPGRADE.includes(guideIndex)) this.pointGuideAt(card.btninfo);
    if (guideIndex === GuideStep.Start) this.pointGuideAt(card.btnuse);
  }

  /** Equips a piece. If all slots are taken, the player must choose which equipped piece it replaces. */
  onSelectItem({ equipID }: M20EquipitemList): void {
    if (Manager.vo.userVo.guideIndex === GuideStep.Start) Notifier.send(ListenID.Common_Guide_Close);
    const { instance } = ModeBackpackHeroModel;
    if (instance.userEquipPack.hasEmptySlot) {
      instance.AssembleEquip(equipID);
      this.onEquipped(equipID);
    } else {
      this.cutSelectEquip = equipID;
      this.showTitle();
      for (const card of this.visibleEquipmentCards) card.resetState();
    }
  }

  /**
   * Points the beginner guide at a piece until the player has upgraded one. Called each time the player opens this
   * page, or closes the drop-down or the details of a piece.
   */
  continueGuideToUpgrade(): void {
    if (STEPS_UNTIL_UPGRADE.includes(Manager.vo.userVo.guideIndex)) this.pointGuideAtUpgradableCard();
  }

  protected override updateContent(): void {
    this.resetAll();
  }

  private get visibleEquipmentCards(): M20EquipitemList[] {
    const visibleCards = [this.equipBox, this.unlockBox].flatMap((box) => box.filterChild({ active: true }));
    return visibleCards.map((card) => card.getComponent(M20EquipitemList)!);
  }

  private showTitle(): void {
    this.fittedTitle.string = this.stateType === EquipPageState.Equip ? '点击要替换的装备' : '上阵装备';
  }

  private replaceEquippedPiece({ equipID }: M20EquipitemList): void {
    const newPiece = this.cutSelectEquip;
    ModeBackpackHeroModel.instance.userEquipPack.replace(equipID, newPiece);
    this.cutSelectEquip = 0;
    this.onEquipped(newPiece);
  }

  private onEquipped(piece: number): void {
    Manager.audio.playAudio(SoundDefine.ui_equip);
    this.resetAll();
    this.continueGuideToUpgrade();
    const card = this.visibleEquipmentCards.find(({ equipID }) => equipID === piece);
    if (card) tween(card.node).set({ scale: 0.6 }).to(0.25, { scale: 1 }, { easing: 'backOut' }).start();
  }

  /** Points at the first piece that the player can upgrade, or at the first one if there are not enough fragments. */
  private pointGuideAtUpgradableCard(): void {
    director.callOnNextFrame(() => {
      if (!this.isValid) return;
      const { visibleEquipmentCards: cards } = this;
      const card = cards.find(({ upgradeNode }) => upgradeNode.active) ?? cards.at(0);
      Notifier.send(ListenID.Common_Guide_Forcus, { targetNode: card?.node });
    });
  }

  private pointGuideAt(targetNode: Node): void {
    Notifier.send(ListenID.Common_Guide_Forcus, { targetNode, offset: GUIDE_FRAME_OFFSET });
  }
}

/** Shows a card of the given type for each piece of equipment. */
function showEquipmentCards(
  box: Node,
  type: typeof M20EquipitemList | typeof M20EquipitemBlock,
  pieces: readonly { id: number }[],
): void {
  fillList(box, pieces, (card, { id }) =>
    card.getComponent<M20EquipitemList | M20EquipitemBlock>(type)!.setInfo(id),
  );
}
