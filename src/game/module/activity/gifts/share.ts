import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import type { GiftOffer } from './GiftOffer';

/**
 * Returns the gift for sharing the game, which is available several times a day. The button shares the game before it
 * calls `onPress`.
 */
export function getShareGiftOffers(): GiftOffer[] {
  const remainingShares = Manager.vo.userVo.dailyData.TT_ShareGiftView;
  return [
    {
      text: formatStr('分享领奖(%d)', remainingShares),
      hasRedDot: false,
      isButtonDisabled: remainingShares <= 0,
      onPress: () => {
        Notifier.send(
          ListenID.Item_GetReward,
          Manager.items!.arrToReward([Item.Coin, 200, Item.Diamond, 100]),
        );
        Manager.vo.saveUserData();
      },
    },
  ];
}
