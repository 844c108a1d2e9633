import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { FROM_SIDEBAR, type Offer, pay } from './Offer';

const ADDED = 'TTScenc_destop';
const PAID = 'TTDestopReward';

const tell = (text: string, count: number): void => void AlertManager.showNormalTips(formatStr(text, count));

/** For who comes by the side bar, once a day; and for the shortcut on the desktop, once ever. */
export function byteDanceOffers(): Offer[] {
  const { userVo, knapsackVo } = Manager.vo;
  const today = userVo.dailyData;
  const isFromSidebar = Notifier.call(CallID.Platform_GetScene) === FROM_SIDEBAR;
  const canTake = isFromSidebar && !today.ttNavReward;
  const isAdded = knapsackVo.has(ADDED) > 0;
  const isPaid = knapsackVo.has(PAID) > 0;

  const takeForSidebar = (): void => {
    today.ttNavReward = true;
    pay({ [Item.Diamond]: 100, [Item.Energy]: 10 });
    tell('获得钻石%d', 100);
    tell('获得体力%d', 10);
  };
  const takeForDesktop = (): void => {
    knapsackVo.addGoods(PAID, 1, GameSeting.GoodsType.System);
    pay({ [Item.Diamond]: 100, [Item.Coin]: 500 });
    tell('获得金币%d', 500);
    tell('获得钻石%d', 100);
  };
  return [
    {
      text: canTake ? '领取奖励' : isFromSidebar ? '今日已领取' : '前往',
      isMarked: canTake,
      isDone: isFromSidebar && !canTake,
      press: canTake ? takeForSidebar : () => Notifier.send(ListenID.Platform_NavigateTo),
    },
    {
      text: !isAdded ? '添加桌面' : isPaid ? '已领取' : '领取奖励',
      isMarked: isAdded && !isPaid,
      isDone: isAdded && isPaid,
      press: isAdded && !isPaid ? takeForDesktop : () => Notifier.send(ListenID.Platform_AddtoDestop),
    },
  ];
}
