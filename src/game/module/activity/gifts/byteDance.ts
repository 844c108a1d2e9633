import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { InventoryFlag } from '#game/StorageID';
import { SIDEBAR_LAUNCH_SCENE_ID } from '#game/sdk/launchScenes';
import { type GiftOffer, grantGoods } from './GiftOffer';

const SHORTCUT_REWARD_CLAIMED_KEY = 'TTDestopReward';

const showTipWithCount = (text: string, count: number): void =>
  void AlertManager.showNormalTips(formatStr(text, count));

/**
 * Returns a daily gift for starting the game from the side bar, and a one-time gift for adding the desktop shortcut.
 */
export function getByteDanceGiftOffers(): GiftOffer[] {
  const { userVo, knapsackVo } = Manager.vo;
  const today = userVo.dailyData;
  const isFromSidebar = Notifier.call(CallID.Platform_GetScene) === SIDEBAR_LAUNCH_SCENE_ID;
  const canClaimSidebarReward = isFromSidebar && !today.ttNavReward;
  const isShortcutAdded = knapsackVo.has(InventoryFlag.DouyinDesktopShortcut) > 0;
  const isDesktopRewardClaimed = knapsackVo.has(SHORTCUT_REWARD_CLAIMED_KEY) > 0;

  const claimSidebarReward = (): void => {
    today.ttNavReward = true;
    grantGoods({ [Item.Diamond]: 100, [Item.Energy]: 10 });
    showTipWithCount('获得钻石%d', 100);
    showTipWithCount('获得体力%d', 10);
  };
  const claimDesktopReward = (): void => {
    knapsackVo.addGoods(SHORTCUT_REWARD_CLAIMED_KEY, 1, GameSeting.GoodsType.System);
    grantGoods({ [Item.Diamond]: 100, [Item.Coin]: 500 });
    showTipWithCount('获得金币%d', 500);
    showTipWithCount('获得钻石%d', 100);
  };
  return [
    {
      text: canClaimSidebarReward ? '领取奖励' : isFromSidebar ? '今日已领取' : '前往',
      hasRedDot: canClaimSidebarReward,
      isButtonDisabled: isFromSidebar && !canClaimSidebarReward,
      onPress: canClaimSidebarReward ? claimSidebarReward : () => Notifier.send(ListenID.Platform_NavigateTo),
    },
    {
      text: !isShortcutAdded ? '添加桌面' : isDesktopRewardClaimed ? '已领取' : '领取奖励',
      hasRedDot: isShortcutAdded && !isDesktopRewardClaimed,
      isButtonDisabled: isShortcutAdded && isDesktopRewardClaimed,
      onPress:
        isShortcutAdded && !isDesktopRewardClaimed
          ? claimDesktopReward
          : () => Notifier.send(ListenID.Platform_AddtoDestop),
    },
  ];
}
