import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import type { Offer } from './Offer';

/** For each of the day's shares; the button shares before it is pressed. */
export function shareOffers(): Offer[] {
  const left = Manager.vo.userVo.dailyData.TT_ShareGiftView;
  return [
    {
      text: formatStr('分享领奖(%d)', left),
      isMarked: false,
      isDone: left <= 0,
      press: () =>
        Notifier.send(
          ListenID.Item_GetReward,
          Manager.items!.arrToReward([Item.Coin, 200, Item.Diamond, 100]),
        ),
    },
  ];
}
