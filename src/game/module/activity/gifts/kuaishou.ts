import { log } from '#engine';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { getShortcutState } from '#game/sdk/kuaishouShortcuts';
import type { GiftOffer } from './GiftOffer';

const { Money } = GameSeting.GoodsType;
const SHORTCUT_REWARDS = [
  { id: Item.Coin, num: 500, type: Money, rarity: 1 },
  { id: Item.Diamond, num: 100, type: Money, rarity: 2 },
];

/**
 * Returns a daily gift for using the desktop shortcut, and a one-time gift for adding the game to the list of
 * frequently used apps.
 */
export function getKuaishouGiftOffers(): GiftOffer[] {
  const { userVo } = Manager.vo;
  const today = userVo.dailyData;
  const shortcuts = getShortcutState();

  const createOffer = (
    tab: number,
    isAdded: boolean | undefined,
    isClaimed: boolean,
    addText: string,
    markClaimed: () => void,
  ) => {
    const isClaimable = !!isAdded && !isClaimed;
    return {
      text: isClaimable ? '领取奖励' : isClaimed ? '已获得奖励' : addText,
      hasRedDot: !isAdded,
      isButtonDisabled: !!isAdded && isClaimed,
      onPress: () => {
        log.info('[KsGiftPackView][onBtn]Get', tab, isClaimable);
        if (!isClaimable) {
          Notifier.send(ListenID.Ks_SetGame, tab);
          return;
        }
        markClaimed();
        Notifier.send(
          ListenID.Item_GetReward,
          SHORTCUT_REWARDS.map((reward) => ({ ...reward })),
        );
        Manager.vo.saveUserData();
        Notifier.send(ListenID.Main_ResetView);
      },
    };
  };
  const desktop = createOffer(1, shortcuts._isaddtodestop, !today.ksReward, '设置桌面', () => {
    today.ksReward = false;
  });
  const common = createOffer(2, shortcuts._isaddtocommonuse, userVo.ksCommonReward, '设置常用', () => {
    userVo.ksCommonReward = true;
  });
  return [
    { ...desktop, isHidden: !shortcuts._canAddtodesk },
    { ...common, isHidden: !shortcuts._canAddtoCommon && !userVo.ksCommonReward },
  ];
}
