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
import { loadImageIntoSprite } from '#game/module/lobby/loadImageIntoSprite';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { M20Prop_Equip } from '../game/items/M20Prop_Equip';

interface VariantChoice {
  prop: M20Prop_Equip;
  /** Table rows of the possible variants. The normal variant comes first. */
  list: readonly Readonly<EquipMergeLvRow>[];
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Fight_Equip5View': M20_Fight_Equip5View;
  }
}

/** Background images for the first card, the second card and all further cards. */
const CARD_BACKGROUND_NAMES = ['bg_buff_08', 'bg_buff_06', 'bg_buff_07'];

/**
 * Lets the player choose between the variants of a piece of equipment above merge level 3. The equipment is only
 * upgraded after the choice.
 */
@component('M20_Fight_Equip5View')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Fight_Equip5View extends Pop<VariantChoice> {
  @field(Node) cards!: Node;

  override setInfo(): void {
    const { prop, list } = this.param;
    // The player may have left the run while this view was waiting in the queue.
    if (!prop.isValid) {
      this.close();
      return;
    }
    this.cards.hideAllChildren();
    for (const [i, row] of list.entries()) this.showVariantCard(row, i);
    this.sendEvent('show');
  }

  private showVariantCard(row: Readonly<EquipMergeLvRow>, i: number): void {
    const card = this.cards.findOrAddChild(i).setActive(true);
    loadImageIntoSprite(
      card.getComponent(Sprite)!,
      `img/ModeBackpackHero/ui/${CARD_BACKGROUND_NAMES[i] ?? CARD_BACKGROUND_NAMES.at(-1)}`,
    );
    loadImageIntoSprite(card.getComByChild(Sprite, 'icon')!, row.icon);
    card.getComByChild(Label, 'name')!.string = row.name;
    const { packDesc, desc = '' } = this.param.prop.roleCfg;
    card.getComByChild(RichText, 'desc')!.text = row.desc ?? packDesc ?? desc;
    const button = card.getComByPath(Button, 'layout/btn')!;
    button.clickEvents[0].customEventData = String(i);
    const remainingAdCount = this.getRemainingAdCount(row, i);
    card.getChildByPath('layout/btn/layout/videoicon')!.setActive(remainingAdCount !== 0);
    const tips = card.getComByPath(RichText, 'layout/unlocktips')!;
    tips.text =
      remainingAdCount > 0 ? formatStr('<b><color=#FFDD42>%d</color>次后永久解锁</b>', remainingAdCount) : '';
  }

  /**
   * Returns how many more rewarded ads the player has to watch until the variant is free forever. Returns -1 if the
   * variant always requires an ad.
   */
  private getRemainingAdCount(row: Readonly<EquipMergeLvRow>, i: number): number {
    const { equip3selectAd: requiredAdCount } = Manager.vo.switchVo;
    if (i === 0 || row.lv !== 4) return 0;
    return requiredAdCount === -1
      ? -1
      : Math.max(0, requiredAdCount - Manager.vo.knapsackVo.has(getWatchedAdCountKey(row)));
  }

  onClickSelect(_event: unknown, index: string): void {
    const i = Number(index);
    const row = this.param.list[i];
    if (this.getRemainingAdCount(row, i) === 0) {
      this.upgradeItemTo(row);
      return;
    }
    this.sendEvent('click', row);
    Notifier.send(ListenID.Ad_ShowVideo, (code) => {
      if (code !== VideoAdCode.COMPLETE) return;
      // Count the ad even if the view was closed while the ad was playing.
      Manager.vo.knapsackVo.addGoods(getWatchedAdCountKey(row));
      if (!this.isValid) return;
      this.sendEvent('success', row);
      this.upgradeItemTo(row);
    });
  }

  private upgradeItemTo(row: Readonly<EquipMergeLvRow>): void {
    const { prop } = this.param;
    // Ignore taps while the view is closing, because the buttons still react.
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

/**
 * Returns the storage key for the number of rewarded ads watched to unlock a variant. The number is kept across runs.
 */
const getWatchedAdCountKey = ({ equipId, id }: Readonly<EquipMergeLvRow>): string =>
  `Equip5UnlockAd_${equipId}_${id}`;
