import { component, field, RichText, Sprite } from '#engine';
import { VideoButton } from '#game/component/UI/rewardButtons';
import { PayId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { loadImageIntoSprite } from '#game/module/lobby/loadImageIntoSprite';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { PropType } from '../game/definitions';
import type { M20Prop } from '../game/items/M20Prop';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_GetGrid': M20_Pop_GetGrid;
  }
}

/** Titles and descriptions for items that require a rewarded ad, by item type. */
const AD_OFFER_TEXTS: Record<PropType, { title: string; desc: (item: M20Prop) => string }> = {
  [PropType.Block]: {
    title: '额外背包格子',
    desc: () => '<outline color=black width=2>观看视频，获得额外的背包格子!</outline>',
  },
  [PropType.MergeEquipment]: {
    title: '获得3级装备',
    desc: ({ mergeCfg }) =>
      formatStr('<outline color=black width=2>观看视频，获得%s!</outline>', mergeCfg.name),
  },
  [PropType.Gem]: { title: '获得宝石', desc: ({ mergeCfg }) => mergeCfg.desc ?? '' },
};

/** Offers the player an item in exchange for a rewarded ad. */
@component('M20_Pop_GetGrid')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GetGrid extends Pop<M20Prop> {
  @field(Sprite) img!: Sprite;
  @field(RichText) Label_tips!: RichText;

  override setInfo(): void {
    const item = this.param;
    // Don't offer the item if the wave has started while this view was loading, because new offers will replace the
    // item before the backpack opens again.
    if (!item.isValid || item.packView.buttons.isWaveStarting) {
      this.close();
      return;
    }
    const { propType, blockType, mergeCfg, roleCfg } = item;
    const [shapes, button] = this.nodeArr;
    const { title, desc } = AD_OFFER_TEXTS[propType!];
    this.labelArr[0].string = title;
    this.Label_tips.text = desc(item);
    const isGridPiece = propType === PropType.Block;
    for (const shape of shapes.children) shape.setActive(isGridPiece && shape.name === String(blockType));
    this.img.node.setActive(!isGridPiece);
    if (!isGridPiece) loadImageIntoSprite(this.img, mergeCfg.res);
    const videoButton = button.getComponent(VideoButton)!;
    videoButton.viewScene = `BagAdGetGrid_${roleCfg.type}`;
    videoButton.eventPram = { unlockID: roleCfg.id };
    void this.offerStarterPack();
  }

  /**
   * Adds an offer for the starter pack to this view, if the platform supports purchases and the player hasn't bought
   * the pack yet.
   */
  private async offerStarterPack(): Promise<void> {
    if (!quorinSdk.hasPay || Manager.Shop?.checkOrder(PayId.NewUserPack) !== 0) return;
    const offerNode = await Manager.loader.loadPrefab('ui/shop/Shop_QuickBuy');
    if (this.isValid) offerNode.parent = this.node.getChildByPath('bg/content');
    else offerNode.destroy();
  }

  onClickReward(): void {
    const { param: item } = this;
    if (item.propType === PropType.Gem) {
      item.game.rVo.gemAppearBegin[item.roleCfg.rarity]--;
      item.game.gemGetNum(item.roleCfg.id, 1);
    }
    if (item.isValid) item.setUnlock();
    this.close();
  }

  override onClickFrame(): void {
    this.close();
  }
}
