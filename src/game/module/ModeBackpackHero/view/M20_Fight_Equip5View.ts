import { Button, component, field, Label, Node, RichText, Sprite } from '#engine';
import { CallID } from '#game/CallID';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { BuffId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { M20Prop_Equip } from '../game/items/M20Prop_Equip';
import { paint } from '../paint';

interface Choice {
  prop: M20Prop_Equip;
  /** The plain row first. */
  list: readonly Readonly<EquipMergeLvRow>[];
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Fight_Equip5View': M20_Fight_Equip5View;
  }
}

/** The cards' backgrounds, by their places. */
const CARDS = ['bg_buff_08', 'bg_buff_06', 'bg_buff_07'];

/** Which way a piece goes beyond level 3. Its merge waits for the answer. */
@component('M20_Fight_Equip5View')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Fight_Equip5View extends Pop<Choice> {
  @field(Node) cards!: Node;

  override setInfo(): void {
    const { prop, list } = this.param;
    // The run was left meanwhile.
    if (!prop.isValid) {
      this.close();
      return;
    }
    this.cards.hideAllChildren();
    for (const [i, row] of list.entries()) this.showCard(row, i);
    this.sendEvent('show');
  }

  private showCard(row: Readonly<EquipMergeLvRow>, i: number): void {
    const card = this.cards.findOrAddChild(i).setActive(true);
    paint(card.getComponent(Sprite)!, `img/ModeBackpackHero/ui/${CARDS[i] ?? CARDS.at(-1)}`);
    paint(card.getComByChild(Sprite, 'icon')!, row.icon);
    card.getComByChild(Label, 'name')!.string = row.name;
    card.getComByChild(RichText, 'desc')!.text = row.desc ?? this.param.prop.roleCfg.desc ?? '';
    const button = card.getComByPath(Button, 'layout/btn')!;
    button.clickEvents[0].customEventData = String(i);
    const left = this.videosFor(row, i);
    card.getChildByPath('layout/btn/layout/videoicon')!.setActive(left !== 0);
    const tips = card.getComByPath(RichText, 'layout/unlocktips')!;
    tips.text = left > 0 ? formatStr('<b><color=#FFDD42>%d</color>次后永久解锁</b>', left) : '';
  }

  /** Videos until the row is free for ever; -1 = it always takes one. */
  private videosFor(row: Readonly<EquipMergeLvRow>, i: number): number {
    const { equip3selectAd: needed } = Manager.vo.switchVo;
    if (i === 0 || row.lv !== 4) return 0;
    return needed === -1 ? -1 : Math.max(0, needed - Manager.vo.knapsackVo.has(keyOf(row)));
  }

  onClickSelect(_event: unknown, place: string): void {
    const i = Number(place);
    const row = this.param.list[i];
    if (this.videosFor(row, i) === 0) {
      this.choose(row);
      return;
    }
    this.sendEvent('click', row);
    Notifier.send(ListenID.Ad_ShowVideo, (code) => {
      if (code !== VideoAdCode.COMPLETE) return;
      // A late one counts for the next piece.
      Manager.vo.knapsackVo.addGoods(keyOf(row));
      if (!this.isValid) return;
      this.sendEvent('success', row);
      this.choose(row);
    });
  }

  private choose(row: Readonly<EquipMergeLvRow>): void {
    const { prop } = this.param;
    // A second tap, while the view closes.
    if (this.callClose) return;
    if (prop.isValid) {
      prop.upgrade(row);
      prop.buffMgr?.get(BuffId.GemRing)?.excute();
    }
    this.close();
  }

  sendEvent(Type: string, row?: Readonly<EquipMergeLvRow>): void {
    Notifier.send(ListenID.Event_SendEvent, 'reward_btn', {
      Type,
      Scelect: row && `MergeEquip${row.id}`,
      Scene: this.node.name,
      ADType: Notifier.call(CallID.Ad_VideoType),
      ...Notifier.call(CallID.Fight_GetCutGameData),
    });
  }
}

/** Counts the videos for a way of a piece, in all runs. */
const keyOf = ({ equipId, id }: Readonly<EquipMergeLvRow>): string => `Equip5UnlockAd_${equipId}_${id}`;
