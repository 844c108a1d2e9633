import { Color, Label, tween } from '#engine';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { PackState, RoundStatus } from '../../game/definitions';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';
import { OFFER_REFRESH_PRICE_IN_SILVER } from './BackpackOffers';
import { sellSpareItems } from './backpackBuffs';

const UNAFFORDABLE_PRICE_COLOR = new Color(255, 90, 80);

/** Controls the visibility, the labels and the actions of the buttons around the backpack. */
export class BackpackButtons {
  /** Whether a wave is about to start. From then on, the backpack can't be changed any more. */
  isWaveStarting = false;

  constructor(private readonly view: M20_Fight_PackView) {}

  performAction(action: string): void {
    this.actions[action]?.();
  }

  private readonly actions: Record<string, (() => void) | undefined> = {
    Reset: () => this.view.offers.refresh(),
    VideoReset: () => this.giveAdReward(() => this.view.offers.refreshAfterAd()),
    getADGrid: () => this.giveAdReward(() => void this.view.offers.addGridPieceToOffers()),
    SetBlockEnd: () => this.view.backpackExpansion.addGridPiecesToBackpack(),
    StartGame: () => this.startWave(),
    SettingView: () => UIManager.OpenInQueue('ui/setting/SettingView'),
    UnlockStore: () => this.view.storageSlot.offerUnlock(),
    showadgame: () => UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_AdSsGame'),
  };

  /**
   * Gives the player the items for a rewarded ad. If the ad was late and the wave has already started, the player gets a
   * coupon instead, because the offers are replaced before the backpack opens again.
   */
  private giveAdReward(addItems: () => void): void {
    if (this.isWaveStarting) Manager.AD?.grantCompensationCoupon();
    else addItems();
  }

  /** Called when the backpack opens. */
  open(): void {
    this.isWaveStarting = false;
    this.view.btnLayout.setAttribute({ active: true, scaleY: 1 });
    this.updateButtons();
  }

  updateButtons(): void {
    const { game, btnLayout, packState, AllButton, adgame, GridNode, tutorial, offers } = this.view;
    const { freeTime, adRefreshEquip, adGrid = 0 } = game.rVo;
    const isExtending = packState === PackState.Extending;
    for (const button of btnLayout.children) button.setActive((button.name === 'BlockEnd') === isExtending);
    const [video, , refresh] = AllButton;
    const price = refresh.getComByChild(Label, 'num')!;
    price.string = freeTime > 0 ? '免费' : String(OFFER_REFRESH_PRICE_IN_SILVER);
    price.node.color = offers.canAffordRefresh ? Color.WHITE : UNAFFORDABLE_PRICE_COLOR;
    if (adRefreshEquip <= 0) video.setActive(false);
    const [, , , level3Weight] = Manager.vo.switchVo.adRefreshEquip;
    video.getComByChild(Label, 'title')!.string =
      adRefreshEquip < 100 ? formatStr('%s(%d)', '刷新', adRefreshEquip) : '刷新';
    video.getComByChild(Label, 'Label')!.string = formatStr(
      '必出2%s装备%s',
      level3Weight > 0 ? '或3级' : '',
      offers.canOfferGridPieceForAd ? '和格子' : '',
    );
    adgame.setActive(!!game.mode.adGameSS && quorinSdk.isByteDance);
    GridNode.setActive(Manager.vo.userVo.gameCount >= 2 && adGrid > 0 && offers.canAddGridPiece);
    GridNode.getComByChild(Label, 'num')!.string = `x${adGrid}`;
    tutorial.hideButtonsNotYetIntroduced();
  }

  /** Starts the wave. Further taps on the button are ignored. */
  private startWave(): void {
    const { view } = this;
    // The hen's eggs may still be loading. The player would lose their items if they only appeared during the wave,
    // because new offers replace all spare items before the backpack opens again.
    if (this.isWaveStarting || UIManager.isBlockedByLoading) return;
    if (!view.hasWeapon) {
      void AlertManager.showNormalTips('需要装备武器才可以开战');
      return;
    }
    if (view.tutorial.preventsWaveStart) {
      // The tap on this button has hidden the step that the player still has to finish.
      Manager.guide?.showAgain();
      void AlertManager.showNormalTips('先完成引导');
      return;
    }
    this.isWaveStarting = true;
    const { btnLayout } = view;
    tween(btnLayout)
      .stopLast()
      .to(0.1, { scaleY: 0 })
      .call(() => btnLayout.setActive(false))
      .start();
    view.runLater(sellSpareItems(view), () => {
      // Drop the item that the player may still be holding with another finger.
      view.itemDrag.drop();
      for (const item of view.equipment) item.clearSpecialBuff();
      for (const item of view.equipment) item.onFight_RoundState(RoundStatus.BATTLE);
      view.hide();
      view.tutorial.onWaveStarted();
      view.game.bronMonsterMgr!.changeGameStatus(RoundStatus.BATTLE);
    });
  }
}
