import { component, director, field, Label, Node, tween } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier, PriorLowest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { GuideStep } from '#game/vo/GuideStep';
import { LobbyPage } from '../lobby/LobbyPage';
import { FULL_SET } from '../lobby/startFight';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { M20EquipitemBlock } from './M20EquipitemBlock';
import { M20EquipitemList } from './M20EquipitemList';

export enum EquipPageState {
  /** The player looks around. */
  Start = 1,
  /** He has chosen a piece, and now says which one makes way for it. */
  Equip = 2,
}

/** The guide's frame stands a little above what it points at. */
const OFFSET = { x: 0, y: 10 };

/** The player's equipment: what fights, what else he owns, and what he can still win. */
@component('M20_PrePare_Equip')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(MVC.DefaultTransition)
export class M20_PrePare_Equip extends LobbyPage {
  /** Each begins with a card to copy. */
  @field(Node) equipBox!: Node;
  @field(Node) unlockBox!: Node;
  @field(Node) notUnlockBox!: Node;
  /** Above the pieces that fight; it also says what the player has to do with them. */
  @field(Label) fittedTitle!: Label;
  /** How many fight. */
  @field(Label) fittedCount!: Label;

  stateType = EquipPageState.Start;
  /** The piece that waits for another one's place; 0 = none. */
  cutSelectEquip = 0;

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Refresh_List, this.redrawSoon, this);
    Notifier.changeListener(on, ListenID.Item_GoodsChange, this.redrawSoon, this, PriorLowest);
    Notifier.changeCall(on, CallID.M20_SelectEquip, this.getSelf, this);
  }

  override setInfo(): void {
    this.endSwap();
    this.resetAll();
    const { userVo } = Manager.vo;
    if (userVo.guideIndex === GuideStep.ToEquipment) Notifier.send(ListenID.Common_Guide_Close);
    // Also for who has closed what the last tap offered, and come back.
    if (userVo.guideIndex === GuideStep.OpenPiece) this.pointAtPiece();
  }

  resetAll(): void {
    const { userEquipPack } = ModeBackpackHeroModel.instance;
    const rows = Cfg.RoleUnlock.filter({ type: RoleKind.Equipment });
    const { fitted } = userEquipPack;
    const owned = rows.filter(({ id }) => userEquipPack.getItem(id)?.isFitOut === false);
    const locked = rows.filter(({ id, isShow, unlock }) => isShow && unlock && !userEquipPack.has(id));
    fill(this.equipBox, M20EquipitemList, fitted);
    owned.sort((a, b) => b.Count - a.Count);
    fill(this.unlockBox, M20EquipitemList, owned);
    this.unlockBox.parent!.setActive(owned.length > 0);
    locked.sort((a, b) => a.Count - b.Count);
    fill(this.notUnlockBox, M20EquipitemBlock, locked);
    this.notUnlockBox.parent!.setActive(locked.length > 0);
    this.showTitle();
    this.fittedCount.string = `${fitted.length}/${FULL_SET}`;
  }

  /** A card of those that the player owns was tapped. */
  onClickItem(card: M20EquipitemList): void {
    if (this.stateType === EquipPageState.Equip) {
      if (card.isEquip) this.swapWith(card);
      return;
    }
    for (const other of this.cards) if (other !== card) other.resetState();
    card.toggleDrop();
    const { guideIndex } = Manager.vo.userVo;
    if (guideIndex === GuideStep.OpenPiece) this.pointAt(card.btninfo);
    if (guideIndex === GuideStep.Start) this.pointAt(card.btnuse);
  }

  /** The player wants to fight with the piece: where the set is full, another one has to make way. */
  onSelectItem({ equipID }: M20EquipitemList): void {
    if (Manager.vo.userVo.guideIndex === GuideStep.Start) Notifier.send(ListenID.Common_Guide_Close);
    const { instance } = ModeBackpackHeroModel;
    if (instance.userEquipPack.fitted.length < FULL_SET) {
      instance.AssembleEquip(equipID);
      this.onFitted(equipID);
    } else {
      this.stateType = EquipPageState.Equip;
      this.cutSelectEquip = equipID;
      this.showTitle();
      for (const card of this.cards) card.resetState();
    }
  }

  protected override redraw(): void {
    this.resetAll();
  }

  private get cards(): M20EquipitemList[] {
    const shown = [this.equipBox, this.unlockBox].flatMap((box) => box.filterChild({ active: true }));
    return shown.map((card) => card.getComponent(M20EquipitemList)!);
  }

  private showTitle(): void {
    this.fittedTitle.string = this.stateType === EquipPageState.Equip ? '点击要替换的装备' : '上阵装备';
  }

  private swapWith({ equipID }: M20EquipitemList): void {
    const newcomer = this.cutSelectEquip;
    ModeBackpackHeroModel.instance.userEquipPack.replace(equipID, newcomer);
    this.endSwap();
    this.onFitted(newcomer);
  }

  private endSwap(): void {
    this.stateType = EquipPageState.Start;
    this.cutSelectEquip = 0;
  }

  private onFitted(piece: number): void {
    Manager.audio.playAudio(SoundDefine.ui_equip);
    this.resetAll();
    const card = this.cards.find(({ equipID }) => equipID === piece);
    if (card) tween(card.node).set({ scale: 0.6 }).to(0.25, { scale: 1 }, { easing: 'backOut' }).start();
  }

  private pointAtPiece(): void {
    director.nextTurn(() => {
      const targetNode = this.equipBox.children[0];
      if (this.isValid) Notifier.send(ListenID.Common_Guide_Forcus, { targetNode });
    });
  }

  private pointAt(targetNode: Node): void {
    Notifier.send(ListenID.Common_Guide_Forcus, { targetNode, offset: OFFSET });
  }

  private getSelf(): this {
    return this;
  }
}

/** A card for each piece. */
function fill(
  box: Node,
  type: typeof M20EquipitemList | typeof M20EquipitemBlock,
  pieces: readonly { id: number }[],
): void {
  pieces.forEach(({ id }, i) => {
    box
      .findOrAddChild(i)
      .setActive(true)
      .getComponent<M20EquipitemList | M20EquipitemBlock>(type)!
      .setInfo(id);
  });
  box.children.slice(pieces.length).forEach((card) => {
    card.setActive(false);
  });
}
