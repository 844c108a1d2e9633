import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { FROM_DESKTOP, FROM_SIDEBAR, type Offer, pay } from './Offer';

/** For who comes by the side bar, and for who comes by the desktop's shortcut: each once a day. */
export function bilibiliOffers(): Offer[] {
  const today = Manager.vo.userVo.dailyData;
  const scene = Notifier.call(CallID.Platform_GetScene);
  const canTakeNav = !today.blNavReward && scene === FROM_SIDEBAR;
  const canTakeDesk = !today.blDeskReward && scene === FROM_DESKTOP;
  const isAdded = !!Notifier.call(CallID.Platform_CanAddDestop);

  const takeForSidebar = (): void => {
    today.blNavReward = true;
    pay({ [Item.Diamond]: 100, [Item.Energy]: 10 });
    void AlertManager.showNormalTips(formatStr('获得钻石%d，获得体力%d', 100, 10));
  };
  const takeForDesktop = (): void => {
    today.blDeskReward = true;
    pay({ [Item.Diamond]: 100, [Item.Coin]: 500 });
    void AlertManager.showNormalTips(formatStr('获得金币%d，获得钻石%d', 500, 100));
  };
  const deskText = isAdded ? '桌面进来领取奖励' : '添加桌面';
  return [
    {
      text: today.blNavReward ? '今日已领取' : canTakeNav ? '领取奖励' : '前往',
      isMarked: canTakeNav,
      isDone: today.blNavReward,
      press: canTakeNav ? takeForSidebar : () => Notifier.send(ListenID.Platform_NavigateTo),
      isMissing: !Notifier.call(CallID.Platform_CanNavigateTo),
    },
    {
      text: today.blDeskReward ? '今日已领取' : canTakeDesk ? '领取奖励' : deskText,
      isMarked: canTakeDesk,
      isDone: today.blDeskReward,
      press: canTakeDesk ? takeForDesktop : () => Notifier.send(ListenID.Platform_AddtoDestop),
    },
  ];
}
