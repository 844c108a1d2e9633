import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { DESKTOP_LAUNCH_SCENE_ID, SIDEBAR_LAUNCH_SCENE_ID } from '#game/sdk/launchScenes';
import { type GiftOffer, grantGoods } from './GiftOffer';

/**
 * Returns two daily gifts: one for starting the game from the side bar, and one for starting it from the desktop
 * shortcut.
 */
export function getBilibiliGiftOffers(): GiftOffer[] {
  const today = Manager.vo.userVo.dailyData;
  const scene = Notifier.call(CallID.Platform_GetScene);
  const canClaimSidebarReward = !today.blNavReward && scene === SIDEBAR_LAUNCH_SCENE_ID;
  const canClaimDesktopReward = !today.blDeskReward && scene === DESKTOP_LAUNCH_SCENE_ID;
  const isAdded = !!Notifier.call(CallID.Platform_CanAddDestop);

  const claimSidebarReward = (): void => {
    today.blNavReward = true;
    grantGoods({ [Item.Diamond]: 100, [Item.Energy]: 10 });
    void AlertManager.showNormalTips(formatStr('获得钻石%d，获得体力%d', 100, 10));
  };
  const claimDesktopReward = (): void => {
    today.blDeskReward = true;
    grantGoods({ [Item.Diamond]: 100, [Item.Coin]: 500 });
    void AlertManager.showNormalTips(formatStr('获得金币%d，获得钻石%d', 500, 100));
  };
  const deskText = isAdded ? '桌面进来领取奖励' : '添加桌面';
  return [
    {
      text: today.blNavReward ? '今日已领取' : canClaimSidebarReward ? '领取奖励' : '前往',
      hasRedDot: canClaimSidebarReward,
      isButtonDisabled: today.blNavReward,
      onPress: canClaimSidebarReward ? claimSidebarReward : () => Notifier.send(ListenID.Platform_NavigateTo),
      // A player who has come from the sidebar gets the gift even if Bilibili hasn't confirmed that it has a sidebar.
      isHidden: !canClaimSidebarReward && !Notifier.call(CallID.Platform_CanNavigateTo),
    },
    {
      text: today.blDeskReward ? '今日已领取' : canClaimDesktopReward ? '领取奖励' : deskText,
      hasRedDot: canClaimDesktopReward,
      isButtonDisabled: today.blDeskReward,
      onPress: canClaimDesktopReward
        ? claimDesktopReward
        : () => Notifier.send(ListenID.Platform_AddtoDestop),
    },
  ];
}
