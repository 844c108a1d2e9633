import { log } from '#engine';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { Offer } from './Offer';

/** What the host's adapter knows of the game's places there. */
interface Places {
  _canAddtodesk?: boolean;
  _isaddtodestop?: boolean;
  _canAddtoCommon?: boolean;
  _isaddtocommonuse?: boolean;
}

const { Money } = GameSeting.GoodsType;
const REWARDS = [
  { id: Item.Coin, num: 500, type: Money, rarity: 1 },
  { id: Item.Diamond, num: 100, type: Money, rarity: 2 },
];

/** For the desktop's shortcut, once a day; and for a place in common use, once ever. */
export function kuaishouOffers(): Offer[] {
  const { userVo } = Manager.vo;
  const today = userVo.dailyData;
  const places = quorinSdk.sdk as Places;

  const offer = (
    tab: number,
    isThere: boolean | undefined,
    isPaid: boolean,
    ask: string,
    mark: () => void,
  ) => {
    const isClaimable = !!isThere && !isPaid;
    return {
      text: isClaimable ? '领取奖励' : isPaid ? '已获得奖励' : ask,
      isMarked: !isThere,
      isDone: !!isThere && isPaid,
      press: () => {
        log.info('[KsGiftPackView][onBtn]Get', tab, isClaimable);
        if (!isClaimable) {
          Notifier.send(ListenID.Ks_SetGame, tab);
          return;
        }
        mark();
        Manager.vo.saveUserData();
        Notifier.send(
          ListenID.Item_GetReward,
          REWARDS.map((reward) => ({ ...reward })),
        );
        Notifier.send(ListenID.Main_ResetView);
      },
    };
  };
  const desktop = offer(1, places._isaddtodestop, !today.ksReward, '设置桌面', () => {
    today.ksReward = false;
  });
  const common = offer(2, places._isaddtocommonuse, userVo.ksCommonReward, '设置常用', () => {
    userVo.ksCommonReward = true;
  });
  return [
    { ...desktop, isMissing: !places._canAddtodesk },
    { ...common, isMissing: !places._canAddtoCommon && !userVo.ksCommonReward },
  ];
}
