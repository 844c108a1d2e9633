import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { ShareType } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { M20_PrePare_MenuView } from './M20_PrePare_MenuView';
import { scrollShop } from './shop/scrollShop';
import { createSignInViewArgs } from './signIn/signInRewards';
import { startFight } from './startFight';
import { payForSweep } from './sweep';
import { Tab } from './tabs';
import {
  completeChaptersOnTesterDoubleTap,
  deleteProgressOnTesterDoubleTap,
  giveGoodsOnTesterDoubleTap,
} from './testerTools';

type LobbyAction = (menu: M20_PrePare_MenuView, done?: () => void) => void;

/**
 * Opens the view with gifts for using features of the platform. `curCheck` is the first page: 1 for the side bar, 2 for
 * the desktop shortcut.
 */
function openPlatformRewardView(curCheck: number): void {
  const platformCode = quorinSdk.isByteDance ? 'TT' : quorinSdk.isBLMicro ? 'BL' : '';
  const args = MVC.openArgs().setParam({ curCheck });
  if (platformCode) UIManager.Open(`ui/platform/Platform${platformCode}SidebarRewardView`, args);
}

function openShop(menu: M20_PrePare_MenuView, currency: Item): void {
  menu.jumpToTab(Tab.Shop);
  scrollShop(currency);
}

/** Lobby button actions, keyed by button key. */
const LOBBY_ACTIONS: Record<string, LobbyAction | undefined> = {
  sweeping: (_, onPaid) => payForSweep(onPaid),
  getCoin: (menu) => openShop(menu, Item.Coin),
  getDiamond: (menu) => openShop(menu, Item.Diamond),
  TTTTTTTTTTs: () => Notifier.send(ListenID.Test_OpenView),
  openSetting: () => Notifier.send(ListenID.Setting_OpenView),
  PlatformTTSidebarRewardView: () => openPlatformRewardView(1),
  PlatformTTDeskRewardView: () => openPlatformRewardView(2),
  showsignin: () => {
    if (Manager.leveMgr.vo.curPassLv >= Manager.vo.switchVo.dailysign) {
      UIManager.Open('ui/ModeBackpackHero/M20_Pop_SignIn', createSignInViewArgs());
    }
  },
  showExchangeCodeView: () => Notifier.send(ListenID.Activity_OpenExchangeCode, true),
  Share: () => quorinSdk.share(ShareType.SHARE_NORMAL, {}),
  gm_add_resources: () => giveGoodsOnTesterDoubleTap(),
  gm_clean_data: () => deleteProgressOnTesterDoubleTap(),
  gm_level: () => completeChaptersOnTesterDoubleTap(),
};

/**
 * Performs the action of a lobby button. `key` is the path of a view, "mode_" followed by the number of a game mode, or
 * a key of `LOBBY_ACTIONS`. Unknown keys are ignored.
 */
export function performLobbyAction(menu: M20_PrePare_MenuView, key: string, onPaid?: () => void): void {
  const mode = /^mode_(\d+)$/.exec(key)?.[1];
  if (key.includes('ui/')) UIManager.OpenInQueue(key, MVC.openArgs());
  else if (mode) void startFight(menu, Number(mode));
  else LOBBY_ACTIONS[key]?.(menu, onPaid);
}
