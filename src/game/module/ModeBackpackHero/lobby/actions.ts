import { ScrollView } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { ShareType } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { signInArgs } from '../signIn/days';
import type { M20_PrePare_MenuView } from './M20_PrePare_MenuView';
import { startFight } from './startFight';
import { paySweep } from './sweep';
import { Tab } from './tabs';
import { addChapters, addGoods, forgetEverything } from './testerTools';

type Action = (menu: M20_PrePare_MenuView, done?: () => void) => void;

/** Where the host's own rewards are claimed; `curCheck` is the page: 1 side bar, 2 desktop. */
function openHostReward(curCheck: number): void {
  const host = quorinSdk.isByteDance ? 'TT' : quorinSdk.isBLMicro ? 'BL' : '';
  const args = MVC.openArgs().setParam({ curCheck });
  if (host) UIManager.Open(`ui/platform/Platform${host}SidebarRewardView`, args);
}

/** `to` is the place in the shop's list: 0 its end, 1 its beginning. */
function goShopping(menu: M20_PrePare_MenuView, to: number): void {
  const toggle = menu.toggleContainer.toggleItems[Tab.Shop];
  toggle.check();
  menu.menuCheck(toggle);
  Notifier.call(CallID.M20_GetShopView)
    ?.node.getComponentInChildren(ScrollView)
    ?.scrollToPercentVertical(to, 0.2);
}

/** What the lobby's buttons do, by the keys that they carry. */
const ACTIONS: Record<string, Action | undefined> = {
  sweeping: (_, done) => paySweep(done),
  getCoin: (menu) => goShopping(menu, 0),
  getDiamond: (menu) => goShopping(menu, 1),
  TTTTTTTTTTs: () => Notifier.send(ListenID.Test_OpenView),
  openSetting: () => Notifier.send(ListenID.Setting_OpenView),
  PlatformTTSidebarRewardView: () => openHostReward(1),
  PlatformTTDeskRewardView: () => openHostReward(2),
  showsignin: () => {
    if (Manager.leveMgr.vo.curPassLv >= Manager.vo.switchVo.dailysign) {
      UIManager.Open('ui/ModeBackpackHero/M20_Pop_SignIn', signInArgs());
    }
  },
  showExchangeCodeView: () => Notifier.send(ListenID.Activity_OpenExchangeCode, true),
  Share: () => quorinSdk.share(ShareType.SHARE_NORMAL, {}),
  gm_add_resources: () => addGoods(),
  gm_clean_data: () => forgetEverything(),
  gm_level: () => addChapters(),
};

/** A key is a view's path, or "mode_" and the number of a fight's mode, or one of the above; others do nothing. */
export function act(menu: M20_PrePare_MenuView, key: string, done?: () => void): void {
  const mode = /^mode_(\d+)$/.exec(key)?.[1];
  if (key.includes('ui/')) UIManager.OpenInQueue(key, MVC.openArgs());
  else if (mode) void startFight(menu, Number(mode));
  else ACTIONS[key]?.(menu, done);
}
